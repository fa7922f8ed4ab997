/*
 * Pins which separators `readWhole` drops; `toBe` compares with `Object.is`, so NaN matches NaN.
 */
import { expect, test } from 'vitest'
import { readWhole } from './multiple'

test.each([
  ['', 0],
  ['007', 7],
  ['12a', 12],
  ['abc', 0],
  ['1,000', 1000],
  ['-5', Number.NaN],
  ['3.5', Number.NaN],
  ['1,5', Number.NaN],
])('%j is the whole number %s', (text, number) => {
  expect(readWhole(text)).toBe(number)
})
