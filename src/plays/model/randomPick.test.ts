/*
 * Runs machine picks many times, since they are random, and checks properties that hold for
 * whatever is drawn: how many cells each row gets, and that drawn positions are distinct and
 * ascending.
 */
import { expect, it } from 'vitest'
import { createBoard } from './board'
import type { Play } from './play'
import {
  type PickRule,
  randomPickCells,
  randomPickDistinctColumns,
  randomPickPerRow,
  randomPickRows,
  randomPickSplit,
  randomPositions,
} from './randomPick'
import { numberRow, repeatRow } from './spec'

it.each<[string, PickRule, number, string[]]>([
  ['cells anywhere', randomPickCells(3), 3, ['003', '012', '111']],
  ['a cell in each row', randomPickPerRow, 3, ['111']],
  ['some rows', randomPickRows(), 2, ['011']],
  ['different numbers', randomPickDistinctColumns(1, 3, 6), 10, ['136']],
  ['胆 and 拖', randomPickSplit, 3, ['12']],
])('a machine pick of %s replaces the selection', (_name, pick, nStar, sizes) => {
  // The pick rules under test read only `nStar` from the play, which is why a bare object can
  // stand in for it below.
  const code = { betTypeId: '', code: 1, name: '', position: '', nStar, closed: false, awards: {} }
  const board = createBoard(repeatRow(sizes[0]?.length ?? 0, numberRow(0, 9)), [code])
  // The board is reused between rounds, so a pick that failed to clear it would pile up
  // selections.
  for (let i = 0; i < 50; i++) {
    pick(board, { nStar } as Play)
    const selected = board.map((row) => row.filter((cell) => cell.selected).length)
    // Sorting ignores which row got how many: with `nStar` 3, 胆 and 拖 get 1 and 2 or 2 and 1, both
    // read as "12".
    expect(sizes).toContain(selected.sort().join(''))
  }
})

it('picks positions in order', () => {
  for (let i = 0; i < 20; i++) {
    const positions = randomPositions(3, 5)
    expect(new Set(positions).size).toBe(3)
    expect(positions).toEqual([...positions].sort())
  }
})
