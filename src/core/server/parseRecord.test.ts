import { expect, test } from 'vitest'
import { parseRecord } from './parseRecord'

test.each([
  ['{"day1":8.8}', { day1: 8.8 }],
  ['{"day1":', {}],
  ['"text"', {}],
  ['', {}],
  [undefined, {}],
])('%s reads as %j', (json, record) => {
  expect(parseRecord(json)).toEqual(record)
})
