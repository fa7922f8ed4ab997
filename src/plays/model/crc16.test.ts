/*
 * Pins the checksum to the variant's standard check value and its start value.
 */
import { expect, it } from 'vitest'
import { crc16 } from './crc16'

it.each([
  ['123456789', 0x29b1],
  ['', 0xffff],
])('the checksum of "%s"', (text, crc) => {
  expect(crc16(text)).toBe(crc)
})

it('is taken of bytes only', () => {
  expect(() => crc16('大')).toThrow(RangeError)
})
