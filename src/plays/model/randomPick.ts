import { series } from '@/core/values/lists'
import type { Play } from './play'
import type { NumberCell } from './types'

/** Clears the board and selects cells at random, as a rule those of exactly one bet. */
export type PickRule = (rows: readonly (readonly NumberCell[])[], play: Play) => void

/** `count` different items of a list. */
function sample<T>(list: readonly T[], count: number) {
  const rest = [...list]
  return Array.from({ length: Math.min(count, rest.length) }, () =>
    rest.splice(Math.floor(Math.random() * rest.length), 1),
  ).flat() as T[]
}

/** `count` different positions from 1 to `last`, in order. */
export function randomPositions(count: number, last: number) {
  return sample(series(last, 1), count).sort((a, b) => a - b)
}

function select(cells: readonly NumberCell[], count: number) {
  const picked = sample(
    cells.filter((cell) => !cell.disabled),
    count,
  )
  for (const cell of picked) cell.selected = true
  return picked
}

function clear(rows: readonly (readonly NumberCell[])[]) {
  for (const row of rows) for (const cell of row) cell.selected = false
}

export function randomPickCells(count = 1): PickRule {
  return (rows) => {
    clear(rows)
    select(rows.flat(), count)
  }
}

export const randomPickPerRow: PickRule = (rows) => {
  clear(rows)
  for (const row of rows) select(row, 1)
}

/** Different numbers in all rows, one in each where `counts` says nothing else. */
export function randomPickDistinctColumns(...counts: number[]): PickRule {
  return (rows) => {
    clear(rows)
    const taken: number[] = []
    rows.forEach((row, r) => {
      const free = row.filter((cell) => !taken.includes(cell.index))
      taken.push(...select(free, counts[r] ?? 1).map((cell) => cell.index))
    })
  }
}

/** One cell in each of `count` rows, as many as the play has stars if it isn't given. */
export function randomPickRows(count?: number): PickRule {
  return (rows, { nStar }) => {
    clear(rows)
    for (const row of sample(rows, count ?? nStar)) select(row, 1)
  }
}

/** As many numbers as the play has stars, split at random over 胆 and 拖. */
export const randomPickSplit: PickRule = (rows, play) => {
  const dan = 1 + Math.floor(Math.random() * (play.nStar - 1))
  randomPickDistinctColumns(dan, play.nStar - dan)(rows, play)
}
