import { computed, onMounted, onScopeDispose, ref, watch } from 'vue'
import type { SheetRow } from './sheet'

/** No row is lower. */
const ROW = 28
const FEWEST = 12
/** Time for the browser to show what is there. */
const PAINTED = 50

/**
 * The rows down to the lower edge of the screen, and then, while they are being read, the others:
 * a cheap phone needs most of a second for all rows of a wide table. `seen` is the distance from the first row to
 * that edge, in pixels.
 */
export function useGrowingRows(rows: () => readonly SheetRow[], seen: () => number) {
  const firstScreen = () => Math.max(0, Math.ceil(seen() / ROW))
  const count = ref(0)
  // the place of the table is known then, and nothing has been painted yet
  onMounted(() => {
    count.value = firstScreen()
  })

  watch(rows, (now, before) => {
    // a new issue pushes the known ones on by a place or two, and may change sums at the ends; all else is a new table
    const known = Math.floor(before.length / 3)
    const place = now.indexOf(before[known] as SheetRow)
    if (place < 0 || Math.abs(place - known) > 2) count.value = firstScreen()
  })

  let growing: ReturnType<typeof setTimeout> | undefined
  watch(
    [count, rows],
    () => {
      clearTimeout(growing)
      if (count.value >= rows().length) return
      growing = setTimeout(() => {
        // each step lays the whole table out again, so a few long ones are over sooner than many short ones
        count.value = Math.max(FEWEST, 2 * count.value)
      }, PAINTED)
    },
    { immediate: true, flush: 'post' },
  )
  onScopeDispose(() => clearTimeout(growing))

  return computed(() => rows().slice(0, count.value))
}
