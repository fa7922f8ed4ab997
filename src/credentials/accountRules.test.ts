/*
 * Checks the rules for login ids, passwords and codes from links, mostly through the message that
 * a broken rule returns.
 */
import { expect, test } from 'vitest'
import { accountRules, isLinkCode, passwordRule, ruleError } from './accountRules'

const limits = { LoginIdMinLength: 6, LoginIdMaxLength: 16, DefaultPassword: '' }
const message = '开头需英文字母，长度6~16之间只能包含英文(不分大小写)、数字'

// The pattern takes one letter and then 5 to 15 letters or digits, so 6 and 16 characters just
// pass.
test.each([
  ['', ''],
  ['a12345', ''],
  ['Abcdefgh12345678', ''],
  ['a1234', message],
  ['Abcdefgh123456789', message],
  ['1abcdef', message],
  ['abcdef#', message],
  ['玩家abcdef', message],
])('login id "%s" is told "%s"', (id, told) => {
  expect(ruleError(id, accountRules(limits, {}).LoginRule)).toBe(told)
})

// The unclosed group makes `RegExp` throw, which counts as passing.
test('a password rule that this browser cannot read refuses nothing', () => {
  const unreadable = passwordRule({ PlayerPasswordRegularExpression: '(?<!', PlayerPasswordErrorMsg: '格式' })
  expect(ruleError('anything', unreadable)).toBe('')
})

test('a password is refused with a reason even when the server gives none', () => {
  expect(ruleError('short', passwordRule({ PlayerPasswordRegularExpression: '^.{10}' }))).not.toBe('')
})

// Slashes, dots and percent signs could change a request's path. A trailing line break fails too.
test.each([
  ['XINGLAN', true],
  ['aZ09_-', true],
  ['../Wallet', false],
  ['a b', false],
  ['a%2Fb', false],
  ['a\n', false],
  ['邀请', false],
  ['', false],
])('%j from a link is a code: %s', (code, isCode) => {
  expect(isLinkCode(code)).toBe(isCode)
})
