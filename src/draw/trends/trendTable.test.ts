/*
 * Checks trend tables by reading their rows as plain text, so one expected string covers the order
 * of cells, the marks and the misses. A table is looked up by family and trend name, fed issues
 * built from a draw and its misses, and its cells are joined with spaces. Other tests hold the
 * head, the rows and the statistics to one column count. The two miss functions beneath the tables
 * are also tested directly, with small arrays.
 */
import { describe, expect, it } from 'vitest'
import type { SheetRow } from '../sheet/sheet'
import { familyOf, issuesOf } from '../testing'
import { mergeGroupMisses, missStatistic } from './misses'
import { TrendCatalogue } from './trendCatalogue'
import { trendTable } from './trendTable'

/**
 * Searches the sub-trends of all groups of the family and takes the first match. An unknown family
 * gives an empty list, so it ends in the same error as an unknown name.
 */
function tableOf(family: string, name: string, hideMisses = false) {
  const trends = TrendCatalogue[family]?.flatMap(({ subTrends }) => subTrends) ?? []
  const trend = trends.find((other) => other.name === name)
  if (!trend) throw new Error(`no trend ${name}`)
  return trendTable(familyOf(family), trend, hideMisses)
}

/** A row as the player reads it: marks in brackets, with how often the number came. */
const read = ({ cells }: SheetRow) =>
  cells.map(({ text, mark, times }) => (mark ? `(${text})${times ?? ''}` : `${text}`)).join(' ')

/**
 * Builds ten misses for each place: 0 for the drawn digit and digit + 1 for the others. For a
 * drawn 1 that is 1, 0, 3, 4 up to 10, so an unmarked cell shows which digit its column belongs
 * to.
 */
const position = (...places: number[]) =>
  places.flatMap((drawn) => Array.from({ length: 10 }, (_, digit) => (digit === drawn ? 0 : digit + 1)))

describe('the row of an issue', () => {
  // OddEven holds four misses a place, in the order big, small, odd, even. The third place drew 2,
  // which is small and even, hence 2, 0, 3, 0. SumOddEven has the same order for the sum: 11 is
  // small and odd.
  const ssc = {
    Position: position(1, 1, 2, 3, 4),
    OddEven: [1, 0, 0, 5, 1, 0, 0, 5, 2, 0, 3, 0],
    SumOddEven: [3, 0, 0, 7],
  }
  const pk10 = '01,02,03,04,05,06,07,08,09,10'
  const happy10 = '20,19,18,17,1,2,3,4'

  // Merged places show the smallest miss: Pos024 marks 1, 2 and 4, while Pos01 finds 1 in both
  // places and reads "(1)2". For KuaiLe10 the numbers add up to 84, which is neither big nor
  // small, so both misses stay and the column between them is marked.
  it.each([
    ['ShiShiCai', 'Pos0', '1,1,2,3,4', ssc, '1 (1) 3 4 5 6 7 8 9 10'],
    ['ShiShiCai', 'Pos01', '1,1,2,3,4', ssc, '1 (1)2 3 4 5 6 7 8 9 10'],
    ['ShiShiCai', 'Pos024', '1,1,2,3,4', ssc, '1 (1) (2) 4 (4) 6 7 8 9 10'],
    ['ShiShiCai', 'BigSmallF3', '1,1,2,3,4', ssc, '1 1 2 1 (小) 1 (小) 2 (小)'],
    ['ShiShiCai', 'OddEvenF3', '1,1,2,3,4', ssc, '1 1 2 (单) 5 (单) 5 3 (双)'],
    ['ShiShiCai', 'FiveStarSum', '1,1,2,3,4', ssc, '1 1 2 3 4 11 3 (小) (单) 7'],
    ['ShiShiCai', 'SumArray', '1,1,2,3,4', ssc, '1 1 2 3 4 (2) (4) (6) (9) (7)'],
    ['ShiShiCai', 'DiffArray', '1,1,2,3,9', ssc, '1 1 2 3 9 (0) (1) (2) (7) (6)'],
    ['ShiShiCai', 'BigSmallRatio', '0,4,5,9,9', ssc, '0 4 5 9 9 5:0 4:1 (3:2) 2:3 1:4 0:5'],
    ['ShiShiCai', 'PrimeSumRatio', '0,4,5,3,9', ssc, '0 4 5 3 9 5:0 4:1 3:2 (2:3) 1:4 0:5'],
    ['ElevenXFive', 'BigSmallRatio', '05,06,07,08,09', {}, '05 06 07 08 09 5:0 (4:1) 3:2 2:3 1:4 0:5'],
    ['ElevenXFive', 'PosMid', '07,02,11,05,09', {}, '      (07)    '],
    ['KuaiKai', 'SumArray', pk10, {}, `${pk10.replace(/,/g, ' ')} (3) (6)`],
    [
      'KuaiLe10',
      'SumArray',
      happy10,
      { SumOddEven: [2, 3, 4, 0], SumLast: [5, 0] },
      `${happy10.replace(/,/g, ' ')} 2 (和) 3 4 (双) 5 (小) 84`,
    ],
    ['Lucky28', 'BigSmall', '3,5,8', { SumOddEven: [0, 2, 4, 0] }, '3 + 5 + 8 = 16 (大) 2'],
    ['Happy8', 'SumArray', '1,2,3', { SumOddEven: [4, 0, 0, 5], Sum: [90] }, '4 90 (小) (单) 5 6'],
  ])('%s %s of %s', (family, name, drawn, misses, row) => {
    const [issue] = issuesOf([drawn, misses])
    expect(issue && read(tableOf(family, name).makeRow(issue))).toBe(row)
  })

  it('keeps its place while the issue waits for its draw or its misses', () => {
    // The first issue has no draw; the second has one but no misses.
    const [waiting, uncounted] = issuesOf([null], ['3,5,8'])
    if (!waiting || !uncounted) throw new Error('no issues')
    expect(read(tableOf('ShiShiCai', 'FiveStarSum').makeRow(waiting))).toBe(Array(10).fill('-1').join(' '))
    expect(read(tableOf('Lucky28', 'OddEven').makeRow(waiting))).toBe('-1 + -1 + -1 = -1 -1 -1')
    expect(read(tableOf('Lucky28', 'SumArray').makeRow(uncounted))).toBe(Array(28).fill('-1').join(' '))
    // The draw is known, so its sum is shown, but the two result cells stay empty until the misses
    // arrive.
    expect(read(tableOf('Lucky28', 'OddEven').makeRow(uncounted))).toBe('3 + 5 + 8 = 16  ')
  })

  it('leaves out the misses, and nothing else, when the player hides them', () => {
    const [issue] = issuesOf(['1,1,2,3,4', ssc])
    expect(issue && read(tableOf('ShiShiCai', 'FiveStarSum', true).makeRow(issue))).toBe(
      '1 1 2 3 4 11  (小) (单) ',
    )
  })
})

