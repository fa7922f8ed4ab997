/*
 * Checks that rounding removes the noise of binary fractions but keeps real decimals, for either
 * sign. `toBe` also tells -0 from 0, so a result of -0 fails.
 */
import { expect, test } from 'vitest'
import { cutDown, fixFloatingNumber, fromMilli, liftUp, round, toMilli } from './money'

test.each([
  '0',
  '0.001',
  '1.005',
  '9999.999',
  '525748.129',
  '8500176.699',
  '543346786.363',
  '99999999999.999',
])('%s and its negative are not changed by any rounding', (text) => {
  // Without its point, a text with three decimals is its number of thousandths: 1.005 gives 1005.
  expect(toMilli(text)).toBe(Number(text.replace('.', '')))
  // Subtracting from 0 keeps the negative of 0 from being -0.
  for (const amount of [Number(text), 0 - Number(text)]) {
    for (const same of [cutDown(amount), liftUp(amount), round(amount, 3), fromMilli(toMilli(amount))]) {
      expect(same).toBe(amount)
    }
  }
})

// Lifting goes towards positive infinity and cutting towards zero, so -1.23456 gives -1.234 both
// ways.
test.each([
  // results of binary fractions for 0.3, 5.868, 3.059 and 0.1
  [0.1 + 0.2, 0.3, 0.3],
  [5.867999999999999, 5.868, 5.868],
  [(133 * 2.3) / 100, 3.059, 3.059],
  [1_000_000.1 - 1_000_000, 0.1, 0.1],
  // decimals that are no noise
  [1.9999999, 1.999, 2],
  [1.23456, 1.234, 1.235],
  [-1.23456, -1.234, -1.234],
  [0.0004, 0, 0.001],
  [-0.0004, 0, 0],
])('%d is cut to %d and lifted to %d', (x, cut, lifted) => {
  expect(cutDown(x)).toBe(cut)
  expect(liftUp(x)).toBe(lifted)
})

test('long sums of decimal amounts are exact', () => {
  const amounts = Array.from({ length: 300 }, (_, i) => (i * 7919 + 1) / 1000)
  const sum = amounts.reduce((total, amount) => total + amount, 0)
  expect(cutDown(sum)).toBe(fromMilli(amounts.reduce((total, amount) => total + toMilli(amount), 0)))
})

// 1.005 * 100 is slightly below 100.5 in binary; fourteen digits restore the half, which then
// rounds to 101.
test.each([
  [1.005, 2, 1.01],
  [-1.005, 2, -1.01],
  [2.5, 0, 3],
  [-2.5, 0, -3],
  [1.23456, 3, 1.235],
])('%d rounded to %i places is %d', (x, places, rounded) => {
  expect(round(x, places)).toBe(rounded)
})

test('0 places mean the default of three', () => {
  expect([fixFloatingNumber(1.23456, 0), fixFloatingNumber(1.23456), fixFloatingNumber(1.23456, 2)]).toEqual([
    1.235, 1.235, 1.23,
  ])
})

// Number('12,5') is NaN, as a comma is no decimal point.
test('a value that is no amount gives NaN', () => {
  expect([cutDown(Number.NaN), round(Number.NaN, 3), toMilli('12,5')]).toEqual([NaN, NaN, NaN])
})
