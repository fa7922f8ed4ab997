/*
 * Runs the rules that copy statistics into board cells and checks which list entry lands in which
 * cell. The usual list holds its own indexes, so a figure read from a cell tells where it was
 * taken from. `figures` builds a board, lets the rule change its cells and returns a reader for
 * them.
 */
import { describe, expect, it } from 'vitest'
import { createBoard } from './board'
import {
  fillMergedPositionHotMiss,
  fillOddEvenHotMiss,
  fillPositionHotMiss,
  type HotMissRule,
  type IssueFigures,
} from './hotMiss'
import { type BoardRow, numberRow, repeatRow } from './spec'

const counting = Array.from({ length: 60 }, (_, i) => i)

function figures(rule: HotMissRule, rows: BoardRow[], hot?: IssueFigures, misses?: IssueFigures) {
  const board = createBoard(rows, [])
  rule(board, { hot, misses })
  return (row: number, cell: number) => [board[row]?.[cell]?.hot, board[row]?.[cell]?.misses]
}

describe('hot and miss figures', () => {
  it('start at the position of the board', () => {
    const lists = { Position: counting, OddEven: counting }
    // Digit 7 reads entry 30 + 7 = 37 in the first row and 30 + 10 + 7 = 47 in the second.
    const backTwo = figures(fillPositionHotMiss(30), repeatRow(2, numberRow(0, 9)), lists, lists)
    expect([backTwo(0, 7), backTwo(1, 7)]).toEqual([
      [37, 37],
      [47, 47],
    ])
    const backThree = figures(fillOddEvenHotMiss(8), repeatRow(3, ['大', '小', '单', '双']), lists, lists)
    expect(backThree(0, 2)).toEqual([10, 10])
  })

  it('are merged where a number counts at any position', () => {
    const misses = [...counting].reverse()
    const anyFive = figures(
      fillMergedPositionHotMiss(5),
      repeatRow(2, numberRow(1, 11, 2)),
      { Position: counting },
      { Position: misses },
    )
    // Rows have eleven cells, so the first cell draws on entries 0, 11, 22, 33 and 44. The
    // reversed list holds 59 minus the index, which makes entry 44 the lowest.
    expect(anyFive(0, 0)).toEqual([0 + 11 + 22 + 33 + 44, 59 - 44])
    expect(anyFive(1, 0)).toEqual(anyFive(0, 0))
  })

  it.each([
    ['neither', undefined, undefined, [0, 0]],
    ['no list', {}, {}, [0, 0]],
    ['no misses', { Position: counting }, {}, [3, 0]],
    ['no hot figures', { Position: [] }, { Position: counting }, [0, 3]],
  ])('stay as they are when the server sends %s', (_name, hot, misses, expected) => {
    // With one row, one position and no offset both rules read entry 3, so they share the expected
    // figures.
    for (const rule of [fillPositionHotMiss(), fillMergedPositionHotMiss(1)]) {
      expect(figures(rule, [numberRow(0, 9)], hot, misses)(0, 3)).toEqual(expected)
    }
  })
})