// The head is built apart from the cells, so a wrong span would shift titles without any error.
// One issue without a draw and one without misses cover the placeholder cells too.
it('has as many columns in the head as in every row', () => {
  for (const [name, groups = []] of Object.entries(TrendCatalogue)) {
    const family = familyOf(name)
    const numbers = Array.from({ length: family.winNumLength }, (_, i) => `${i + 1}`).join()
    const issues = issuesOf([null], [numbers, {}])
    for (const trend of groups.flatMap(({ subTrends }) => subTrends)) {
      const { head, makeRow, statistics } = trendTable(family, trend)
      const columns = head.reduce((sum, { span = 1 }) => sum + span, 0)
      for (const { cells } of [...issues.map(makeRow), ...statistics(issues)]) {
        // The names stand on both sides so that a failure tells which trend is wrong.
        expect([name, trend.name, cells.length]).toEqual([name, trend.name, columns])
      }
    }
  }
})

describe('the statistics', () => {
  it('count a hit once an issue, and no issue without misses', () => {
    // In the first column 0, -1 and 0 are three hits in a row: -1 counts as one hit, and the
    // undefined entry neither counts nor breaks the run.
    const issues = [[0, 1], [-1, 2], undefined, [0, 0], [1, 1], [2, 2]]
    expect(missStatistic(issues, 2)).toEqual({
      hitCount: [3, 1],
      maxCombo: [3, 1],
      maxMiss: [2, 2],
      avgMiss: [2, 3],
    })
  })

  // The third issue has no misses and is not counted. A trend without any counted block has no
  // statistics at all, rather than rows of dashes.
  it('stand under the misses, behind dashes for the numbers before them', () => {
    const misses = { SumOddEven: [0, 1, 1, 0] }
    const rows = tableOf('Lucky28', 'BigSmall').statistics(
      issuesOf(['9,9,8', misses], ['9,9,6', misses], ['1,2,3']),
    )
    expect(rows.map((row) => `${row.lead?.text} ${read(row)}`)).toEqual([
      '出现次数 - 2 0',
      '最大连出 - 2 0',
      '最大遗漏 - 0 1',
      '平均遗漏 - 1 3',
    ])
    expect(tableOf('ShiShiCai', 'SumArray').statistics(issuesOf(['1,2,3,4,5', misses]))).toEqual([])
  })
})

// Each result is the smallest miss of a number over the positions, or -1 if it came in more than
// one. With width 2, [1, 2, 3, 0] compares 1 with 3 and 2 with 0.
it.each([
  [[3, 5], 1, [3]],
  [[0, 5], 1, [0]],
  [[0, 0], 1, [-1]],
  [[1, 2, 3, 0], 2, [1, 0]],
  [[1, 2], 10, [1, 2]],
])('merges %j, %i numbers a position, to %j', (values, width, merged) => {
  expect(mergeGroupMisses(values, width)).toEqual(merged)
})
