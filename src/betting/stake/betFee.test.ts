/*
 * Checks the fee for one amount, cut to thousandths and dropped below one yuan, and the sum over
 * several.
 */
import { expect, it } from 'vitest'
import { calculateBetFee, calculateTotalBetFee } from './betFee'

it.each([
  [50, 1, 0],
  [100, 1, 1],
  [150, 1, 1.5],
  [123.4567, 1.5, 1.851],
  [133, 2.3, 3.059],
])('charges %d yuan at %d percent with %d', (amount, betFeePercentage, fee) => {
  expect(calculateBetFee(amount, { betFeePercentage })).toBe(fee)
})

// 150 costs 1.5 twice and 50 costs nothing, which makes 3; charging the total of 350 would give
// 3.5.
it('charges every amount by itself', () => {
  expect(calculateTotalBetFee([150, 150, 50], { betFeePercentage: 1 })).toBe(3)
})
