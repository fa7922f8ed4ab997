/*
 * Checks the figures of the draw analysis against small hand-made draws: hot and missed numbers,
 * their ranking, today's table and the formula numbers. The helpers build statistics and issues in
 * the shape of the server's, and turn the resulting cells into short strings, so that a whole row
 * can be compared at once. Lists of issues begin with the newest.
 */
import { describe, expect, it } from 'vitest'
import type { SheetRow } from '../sheet/sheet'
import { familyOf, issuesOf } from '../testing'
import { type FormulaNumberRow, formulaTable } from './formula'
import { countHots, countMisses, type NumberCount, placesOf, rankNumbers } from './numberCounts'
import { todayHead, todayRows } from './todayTable'

const ssc = familyOf('ShiShiCai')
/**
 * Keeps just the numbers that came at least once, as "number:count".
 */
const came = (counts: NumberCount[]) =>
  counts.filter(({ count }) => count).map(({ num, count }) => `${num}:${count}`)
/**
 * Builds the flat list of a statistic: ten entries for each place, one place after the other, with
 * 30 for each digit that a test doesn't set.
 */
const misses = (...places: Record<number, number>[]) => ({
  Position: places.flatMap((place) => Array.from({ length: 10 }, (_, digit) => place[digit] ?? 30)),
})

describe('hot numbers', () => {
  it('count once an issue, however many of the positions they came at', () => {
    const issues = issuesOf(['3,3,5,3,8'], [null])
    // The first five entries are the single positions; the groups follow them.
    const groups = placesOf(ssc).slice(5)
    expect(groups.map(({ name, positions }) => `${name} ${came(countHots(ssc, positions, issues))}`)).toEqual(
      [
        '前二 3:1',
        '后二 3:1,8:1',
        '前三 3:1,5:1',
        '中三 3:1,5:1',
        '后三 3:1,5:1,8:1',
        '前四 3:1,5:1',
        '后四 3:1,5:1,8:1',
        '五星 3:1,5:1,8:1',
      ],
    )
  })

  it('are named as their balls', () => {
    // The numbers of this family start at 1, so `countHots` has to add `numShift` to the index
    // before it compares: index 0 is ball 01.
    const counts = countHots(familyOf('ElevenXFive'), [0], issuesOf(['01,02,03,04,05'], ['11,02,03,04,05']))
    expect(came(counts)).toEqual(['01:1', '11:1'])
  })
})

describe('missed numbers', () => {
  // A number has stayed away from several places only as long as from the one where it came last:
  // digit 1 has 4, 9 and 2, which makes 2. Digit 2 came at two of the places and must still count
  // as 0, not less.
  const figures = misses({ 1: 4, 2: 0 }, { 1: 9, 2: 0 }, { 1: 2, 2: 7 })
  it.each([
    [[0, 1, 2], 120, [30, 2, 0]],
    [[0], 3, [3, 3, 0]],
    [[], 120, [0, 0, 0]],
  ])('at positions %j, %i at the most', (positions, most, counts) => {
    const found = countMisses(ssc, positions, figures, most)
    expect(found.slice(0, 3).map(({ count }) => count)).toEqual(counts)
  })

  it('are none without a statistic', () => {
    expect(countMisses(ssc, [0], undefined)).toEqual([])
  })
})

it('ranks from cold to hot and keeps equals in the order of the numbers', () => {
  // Eight numbers share the count 3 and two share 5, so the expected orders hold only if the sort
  // is stable in both directions.
  const counts = [5, 3, 5, 3, 3, 9, 3, 3, 3, 3, 3].map((count, i) => ({ num: `${i}`, count }))
  const order = (isMiss: boolean) => rankNumbers(counts, isMiss).map(({ num }) => num)
  expect(order(false)).toEqual(['1', '3', '4', '6', '7', '8', '9', '10', '0', '2', '5'])
  expect(order(true)).toEqual(['5', '0', '2', '1', '3', '4', '6', '7', '8', '9', '10'])
  // Ten numbers don't divide by three: `Math.floor((3 * i) / 10)` is 0 for the first four, then 1
  // for three and 2 for three, so the cold class gets the extra one.
  expect(
    rankNumbers(counts.slice(0, 10), false)
      .map(({ heat }) => heat.slice(2))
      .join(' '),
  ).toBe('cold cold cold cold warm warm warm hot hot hot')
})

