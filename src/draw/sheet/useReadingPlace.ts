import { onBeforeUpdate, onUpdated, type ShallowRef } from 'vue'

/** A new issue moves the rows by a line or two; what moves them farther is the player's own doing. */
const FARTHEST = 100

/**
 * Keeps the row that is being read where it is when an issue comes in front or the oldest one goes. At the very top
 * the player sees the new one come.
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
