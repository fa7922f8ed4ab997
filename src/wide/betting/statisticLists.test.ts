/*
 * Feeds figures that equal their own index through the display functions, so that the value in
 * each result tells which input it came from. This shows both the naming and any reordering of the
 * lists.
 */
import { expect, test } from 'vitest'
import { LottoCategory } from '@/core/constants'
import {
  buildComboDisplay,
  buildComboOptions,
  buildMissCategoryOptions,
  buildMissDisplay,
  type StatisticEntry,
} from './statisticLists'

/** Figures that each equal their place. */
const figures = (count: number) => Array.from({ length: count }, (_, i) => i)

const read = ({ name, value, category }: StatisticEntry) => `${category.join()}: ${name} ${value}`

// The keys of the expected objects are places in the result. In the fourth case 20 figures give 40
// entries: all of them under 两面, then one list per position with 特码 first, so entry 20 holds
// figure 16.
test.each([
  ['OddEven', 20, LottoCategory.FenFenCai, { 0: '两面: 第一球大小@大 0', 19: '两面: 第五球单双@双 19' }],
  ['Position', 50, LottoCategory.TronHash, { 0: '第一球: 第一球@0 0', 23: '第三球: 第三球@3 23' }],
  ['Position', 55, LottoCategory.ElevenXFive, { 0: '特码: 特码@01 44', 11: '正码一: 正码一@01 0' }],
  [
    'OddEven',
    20,
    LottoCategory.ElevenXFive,
    { 0: '两面: 正码一大小@大 0', 20: '特码: 特码大小@大 16', 39: '正码四: 正码四单双@双 15' },
  ],
  ['OddEven', 40, LottoCategory.KuaiKai, { 39: '两面: 第十名单双@双 39', 79: '第十名: 第十名单双@双 39' }],
  ['OddEven', 32, LottoCategory.KuaiLe10, { 0: '正码一: 正码一大小@大 0', 31: '特码: 特码单双@双 31' }],
])('misses of %s, %i figures in category %i', (key, count, category, expected) => {
  const entries = buildMissDisplay({ [key]: figures(count) }, category).map(read)
  expect(entries).toMatchObject(expected)
  // Where figures appear twice, the highest expected place sets the length, so it must be the last
  // one.
  expect(entries).toHaveLength(Math.max(...Object.keys(expected).map(Number), count - 1) + 1)
})

test('runs keep the sides of all positions in one list', () => {
  const [first, ...others] = buildComboDisplay({ OddEven: figures(40) }, LottoCategory.KuaiKai)
  expect(first).toMatchObject({
    name: '冠军大小@大',
    category: ['两面', '冠军', ...Array(9).fill(expect.anything())],
  })
  // Runs aren't sliced here, so 40 figures stay 40 entries.
  expect(others).toHaveLength(39)
})

test('figures without a name are left out, and games without figures have no lists', () => {
  const misses = { Position: [1, 2], SumOddEven: [0, -1] }
  // Two figures give two entries although the table has four outcomes; zero and negative values
  // stay.
  expect(buildMissDisplay(misses, LottoCategory.Happy8).map(read)).toEqual([
    '总和: 总和@大 0',
    '总和: 总和@小 -1',
  ])
  expect(buildMissDisplay(misses, LottoCategory.MiaoMiaoCai)).toEqual([])
  expect(buildMissCategoryOptions(LottoCategory.FuCai3D, misses)).toEqual([])
})

test('what the player can choose from', () => {
  const misses = { Position: [], SumOddEven: [], Longhu: [] }
  // Empty arrays count as present, and the order is that of the table, not of `misses`.
  expect(buildMissCategoryOptions(LottoCategory.KENO, misses).join(' ')).toBe(
    '两面 龙虎斗 第一球 第二球 第三球 第四球 第五球',
  )
  // Sorted as texts, 10 comes before 2.
  expect(buildComboOptions({ OddEven: [1, 2, 3], Longhu: [10, 2, 0] })).toEqual([10, 2, 3])
})
