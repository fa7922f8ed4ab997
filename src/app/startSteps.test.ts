/*
 * Checks the order and the patience of the client's start: openStore and loadPlayer run against a
 * fake fetch that notes each path, with fake timers in place of real waiting.
 */
import { expect, test, vi } from 'vitest'
import { LoginType } from '@/core/constants'
import { setLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import { loadPlayer, openStore } from './startSteps'

test('the balance is asked for first, and a service that never answers holds up nothing for good', async () => {
  vi.useFakeTimers()
  const asked: string[] = []
  vi.stubGlobal('fetch', async (path: string) => {
    asked.push(path)
    // This promise never settles, like a service that hangs without an error.
    if (path === '/api/Chat/HasExternalLink') return new Promise(() => {})
    const reply = path === '/api/LotteryGame/Data' ? { 60: { Name: '重庆时时彩' } } : 12
    return new Response(JSON.stringify(reply), { headers: { 'Content-Type': 'application/json' } })
  })
  vi.spyOn(console, 'error').mockImplementation(() => {})
  setLoginSession({ access_token: 'a', expires_in: 3600, isAgent: false }, 'anna', 'Anna', LoginType.WECHAT)

  openStore()
  loadPlayer()
  // Checked before anything is awaited, so the request for the balance has to go out at once.
  expect(asked[0]).toBe('/api/Wallet/GetWalletAmount')
  await vi.advanceTimersByTimeAsync(10_000)
  expect(store.state.lottoinfo.data).toMatchObject({ 60: { Name: '重庆时时彩' } })

  vi.useRealTimers()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})
