/*
 * Checks levelOf around a weekly threshold, and the two cases that bypass the bets: no deposit,
 * and a level won on the wheel.
 */
import { expect, test } from 'vitest'
import { levelOf } from './signIn'

/**
 * Daily bets from S down to D. A needs 1000.1 a day, so 7 * 1000.1 = 7000.7 a week.
 */
const ActivityConditions = [10000, 1000.1, 100, 10, 1].map((Value) => ({ Value }))

test.each([
  ['exactly seven times the threshold', { lastWeekBetAmount: 7000.7 }, 'A'],
  ['a thousandth less', { lastWeekBetAmount: 7000.699 }, 'B'],
  ['enough for all', { lastWeekBetAmount: 700_000 }, 'S'],
  ['too little', { lastWeekBetAmount: 6 }, 0],
  ['no deposit', { lastWeekBetAmount: 700_000, lastDepositAmount: 0 }, 0],
  ['a level won on the wheel', { lastWeekBetAmount: 0, dailySigninRedPrize: {} }, 'S'],
])('with %s the level is right', (_, progress, level) => {
  // The case is spread last so that it can replace the deposit of 100.
  const Progress = { lastDepositAmount: 100, ...progress }
  expect(levelOf({ Activity: { ActivityConditions }, Progress } as never)).toBe(level)
})
