import { onBeforeUpdate, onUpdated, type ShallowRef } from 'vue'

/** A new issue moves the rows by a line or two. If they moved farther, the player did it. */
const FARTHEST = 100

/**
 * Keeps the row being read in place when a new issue is added or the oldest one removed. At the very top the player
 * sees the new issue appear.
 */
export function useReadingPlace(
  scroller: () => Element | null | undefined,
  body: Readonly<ShallowRef<HTMLTableSectionElement | null>>,
) {
  const edges = (element: Element) => element.getBoundingClientRect()
  let reading: { scroller: Element; row: Element; top: number } | undefined

  onBeforeUpdate(() => {
    reading = undefined
    const view = scroller()
    const rows = Array.from(body.value?.rows ?? [])
    if (!view || !rows[0] || edges(rows[0]).top >= edges(view).top) return
    const row = rows.find((other) => edges(other).bottom > edges(view).top)
    if (row) reading = { scroller: view, row, top: edges(row).top }
  })
  onUpdated(() => {
    if (!reading?.row.isConnected) return
    const moved = edges(reading.row).top - reading.top
    if (Math.abs(moved) < FARTHEST) reading.scroller.scrollTop += moved
  })
}
