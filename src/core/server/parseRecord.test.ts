/*
 * Feeds `parseRecord` noisy, broken and absent JSON: noise is rounded to seven decimals, whole
 * numbers stay, and unusable text gives `{}`.
 */
import { expect, test } from 'vitest'
import { parseRecord } from './parseRecord'

test.each([
  ['{"day1":8.8}', { day1: 8.8 }],
  [
    '{"day1":0.30000000000000004,"day2":[5.551115123125783e-17],"id":1234567890123456}',
    { day1: 0.3, day2: [0], id: 1234567890123456 },
  ],
  ['{"day1":', {}],
  ['"text"', {}],
  ['', {}],
  [undefined, {}],
])('%s reads as %j', (json, record) => {
  expect(parseRecord(json)).toEqual(record)
})
