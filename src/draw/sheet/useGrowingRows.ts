import { computed, onMounted, onScopeDispose, ref, watch } from 'vue'
import type { SheetRow } from './sheet'

/** The height of the lowest rows, in pixels. */
const ROW = 28
/** Gives the browser time to paint. */
const PAINTED = 50

/**
 * Renders the rows down to the lower edge of the screen and a few more; the others follow when the player begins to
 * scroll. A cheap phone needs most of a second for all rows of a wide table. `seen` returns the distance from the first
 * row to that edge, in pixels.
 */
export function useGrowingRows(rows: () => readonly SheetRow[], seen: () => number) {
  const count = ref(0)
  const seenRows = (more = screen.height / 2) => Math.max(0, Math.ceil((seen() + more) / ROW))

  let painted: ReturnType<typeof setTimeout> | undefined
  // the table has its position by now, and nothing has been painted yet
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
  // capturing catches the scroll events of all elements
  window.addEventListener('scroll', grow, { capture: true, passive: true })
  onScopeDispose(() => {
    clearTimeout(painted)
    window.removeEventListener('scroll', grow, { capture: true })
  })

  return computed(() => rows().slice(0, count.value))
}
