/*
 * Checks which level index an average bet reaches at, just below and beyond the thresholds.
 */
import { expect, test } from 'vitest'
import { levelOf } from './interest'

// With [100, 50] a bet of 70 already misses 100, so the search ends there and max(0, 0 - 1) gives
// 0.
test.each([
  [[0, 1000, 5000], 1000, 1],
  [[0, 1000, 5000], 999.99, 0],
  [[0, 1000, 5000], 10_000, 2],
  [[100, 1000], 50, 0],
  [[100, 50], 70, 0],
  [[], 70, 0],
])('of the thresholds %j a bet of %d reaches the level at %d', (thresholds, bet, level) => {
  const AmountLimitList = thresholds.map((AverageBettingAmount) => ({ AverageBettingAmount, Rate: 0.05 }))
  expect(levelOf({ AmountLimitList, LastPeriod_AverageBetAmount: bet } as never)).toBe(level)
})
