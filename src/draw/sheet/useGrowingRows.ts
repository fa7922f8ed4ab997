import { computed, onMounted, onScopeDispose, ref, watch } from 'vue'
import type { SheetRow } from './sheet'

/** No row is lower. */
const ROW = 28
/** Time for the browser to show what is there. */
const PAINTED = 50

/**
 * The rows down to the lower edge of the screen and a few more; the others come when the player begins to scroll.
 * A cheap phone needs most of a second for all rows of a wide table, and every draw moves those that are there.
 * `seen` is the distance from the first row to that edge, in pixels.
 */
export function useGrowingRows(rows: () => readonly SheetRow[], seen: () => number) {
  const count = ref(0)
  const seenRows = (more = screen.height / 2) => Math.max(0, Math.ceil((seen() + more) / ROW))

  let painted: ReturnType<typeof setTimeout> | undefined
  // the place of the table is known then, and nothing has been painted yet
  onMounted(() => {
    count.value = seenRows(0)
    painted = setTimeout(() => {
      count.value = seenRows()
    }, PAINTED)
  })
  watch(rows, () => {
    count.value = seenRows()
  })

  function grow() {
    if (count.value < rows().length) count.value = Math.max(2 * count.value, seenRows())
  }
  // whatever it is that scrolls
  window.addEventListener('scroll', grow, { capture: true, passive: true })
  onScopeDispose(() => {
    clearTimeout(painted)
    window.removeEventListener('scroll', grow, { capture: true })
  })

  return computed(() => rows().slice(0, count.value))
}
