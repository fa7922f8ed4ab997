/*
 * Pins down the rounding and the one yuan minimum, which apply to each amount before the sum is
 * made.
 */
import { expect, it } from 'vitest'
import { calculateBetFee, calculateTotalBetFee, ticketsBetFee } from './betFee'

it.each([
  [50, 1, 0],
  [100, 1, 1],
  [150, 1, 1.5],
  [123.4567, 1.5, 1.851],
  [133, 2.3, 3.059],
])('charges %d yuan at %d percent with %d', (amount, betFeePercentage, fee) => {
  expect(calculateBetFee(amount, { betFeePercentage })).toBe(fee)
})

it('charges every amount by itself', () => {
  // 1.5 + 1.5 + 0; a fee on the sum of 350 would be 3.5.
  expect(calculateTotalBetFee([150, 150, 50], { betFeePercentage: 1 })).toBe(3)
})

it('charges every ticket of a chase in each of its issues', () => {
  const ticket = { betTypeCode: 1, number: '1', count: 1, unit: 2, multiple: 30 }
  const tickets = [ticket, { ...ticket, multiple: 60 }]
  expect(ticketsBetFee(tickets, { betFeePercentage: 1 })).toBe(1.2)
  // The costs are 60, 120, 120 and 240, and the first is free.
  expect(ticketsBetFee(tickets, { betFeePercentage: 1 }, [1, 2])).toBe(1.2 + 1.2 + 2.4)
})
