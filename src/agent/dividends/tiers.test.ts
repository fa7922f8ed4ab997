/*
 * Checks how tiers are read and cut, and which message each rule of the two contracts gives. The
 * tables list short number rows, which tiersOf turns into named tiers before a contract's check
 * sees them. Limits start from a common set, and each case overrides just the parts it needs.
 * Apart from the last case, each faulty row set breaks one rule while passing those checked before
 * it, so the expected text also pins down the order of the rules.
 */
import { expect, test } from 'vitest'
import { lotteryContract } from './lotteryContract'
import { outsideGameContract } from './outsideGameContract'
import { emptyTier, type Tier, tiersIn, withCutRates } from './tiers'

test('figures count as numbers, and rates are cut to two decimals', () => {
  const content = JSON.stringify({ Rules: [{ Loss: '9', ActiveMemberCount: 3, Rate: 4.359 }] })
  // The missing Bet becomes 0 and the text '9' the number 9. The rate is cut, not rounded: 4.359
  // gives 4.35, not 4.36.
  expect(withCutRates(tiersIn(content))).toEqual([{ Bet: 0, Loss: 9, ActiveMemberCount: 3, Rate: 4.35 }])
  // In floating point 4.35 * 100 is slightly below 435, so plain multiplying and flooring would
  // turn 4.35 into 4.34.
  expect(withCutRates([{ ...emptyTier, Rate: 4.35 }])).toEqual([{ ...emptyTier, Rate: 4.35 }])
  for (const nothing of [null, '{}', '{"Rules":null}']) expect(tiersIn(nothing)).toEqual([])
})

type Row = [Bet: number, Loss: number, ActiveMemberCount: number, Rate: number]
const tiersOf = (rows: Row[]): Tier[] =>
  rows.map(([Bet, Loss, ActiveMemberCount, Rate]) => ({ Bet, Loss, ActiveMemberCount, Rate }))

/**
 * Rates 8 and 12 act in two ways: the first bounds the first tier (9 is refused), the highest
 * bounds the last one (13 in third place is refused, 12 in second place passes).
 */
const lotteryRules = tiersOf([
  [0, 0, 0, 8],
  [0, 0, 0, 12],
])
/**
 * With these as the upper contract, a first rate of 7 passes the system's 8 but fails the 6 here.
 */
const own = tiersOf([
  [0, 0, 0, 6],
  [0, 0, 0, 10],
])

test.each<[Row[], object, string?, string?]>([
  [
    [
      [9, 1, 1, 5],
      [10, 1, 1, 12],
    ],
    {},
  ],
  [[[0, 0, 0, 0]], {}, '周期累计投注额不得为零!', 'Rules[0].Bet'],
  [[[1, 1, 1, 0]], {}, '分红百分比不得为零!', 'Rules[0].Rate'],
  [[[1, 1, 1, 9]], {}, '每一条分红百分比不可大于后台设定的分红百分比: 第1条的分红百分比:8'],
  [[[1, 1, 1, 7]], { own }, '每一条分红百分比不可大于上级契约的分红百分比: 第1条的分红百分比:6'],
  [
    [
      [10, 1, 1, 5],
      [10, 1, 1, 6],
    ],
    {},
    '周期累计投注额后一条需比前一条大!',
    'Rules[1].Bet',
  ],
  [
    [
      [9, 2, 1, 5],
      [10, 1, 1, 6],
    ],
    {},
    '周期累计亏损量后一条需等于, 或比前一条大!',
  ],
  [
    [
      [9, 1, 1, 5],
      [10, 1, 1, 5],
    ],
    {},
    '分红百分比后一条需比前一条大!',
  ],
  [[[1, 1, 1, 3]], {}, '最后一条分红百分比不可小于后台设定的分红百分比下限:4'],
  [
    [
      [1, 1, 1, 5],
      [2, 1, 1, 6],
      [3, 1, 1, 13],
    ],
    {},
    '最后一条分红百分比不可大于后台设定的最大分红百分比:12',
  ],
  [[[1, 1, 1, 5]], { system: {} }, '资料取得错误，请稍后重试!'],
])('of the lottery tiers %j with %j is wrong: %s', (rows, limits, text, field) => {
  const system = { LowerLimit: 4, LotteryRules: lotteryRules }
  // The case's limits are spread last, so `{ system: {} }` replaces the whole system rule and
  // leaves nothing to check against.
  const faults = lotteryContract.check(tiersOf(rows), { system, own: [], ceiling: 0, ...limits })
  expect(Object.values(faults)).toEqual(text ? [text] : [])
  // The key stands in an array because a plain string such as 'Rules[0].Bet' would be read as a
  // path into nested objects.
  if (field) expect(faults).toHaveProperty([field])
})

/**
 * The ranges share the rate 10. The passing case below has rate 10 with a loss of 10, which only
 * the lower range allows, so a shared border belongs to the lower range.
 */
const ranges = [
  { LowerRate: 10, UpperRate: 20, Loss: 50, ActiveMemberCount: 5 },
  { LowerRate: 2, UpperRate: 10, Loss: 5, ActiveMemberCount: 3 },
]

// Bet stays 0 in all rows, as this contract doesn't ask for it. A ceiling of 0 with no own tiers
// sets no limit: rate 9 passes there, but fails with a ceiling of 8.
test.each<[Row[], object, string?]>([
  // as texts, 10 would be less than 9
  [
    [
      [0, 9, 3, 9],
      [0, 10, 3, 10],
      [0, 100, 5, 15],
    ],
    {},
  ],
  [[[0, 5, 3, 9]], { own, ceiling: 8 }, '分红百分比超过上级上限:8'],
  [[[0, 5, 3, 21]], {}, '分红百分比不得超过后台设定最大值:20'],
  [[[0, 5, 3, 0]], {}, '分红百分比不得低于后台设定最小值:2'],
  [[[0, 0, 3, 5]], {}, '周期累计亏损量不得为零!'],
  [
    [
      [0, 9, 3, 5],
      [0, 9, 3, 6],
    ],
    {},
    '周期累计亏损量后一条需比前一条大!',
  ],
  [[[0, 4, 3, 5]], {}, '周期累计亏损量不得低于后台设定: 签订2%~10%分红，亏损不得低于5万。'],
  [[[0, 50, 4, 11]], {}, '周期累计有效人数不得低于后台设定: 签订10%~20%分红，人数不得低于5人。'],
  [[[0, 5, 3, 5]], { system: {} }, '资料取得错误，请稍后重试!'],
])('of the outside game tiers %j with %j is wrong: %s', (rows, limits, text) => {
  const system = { ExternalGameRules: ranges }
  const faults = outsideGameContract.check(tiersOf(rows), { system, own: [], ceiling: 0, ...limits })
  expect(Object.values(faults)).toEqual(text ? [text] : [])
})
