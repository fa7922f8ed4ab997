/*
 * Checks both scripts against one table, then input that is refused.
 */
import { expect, test } from 'vitest'
import { GetLowerChineseString, GetUpperChineseString } from './chineseNumeral'

// 10,001 is split into 1 and 0001; the three zeros of the second group shrink to one, giving 一万○一.
test.each([
  [0, '○', '零'],
  ['0', '○', '零'],
  [5, '五', '伍'],
  [11, '一十一', '壹拾壹'],
  [101, '一百○一', '壹佰零壹'],
  [1010, '一千○一十', '壹仟零壹拾'],
  [1000, '一千', '壹仟'],
  [10_001, '一万○一', '壹万零壹'],
  ['12345', '一万二千三百四十五', '壹万贰仟參佰肆拾伍'],
  [100_000, '一十万', '壹拾万'],
  [200_000_000, '二亿', '贰亿'],
  [100_010_000, '一亿○一万', '壹亿零壹万'],
  [1_000_000_001, '一十亿○一', '壹拾亿零壹'],
  [-5, '-五', '-伍'],
])('%s is written %s and %s', (value, lower, upper) => {
  expect(GetLowerChineseString(value)).toBe(lower)
  expect(GetUpperChineseString(value)).toBe(upper)
})

// NaN is refused as the text "NaN".
test.each(['', 'abc', '1e3', '12.5', Number.NaN])('%j is no whole number and gives nothing', (value) => {
  expect(GetUpperChineseString(value)).toBe('')
})
