/*
 * Checks how number texts are rewritten with the names of draw positions. The table covers texts
 * with empty places, full texts that stay as they are, and a missing family; the second test adds
 * the play name as a further clue.
 */
import { expect, test } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { namePlaces } from './namePlaces'

test.each([
  [',,,5,', 'ShiShiCai', '十 5'],
  ['12,,,,5', 'ShiShiCai', '万 12，个 5'],
  ['1,2,3,4,5', 'ShiShiCai', '1,2,3,4,5'],
  ['12345,54321', 'ShiShiCai', '12345,54321'],
  [',01 02,,,', 'ElevenXFive', '第二位 01 02'],
  // its three-star plays bet on the first three of five digits
  [',,单', 'P3P5', '百 单'],
  [',,单', 'FuCai3D', '个 单'],
  [',5,', undefined, ',5,'],
] as const)('%s of %s reads %s', (number, family, text) => {
  // Without a family the argument is undefined, so the default category 0 applies.
  expect(namePlaces(number, family && LottoCategory[family])).toBe(text)
})

test('the places of 定位胆 are named also when all of them are picked', () => {
  const { FuCai3D } = LottoCategory
  expect(namePlaces('1,23,4', FuCai3D, '定位胆')).toBe('百 1，十 23，个 4')
  // The 不 before 定位胆 keeps this name from matching, and without commas there is no empty place
  // either.
  expect(namePlaces('123', FuCai3D, '一码不定位胆')).toBe('123')
})
