/*
 * Pins down how an amount is split into unit and multiple, by worked cases and by a sweep, and
 * checks the least amount and the all-in multiple.
 */
import { describe, expect, it } from 'vitest'
import { toMilli } from '@/core/values/money'
import { allInMultiple, amountFault, bestUnitAndMultiple } from './amount'

describe('an amount to bet', () => {
  // With 3 bets of 4,000,000 yuan, unit 0.001 would need multiple 1,333,333,333, which is over the
  // limit, so 0.002 is taken. With 2000 bets of 1 yuan, each gets half a milli, which no unit
  // fits: NaN.
  it.each([
    [1, 100, 2, 50],
    [3, 100, 0.001, 33333],
    [4, 10, 0.1, 25],
    [5, 1, 0.2, 1],
    [6, 10, 0.002, 833],
    [1, 7, 1, 7],
    [5, 323, 0.2, 323],
    [2000, 1, 0.002, Number.NaN],
    [2000, 2, 0.001, 1],
    [3, 4_000_000, 0.002, 666_666_666],
  ])('for %i bets of %i yuan gives unit %d and multiple %i', (count, yuan, unit, multiple) => {
    expect(bestUnitAndMultiple(count, yuan)).toEqual({ unit, multiple })
  })

  // At most 393 bets share at least 1 yuan here, so NaN can't occur.
  it('is never exceeded, nor missed by a whole multiple', () => {
    for (let count = 1; count < 400; count += 7) {
      for (let yuan = 1; yuan < 3000; yuan += 13) {
        const { unit, multiple } = bestUnitAndMultiple(count, yuan)
        const left = toMilli(yuan) - toMilli(unit) * multiple * count
        expect(left).toBeGreaterThanOrEqual(0)
        expect(left).toBeLessThan(toMilli(unit) * count)
      }
    }
  })
})

it('must cover every bet at the smallest unit', () => {
  expect([amountFault(2, 2000), amountFault(2, 2001)]).toEqual(['', '投注金额最少2.001元'])
})

// 3 bets at 2 yuan cost 6, so a wallet of 5 gives 0.
it.each([
  [100, 3, 2, 16],
  [5, 3, 2, 0],
  [2.4, 1, 0.2, 12],
  [0.6, 3, 0.2, 1],
  [-50, 1, 2, 0],
])('with %d yuan all in on %i bets at %d is a multiple of %i', (wallet, count, unit, multiple) => {
  expect(allInMultiple(wallet, count, unit)).toBe(multiple)
})
