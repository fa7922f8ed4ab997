/*
 * Checks how run records become bets: the two table lookups that give a run its name and its pair
 * of outcomes, the number text written for each outcome, and the records that yield no item.
 */
import { expect, it } from 'vitest'
import { buildComboBetItems } from './comboBet'

const run = (play: string, award: string, BetTypeCode = 267) => ({
  LottoCategoryId: 1 as const,
  LotteryGameId: 60,
  BetTypeCode,
  BetTypeLocaleKey: `LeaderBoardBetType__${play}`,
  AwardLocaleKey: `lotteryNumber_${award}`,
  BetTypeName: '自由双面',
  Count: 3,
})

// In the first row, 1__4 is the fourth play of category 1, the third of five digits, so 大 lands in
// the third of five cells as ",,大,,".
it.each([
  ['1__4', 'OddEven__1', '百位 - 大', '大 小', ',,大,, ,,小,,'],
  ['1__1', 'SumOddEven__3', '总和 - 单', '单 双', '总和单 总和双'],
  ['1__21', 'LongHuHe__2', '十个 - 虎', '龙 虎', '龙 虎'],
  ['4__10', 'OddEven__4', '第五位 - 双', '单 双', ',,,,单 ,,,,双'],
  ['14__20', 'OddEven__2', '第十位 - 小', '大 小', ',,,,,,,,,大 ,,,,,,,,,小'],
  ['14__26', 'LongHu__1', '第五位 - 龙', '龙 虎', '龙 虎'],
  ['17__2', 'UpDownBoard__3', '上下盘 - 下', '上 下', '上 下'],
  ['19__10', 'TailBigSmall__1', '第二球 - 尾大', '尾大 尾小', ',尾大,,,,,, ,尾小,,,,,,'],
  ['19__26', 'SumTailOddEven__2', '总尾 - 小', '大 小', '总尾大 总尾小'],
  ['21__1', 'OddEven__3', '总和 - 单', '单 双', '单 双'],
])('a run of %s, %s is called "%s" and bet on as %s', (play, award, name, texts, values) => {
  const [item] = buildComboBetItems([run(play, award)])
  expect(`${item?.betTypeText} - ${item?.awardName}`).toBe(name)
  expect(item?.numbers.map(({ text }) => text).join(' ')).toBe(texts)
  expect(item?.numbers.map(({ value }) => value).join(' ')).toBe(values)
})

// Category 1 has 22 plays, so 1__23 is past the end, and the awards numbered 2 here lie between
// the opposites 1 and 3. The last record would give an item if its code 146 were not closed.
it('leaves out runs that are unknown, closed or without an opposite', () => {
  const records = [
    run('1__23', 'OddEven__1'),
    run('constructor', 'OddEven__1'),
    run('1__2', 'OddEven__5'),
    run('17__2', 'UpDownBoard__2'),
    run('17__3', 'OddEvenBoard__2'),
    run('1__2', 'OddEven__1', 146),
  ]
  expect(buildComboBetItems(records, [146])).toEqual([])
  expect(buildComboBetItems(null)).toEqual([])
})
