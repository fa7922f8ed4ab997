/*
 * Covers 牛牛 itself, an ordinary value, no triple and all zeros.
 */
import { expect, it } from 'vitest'
import { niuNiuValue } from './niuNiu'

it.each([
  ['12755', 0],
  ['28034', 7],
  ['34567', 10],
  ['00000', 0],
])('%s is worth %i', (digits, value) => {
  expect(niuNiuValue([...digits])).toBe(value)
})