describe("today's figures", () => {
  const read = (cells: SheetRow['cells'] = []) =>
    cells.map(({ text, mark }) => (mark ? `(${text})` : `${text}`)).join(' ')
  // Digit 1 has been missing for 14 issues at the first place, 15 at the second and so on up to
  // 18.
  const places = Array.from({ length: 5 }, (_, p) => ({ 1: 14 + p }))
  // `Hot` covers just two places, so the other three must show dashes.
  const statistic = { GameId: 60, Hot: misses({ 1: 7 }, { 1: 8 }), Misses: misses(...places) }

  it('stand under each ball, and light up in the range that the player set', () => {
    const rows = todayRows(ssc, statistic, issuesOf(['1,1,1,1,1'], ['1,2,3,4,5']), { min: 15, max: 17 })
    expect(todayHead(ssc).map(({ text }) => text)).toEqual(
      '第一球 第二球 第三球 第四球 第五球 五星'.split(' '),
    )
    expect(read(rows[1]?.cells)).toBe('7 8 -- -- -- 2')
    // Brackets stand for a mark: both ends of the range, 15 and 17, are included. The last cell is
    // the least of the five figures, 14, and thus outside.
    expect(read(rows[1]?.second)).toBe('14 (15) (16) (17) 18 14')
  })

  it('wait for the statistic, except for those of dice', () => {
    const range = { min: 15, max: 120 }
    expect(todayRows(ssc, undefined, [], range)).toEqual([])
    const dice = todayRows(familyOf('Kuai3'), undefined, [], range)
    expect(dice.map(({ cells, second }) => `${read(cells)} ${read(second)}`)).toEqual(Array(6).fill('-- --'))
  })
})

describe('formula numbers', () => {
  const issue = (serial: number, drawn: string[] | null, ...formulas: number[]): FormulaNumberRow => ({
    SerialNumber: `${serial}`,
    DrawTime: '2024-06-12T09:05:00',
    IsNotOpen: !drawn,
    WinningNumber: drawn,
    FormulaNumber: formulas.length ? formulas : null,
  })
  const read = (rows: SheetRow[]) =>
    rows.map(({ lead, serial, cells }) => [lead?.text ?? serial, ...cells.map(({ text }) => text)].join(' '))

  it('are judged by the issues before, in which a hit is a number that came all the same', () => {
    // At position 1 the newest formula numbers are 5 to 9; the zeros before them belong to
    // position 0. The 5 was drawn in issues 4, 7 and 8, which gives (30 - 3) / 30 = 90%. Issue 5
    // ends its first run, and issue 6 is skipped as not drawn, so the current run is 2.
    const rows = [
      issue(9, null, 0, 0, 0, 0, 0, 5, 6, 7, 8, 9),
      issue(8, ['01', '05'], 0, 0, 0, 0, 0, 1, 2, 3, 4, 5),
      issue(7, ['01', '05']),
      issue(6, null),
      issue(5, ['05', '06']),
      issue(4, ['01', '05']),
    ]
    const { summary, issues } = formulaTable(rows, 1)
    expect(read(summary)).toEqual([
      '准确率 90% 97% 100% 100% 100%',
      '当前连中 2 0 0 0 0',
      '最大连中 2 1 0 0 0',
    ])
    expect(read(issues).slice(0, 3)).toEqual([
      '9  ? 5 6 7 8 9',
      '8 09:05 05 1 2 3 4 5',
      '7 09:05 05 - - - - -',
    ])
  })

  it('leave dashes where the server has none, and nothing without a reply', () => {
    expect(read(formulaTable([issue(9, null)], 0).summary)).toEqual([
      '准确率 - - - - -',
      '当前连中 - - - - -',
      '最大连中 - - - - -',
    ])
    expect(formulaTable([], 0)).toEqual({ summary: [], issues: [] })
  })

  it('show thirty issues under the newest, and count as many', () => {
    // With the newest there are 60 rows, of which 31 are kept. If all 59 hits were counted, the
    // rate of the 5 would fall below zero instead of stopping at 0%.
    const hits = Array.from({ length: 59 }, (_, i) => issue(100 - i, ['5'], 1, 2, 3, 4, 5))
    const { summary, issues } = formulaTable([issue(101, null, 5, 1, 1, 1, 1), ...hits], 0)
    expect(issues).toHaveLength(31)
    expect(read(summary)).toEqual([
      '准确率 0% 100% 100% 100% 100%',
      '当前连中 30 0 0 0 0',
      '最大连中 30 0 0 0 0',
    ])
  })
})
