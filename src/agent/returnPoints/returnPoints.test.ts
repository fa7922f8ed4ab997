/*
 * Checks which return points and pays are on offer, how choosing one affects the other, and where
 * new players start. Each case builds its categories from the two helpers and overrides only the
 * fields that matter.
 */
import { expect, test } from 'vitest'
import {
  type CategoryPoints,
  choosePoint,
  isPayOffered,
  payChoices,
  pointChoices,
  prizeAt,
  startingPoints,
} from './returnPoints'

/**
 * Without a pay or a ceiling, the points run over the full range of the limits.
 */
const category = (fields: Partial<CategoryPoints> = {}): CategoryPoints => ({
  ReturnPointName: 'ShiShiCai',
  LotteryCategoryName: '时时彩',
  MinLimit: 0,
  MaxLimit: 8.5,
  FloorOdds: 1800,
  IsExternalGame: false,
  ReturnPoint: 0,
  ...fields,
})

/** A player who has 7% and a pay, of which both may grow to 8.5% at most, and to 8% in this category. */
const paid = (fields: Partial<CategoryPoints> = {}) =>
  category({
    FloorOdds: 1700,
    MinLimit: 7,
    MaxLimit: 8,
    ReturnPoint: 7,
    OriginReturnPointPay: 0.5,
    NewReturnPointPay: 0.5,
    OddsMaximumForReturnPointPay: 1870,
    ...fields,
  })

// From 8.5 down to 0 there are 86 steps with both ends counted, and the one at index 18 is (85 -
// 18) / 10 = 6.7.
test('every tenth of a percent is on offer, without the noise of binary fractions', () => {
  const choices = pointChoices(category())
  expect([choices.length, choices[0], choices[18], choices[85]]).toEqual([86, 8.5, 6.7, 0])
  expect(choices.map((point) => prizeAt(1800, point)).every(Number.isInteger)).toBe(true)
  expect(prizeAt('1800', '7.5')).toBe(1950)
})

// In the first case the ceiling is (1870 - 1700) / 20 = 8.5, so the limit of 8 decides. Less the
// pay of 0.5, points start at 7.5; less the point of 7, pays start at 1. With 1853 the ceiling is
// 7.65, cut to 7.6, which leaves 7.1 and 0.6.
test.each([
  ['a pay', {}, [7.5, 7.4, 7.3, 7.2, 7.1, 7], [1, 0.9, 0.8, 0.7, 0.6, 0.5], true],
  [
    'no pay yet',
    { OriginReturnPointPay: 0, MinLimit: 7.8, ReturnPoint: 7.8 },
    [8, 7.9, 7.8],
    [0.2, 0.1, 0],
    true,
  ],
  ['a pay that leaves no room', { MinLimit: 7.8, ReturnPoint: 7.8 }, [7.8], [0.5], true],
  ['a pay but no ceiling', { OddsMaximumForReturnPointPay: null, MinLimit: 7.9 }, [8, 7.9], [0.5], true],
  [
    'neither pay nor ceiling',
    { OddsMaximumForReturnPointPay: undefined, OriginReturnPointPay: 0, MinLimit: 8 },
    [8],
    [0],
    false,
  ],
  ['a ceiling between two tenths', { OddsMaximumForReturnPointPay: 1853 }, [7.1, 7], [0.6, 0.5], true],
  ['an outside game', { IsExternalGame: true, MinLimit: 7.5 }, [7.5], [1, 0.9, 0.8, 0.7, 0.6, 0.5], false],
])('a player with %s', (_, fields, points, pays, isOffered) => {
  const player = paid(fields)
  expect(pointChoices(player)).toEqual(points)
  expect(payChoices(player)).toEqual(pays)
  expect(isPayOffered(player)).toBe(isOffered)
})

// Of the limit of 8, a point of 7.3 leaves 0.7, just enough for the chosen pay. At 7.4 only 0.6 is
// left, so the present pay of 0.5 returns.
test('a pay gives way to a return point that leaves no room for it', () => {
  const player = paid({ NewReturnPointPay: 0.7 })
  choosePoint(player, 7.3)
  expect(player.NewReturnPointPay).toBe(0.7)
  choosePoint(player, 7.4)
  expect(player.NewReturnPointPay).toBe(0.5)
})

test.each([
  [
    [0.5, 7.9],
    [1, 7.5],
    [0.5, 1],
  ],
  [
    [0, 7.9],
    [1, 7.5],
    [7.9, 7.5],
  ],
])('new players start with limits %j and %j at %j', (one, other, expected) => {
  const [first = 0, second = 0] = expected
  // The third category has a highest limit of 0 and the fourth is an outside game. Neither has a
  // say in whether lotteries start low, and the fourth starts at its highest point in both cases.
  const limits = [one, other, [0, 0], [0.5, 1.5]].map(([MinLimit, MaxLimit], i) =>
    category({ MinLimit, MaxLimit, IsExternalGame: i === 3 }),
  )
  expect(startingPoints(limits).map(({ ReturnPoint }) => ReturnPoint)).toEqual([first, second, 0, 1.5])
})
