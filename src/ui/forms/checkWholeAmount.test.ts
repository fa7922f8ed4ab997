/*
 * Runs amounts through the checks in their order: zero or empty first, then the digits, then
 * wholeness.
 */
import { expect, test } from 'vitest'
import { checkWholeAmount } from './checkWholeAmount'

test.each([
  ['', '请输入转帐金额'],
  ['0.0', '请输入转帐金额'],
  ['-5', '请输入有效数字'],
  ['1e3', '请输入有效数字'],
  ['12.5', '金额需为整数'],
  ['1,000', '请输入有效数字'],
  ['5.0', undefined],
])('the amount %j: %s', (Amount, fault) => {
  expect(checkWholeAmount({ Amount }).Amount).toBe(fault)
})
