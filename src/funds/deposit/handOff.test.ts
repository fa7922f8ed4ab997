/*
 * Pins down which payment addresses are accepted and how they resolve, and how bank card text
 * splits into fields.
 */
import { expect, test } from 'vitest'
import { setApiProxy } from '@/core/server/line'
import { paymentUrl, readBankCardInfo } from './handOff'

// URL parsing drops the newline in the fourth row, so the parsed protocol is "javascript:" and
// gets refused.
test.each([
  ['/pay/1?a=1', 'https://line.test/pay/1?a=1'],
  ['HTTPS://pay.test/1', 'https://pay.test/1'],
  ['goubao://pay?order=1', 'goubao://pay?order=1'],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['', undefined],
])('the payment address %j leads to %s', (address, expected) => {
  setApiProxy('https://line.test')
  expect(paymentUrl(address)?.href).toBe(expected)
})

test('a remark keeps its own signs', () => {
  expect(readBankCardInfo('BankName=农业银行&Remark=XL=7=&Empty')).toEqual({
    BankName: '农业银行',
    Remark: 'XL=7=',
    Empty: '',
  })
})
