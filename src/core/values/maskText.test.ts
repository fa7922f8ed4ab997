/*
 * Checks that masking counts whole characters: 𠮷 takes two UTF-16 units.
 */
import { expect, test } from 'vitest'
import { maskText } from './maskText'

test.each([
  ['TXYZopYRdj2D9XRtbG411XZZ3kM5VkAeBf', 4, 'TXYZ******AeBf'],
  ['𠮷野家', 1, '𠮷******家'],
])('%s with %i characters kept at each end', (text, keep, masked) => {
  expect(maskText(text, keep)).toBe(masked)
})
