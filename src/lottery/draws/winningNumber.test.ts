/*
 * Runs issues of many categories through describeWinningNumber and checks the texts that
 * drawGroups lays out, then looks at two cases directly on the described object: an undrawn issue
 * and a draw derived from twenty numbers.
 */
import { expect, test } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { describeWinningNumber, drawGroups } from './winningNumber'

const describe = (categoryId: number, winningNumber: string, originalWinningNumber = '') =>
  describeWinningNumber({ categoryId, winningNumber, originalWinningNumber, serialNumber: '1' })

/**
 * 31 to 50, which sum to 810 and hold ten odd and ten even numbers, so that the row below lands on
 * the ties.
 */
const happy8 = Array.from({ length: 20 }, (_, i) => 31 + i).join(',')

test.each([
  [LottoCategory.ShiShiCai, '3,4,5,7,9', '总和 28/大/双, 龙虎 虎, 前三 顺子, 中三 半顺, 后三 杂六'],
  [LottoCategory.MiaoMiaoCai, '0,9,1,2,0', '总和 12/小/双, 龙虎 和, 前三 顺子, 中三 半顺, 后三 顺子'],
  [LottoCategory.ElevenXFive, '01,04,06,08,11', '总和 和/双, 总和尾 小, 龙虎 虎'],
  [
    LottoCategory.KuaiKai,
    '01,10,02,03,04,05,06,07,08,09',
    '冠亚军和 11/小/单, 龙虎 虎/龙/虎/虎/虎, 冠军 小/单, 亚军 大/双, 季军 小/双',
  ],
  [LottoCategory.KuaiLe10, '20,19,18,01,02,03,04,17', '总和 和/双, 总和尾 小, 龙虎 龙/龙/龙/虎'],
  [LottoCategory.P3P5, '1,2,3,9,9', '前三和 6/小/双, 前三 顺子'],
  [LottoCategory.Happy8, happy8, '总和 810/和/双, 上下盘 中, 奇偶盘 和'],
  [LottoCategory.Kuai3, '1,4,6', '总和 11/大/单'],
  [LottoCategory.ShiShiCai, '', '总和 -/-/-, 龙虎 -, 前三 -, 中三 -, 后三 -'],
  [LottoCategory.QiXingCai, '1,2,3,4', ''],
])('what category %i shows of %s', (category, numbers, shown) => {
  // The empty text expected for QiXingCai means no groups at all, since each style lays out at
  // least one.
  const groups = drawGroups(describe(category, numbers))
  expect(groups.map(({ caption, text }) => `${caption} ${text}`).join(', ')).toBe(shown)
})

test('an issue that is not drawn shows a question mark a number', () => {
  expect(describe(LottoCategory.QiXingCai, '')).toMatchObject({
    isDraw: false,
    numberArr: ['?', '?', '?', '?'],
    numberSum: '?',
    Sum: '',
    PK10FirstThree: ['', '', ''],
  })
})

test('a PK10 draw made of twenty numbers shows how its ten pairs rank', () => {
  // The third number, 41, meets the third from the end, 40; the seventh, 50, meets 31. The other
  // sums stay at 30 or below, so these two compete for first place.
  const pairs = [1, 2, 41, 4, 5, 6, 50, 8, 9, 10, 20, 19, 18, 31, 16, 15, 14, 40, 12, 11].join()
  const drawn = '7,3,4,10,8,2,1,5,6,9'
  const table = describe(LottoCategory.KuaiKai, drawn, pairs).ComputedKENOPK10
  // the third and the seventh pair both make 81
  expect(table?.[2]).toMatchObject({ text: '三', firstNum: 41, secondNum: 40, sum: 81, ranktext: '亚军' })
  expect(table?.[6]).toMatchObject({ text: '七', firstNum: 50, secondNum: 31, sum: 81, ranktext: '冠军' })
  expect(table?.map(({ ranking }) => ranking).sort()).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8, 9])
  // One number more than twenty yields no table.
  expect(describe(LottoCategory.KuaiKai, drawn, `${pairs},1`).ComputedKENOPK10).toBeUndefined()
})
