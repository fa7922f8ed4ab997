import { LottoCategory } from '@/core/constants'
import type { NumberCell } from './types'

/** Categories whose games have issue statistics to show on the boards. */
export const hotMissCategories: readonly number[] = [
  LottoCategory.ShiShiCai,
  LottoCategory.FenFenCai,
  LottoCategory.KENO,
  LottoCategory.KENO2,
  LottoCategory.VirtualCoin,
  LottoCategory.ElevenXFive,
  LottoCategory.FenFenElevenXFive,
  LottoCategory.Kuai3,
  LottoCategory.FenFenKuai3,
  LottoCategory.FuCai3D,
  LottoCategory.FenFenFuCai3D,
  LottoCategory.KENO3D,
  LottoCategory.P3P5,
  LottoCategory.FenFenP3P5,
  LottoCategory.KuaiKai,
  LottoCategory.FenFenKuaiKai,
]

/** The figures of a game's issue statistics, with a list for each kind of board. */
export type IssueFigures = Readonly<Record<string, readonly number[] | undefined>>

export interface HotMiss {
  /** How often each number was drawn. */
  hot?: IssueFigures | null
  /** For how many issues each number has not been drawn. */
  misses?: IssueFigures | null
}

/** Copies figures from the statistics into the cells. Cells stay as they are if the server left out their list. */
export type HotMissRule = (rows: readonly (readonly NumberCell[])[], statistics: HotMiss) => void

type Place = (row: number, cell: number, rowLength: number) => number

function fill(
  rows: readonly (readonly NumberCell[])[],
  figures: IssueFigures | null | undefined,
  field: 'hot' | 'misses',
  names: readonly string[],
  place: Place,
) {
  const list = names.map((name) => figures?.[name]).find((found) => found?.length)
  if (!list) return
  rows.forEach((row, r) => {
    row.forEach((cell, i) => {
      cell[field] = list[place(r, i, row.length)] ?? 0
    })
  })
}

function fillBoth(names: readonly string[], place: Place): HotMissRule {
  return (rows, { hot, misses }) => {
    fill(rows, hot, 'hot', names, place)
    fill(rows, misses, 'misses', names, place)
  }
}

/** For boards with a row for each draw position. `offset` skips the figures of the positions before the first row. */
export function fillPositionHotMiss(offset = 0) {
  return fillBoth(['Position'], (row, cell, length) => row * length + cell + offset)
}

export function fillOddEvenHotMiss(offset = 0) {
  return fillBoth(['OddEven'], (row, cell, length) => row * length + cell + offset)
}

/** For boards whose rows all use the same list. Takes the first of the named lists that the server has sent. */
export function fillListHotMiss(...names: string[]) {
  return fillBoth(names, (_row, cell) => cell)
}

/** For boards whose rows each have a list of their own. All of the lists are required. */
export function fillRowListsHotMiss(...names: string[]): HotMissRule {
  return (rows, statistics) => {
    if (!names.every((name) => statistics.hot?.[name]?.length)) return
    rows.forEach((row, r) => {
      fillListHotMiss(names[r] ?? '')([row], statistics)
    })
  }
}

/** For numbers that count at any of the first `positions`. Adds up the hot figures and takes the lowest miss figure. */
export function fillMergedPositionHotMiss(positions: number): HotMissRule {
  return (rows, { hot, misses }) => {
    for (const row of rows) {
      const ofCell = (list: readonly number[], i: number) =>
        Array.from({ length: positions }, (_, p) => list[p * row.length + i] ?? 0)
      row.forEach((cell, i) => {
        if (hot?.Position?.length) cell.hot = ofCell(hot.Position, i).reduce((sum, n) => sum + n, 0)
        if (misses?.Position?.length) cell.misses = Math.min(...ofCell(misses.Position, i))
      })
    }
  }
}
