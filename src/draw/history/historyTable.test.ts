/*
 * Checks the history tables through the texts, marks and widths of their cells. Fixed draws go
 * through makeRow, and the helpers boil the cells down to texts that can be compared. The last
 * test runs over every listed family and both values of isSecond, so a new entry there is covered
 * without a new case.
 */
import { describe, expect, it } from 'vitest'
import { DrawAttributeCode as Code, type DrawAttributeCode } from '@/lottery/draws/attributes'
import { categoryHistoryInfos } from '@/lottery/draws/families'
import type { SheetCell } from '../sheet/sheet'
import { familyOf, issuesOf } from '../testing'
import { historyTable } from './historyTable'

const lit = (cells: SheetCell[] = []) =>
  cells.filter(({ mark }) => mark?.includes('is-on')).map(({ text }) => text)
/**
 * Drawn numbers replace the text, as on screen; without this the dice cell would read as an empty
 * text instead of 226.
 */
const read = (cells: SheetCell[] = []) =>
  cells.map(({ text, drawn }) => drawn?.numbers.join('') ?? text).join(' ')

function row(family: string, isSecond: boolean, drawn: string | null, ...highlight: DrawAttributeCode[]) {
  const [issue] = issuesOf([drawn])
  if (!issue) throw new Error('no issue')
  return historyTable(familyOf(family), isSecond, highlight).makeRow(issue)
}

it('lights up what has any of the chosen attributes, in the view that shows it', () => {
  // BIGODD_BIG lights 8 and 9, NUMBER_ONE lights 1; 3 and 4 have neither code.
  const first = row('ShiShiCai', false, '3,8,1,9,4', Code.BIGODD_BIG, Code.NUMBER_ONE)
  expect(lit(first.cells)).toEqual(['8', '1', '9'])
  // The sum is 3 + 8 + 1 + 9 + 4 = 25. BIGODD_BIG lights nothing here, as this view has no cells
  // for single numbers.
  const second = row('ShiShiCai', true, '3,8,1,9,4', Code.BIGODD_BIG, Code.SUM_BIG, Code.SPECIAL_SEMI)
  expect(read(second.cells)).toBe('09:05 25 虎 杂六 半顺 杂六')
  expect(lit(second.cells)).toEqual(['25', '半顺'])
  // A sum of 30 carries neither of the two codes, so even both together light nothing.
  expect(lit(row('ElevenXFive', true, '01,04,05,09,11', Code.SUM_BIG, Code.SUM_SMALL).cells)).toEqual([])
})

describe('an issue', () => {
  // The numbers 31 to 50, whose sum is 810.
  const happy8 = Array.from({ length: 20 }, (_, i) => `${i + 31}`).join()
  it.each([
    ['Kuai3', '2,2,6', '09:05 226 10 小 双 对子', '09:05 --- -1 -1 -1 -1'],
    ['Lucky28', '3,5,9', '09:05 3 + 5 + 9 = 17 17 大 单 杂六', '09:05 -1 + -1 + -1 = -1 -1 -1 -1 -1'],
    ['P3P5', '1,2,3,4,5', '09:05 1 2 3 4 5 顺子 6', '09:05 -1 -1 -1 -1 -1 -1 -1'],
    ['Happy8', happy8, '09:05 810 和 双 中 和', '09:05 - - - - -'],
  ])('of %s shows its draw, and keeps its place until then', (family, drawn, drawnCells, waiting) => {
    const cells = (text: string | null) => {
      // Where the numbers have a line of their own, the attributes stand in the second one.
      const { cells, second } = row(family, false, text)
      return read(second ?? cells)
    }
    expect(cells(drawn)).toBe(drawnCells)
    expect(cells(null)).toBe(waiting)
  })
})

it('has as many columns in the head as in every row', () => {
  for (const { info } of categoryHistoryInfos) {
    const drawn = Array.from({ length: info.winNumLength }, (_, i) => `${i + 1}`).join()
    for (const isSecond of [false, true]) {
      const { head, makeRow } = historyTable(info, isSecond, [])
      // A cell without a span fills one column.
      const width = (cells: SheetCell[]) => cells.reduce((sum, { span = 1 }) => sum + span, 0)
      const rows = issuesOf([drawn], [null]).map(makeRow)
      for (const { cells, second } of rows) {
        // The name stands on both sides only so that a failure tells the family.
        expect([info.name, width(cells), width(second ?? cells)]).toEqual([
          info.name,
          width(head),
          width(head),
        ])
      }
    }
  }
})
