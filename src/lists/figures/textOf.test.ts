/*
 * Checks how textOf writes numbers, texts and values that players should not see, such as null.
 */
import { expect, test } from 'vitest'
import { textOf } from './textOf'

test.each([
  [1234.56789, '1234.568'],
  [-0.1 - 0.2, '-0.3'],
  [1234567890123456, '1234567890123456'],
  ['0.10', '0.10'],
  [0, '0'],
  [null, ''],
  [Number.NaN, ''],
  [{ Code: 7 }, ''],
])('%j reads as "%s"', (value, text) => {
  expect(textOf(value)).toBe(text)
})
