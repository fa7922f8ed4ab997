import type { Play } from './play'
import type { NumberCell } from './types'

/** Handles a tap on a cell in `row`. */
export type SelectRule = (play: Play, cell: NumberCell, row: readonly NumberCell[]) => void

export const toggle: SelectRule = (_play, cell) => {
  cell.selected = !cell.selected
}

/** Selects a cell. If `max` cells are selected already, the latest of them is cleared. */
function selectWithin(cells: readonly NumberCell[], cell: NumberCell, max: number) {
  const selected = cells.filter((other) => other.selected)
  if (selected.length >= max) {
    const dropped = selected.find((other) => other.lastSelect) ?? selected[selected.length - 1]
    if (dropped) dropped.selected = false
  }
  for (const other of cells) other.lastSelect = false
  cell.selected = true
  cell.lastSelect = true
}

/** Allows at most `max` selected cells on the whole board. */
export function selectWithTotalLimit(max: number): SelectRule {
  return (play, cell) => {
    if (cell.selected) cell.selected = false
    else selectWithin(play.numbers.flat(), cell, max)
  }
}

/** Keeps the same number from being selected in both rows. */
export const selectExclusive: SelectRule = ({ numbers }, cell, row) => {
  cell.selected = !cell.selected
  if (cell.selected) dropFromOtherRows(numbers, cell, row)
}

/** For 胆 above 拖: the rows exclude each other, and there are always fewer 胆 than numbers in a bet. */
export const selectDantuo: SelectRule = ({ numbers, nStar }, cell, row) => {
  if (cell.selected) {
    cell.selected = false
    return
  }
  if (numbers.indexOf(row as NumberCell[]) === 0) selectWithin(row, cell, nStar - 1)
  else cell.selected = true
  dropFromOtherRows(numbers, cell, row)
}

function dropFromOtherRows(rows: readonly NumberCell[][], { index }: NumberCell, row: readonly NumberCell[]) {
  const own = rows.indexOf(row as NumberCell[])
  rows.forEach((other, r) => {
    const twin = other[index]
    if (r !== own && twin) twin.selected = false
  })
}
