/*
 * Joins text, figure and rest in that order and compares the sentence and button caption with what
 * each route and query should give; a missing figure leaves two spaces in a row.
 */
import { expect, test } from 'vitest'
import { statusPages } from './statusPages'

test.each([
  ['/Offline', { EndTime: '2024-05-01 06:00' }, '系统维护中! 预计 2024-05-01 06:00 维护完毕!', '返回登录页'],
  ['/Offline', {}, '系统维护中! 预计  维护完毕!', '返回登录页'],
  ['/ErrorMsg', {}, '伺服器发生错误，造成您的不便敬请见谅！', '返回首页'],
  ['/ErrorMsg', { Msg: '' }, '服务器发生错误，请稍后再试!', '返回首页'],
  ['/ErrorMsg', { Msg: '微信授权失败', HideBackBtn: '1', Title: '微信授权' }, '微信授权失败', undefined],
])('%s with %j', (route, query, text, caption) => {
  const status = statusPages[route]?.(query)
  expect(`${status?.text}${status?.figure ?? ''}${status?.rest ?? ''}`).toBe(text)
  expect(status?.button?.caption).toBe(caption)
})
