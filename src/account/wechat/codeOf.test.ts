/*
 * Checks that the QR code leads to the login on the first listed site, or on the current one if
 * none is listed, and to the binding address while WeChat is unbound.
 */
import { expect, test } from 'vitest'
import { codeOf } from './codeOf'

test.each([
  [['https://a.example/', 'https://b.example'], 'https://a.example/WeChatLogin'],
  [['https://a.example'], 'https://a.example/WeChatLogin'],
  [[], `${window.location.origin}/WeChatLogin`],
])('who has bound WeChat logs in at the first of %j', (WeChatUrlList, code) => {
  expect(codeOf({ IsBindingWeChat: true, WeChatUrlList, WechatBindingURL: 'bind' })).toBe(code)
  expect(codeOf({ IsBindingWeChat: false, WeChatUrlList, WechatBindingURL: 'bind' })).toBe('bind')
})
