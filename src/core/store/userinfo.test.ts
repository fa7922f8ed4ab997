/*
 * Tests the player's part of the store through its public face: actions are dispatched, mutations
 * committed, and the resulting state read back. Server replies come from the `replies` table
 * behind a stubbed `fetch`, so a test chooses what a path answers before it dispatches. Each test
 * starts with a newly opened module, empty local storage and an empty table. Tests that need a
 * player call `logIn` first, as most loads send nothing without a session.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { openUserInfo } from '@/testing/userInfo'
import { LoginType } from '../constants'
import { AppStorage } from '../device/storage'
import { setLoginSession } from '../server/session'
import { store } from './index'

const { local, keys } = AppStorage
const json = { headers: { 'Content-Type': 'application/json' } }

/** Replies by path. Requests to other paths fail. */
let replies: Record<string, unknown>
/**
 * The path is looked up as soon as the request is sent, so a later change of `replies` doesn't
 * affect a request on its way. The `await` lets a test enter a promise and answer it when it
 * likes.
 */
const fetch = vi.fn(async (path: string) => {
  const reply = await replies[path]
  // Only `undefined` fails with status 500; an empty text or an empty object is sent as a
  // successful reply.
  return reply === undefined ? new Response('', { status: 500 }) : new Response(JSON.stringify(reply), json)
})

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', fetch)
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // The mock is shared by the tests, and some of them check its calls.
  fetch.mockClear()
  localStorage.clear()
  replies = {}
  const close = openUserInfo()
  // Vitest runs the returned function after each test. The module is closed before timers and
  // globals are put back.
  return () => {
    close()
    vi.useRealTimers()
    vi.unstubAllGlobals()
    vi.restoreAllMocks()
  }
})

function logIn() {
  setLoginSession({ access_token: 'a', expires_in: 3600, isAgent: false }, 'anna', 'Anna', LoginType.WECHAT)
}

it('loads no player data for a visitor', async () => {
  await store.dispatch('USER_INFO_WALLET_AMOUNT')
  await store.dispatch('USER_INFO_RECYCLE_ALL')
  await store.dispatch('USER_INFO_PRIVILEGES')
  await store.dispatch('USER_INFO_PRIVILEGES_BONUS')
  await store.dispatch('VIP_INFO')
  await store.dispatch('UNREAD_ANNOUNCEMENT')
  // A failed load would only be logged, so the missing requests are the proof that a visitor is
  // turned away beforehand.
  expect(fetch).not.toBeCalled()
})

describe('the balance', () => {
  /** Resolves the polls one by one, in the order in which they were sent. */
  function poll() {
    // The promise's executor runs at once and replaces this placeholder, so the function returned
    // below resolves the right poll.
    let answer = (_amount: number) => {}
    replies['/api/Wallet/GetWalletAmount'] = new Promise((resolve) => {
      answer = resolve
    })
    const done = store.dispatch('USER_INFO_WALLET_AMOUNT')
    // Gives back the dispatch itself, so awaiting an answer also waits until the store has dealt
    // with it.
    return (amount: number) => {
      answer(amount)
      return done
    }
  }
  const shown = () => store.state.userinfo.walletAmount

  beforeEach(logIn)

  it('ignores an earlier poll after a bet or a later poll has set it', async () => {
    // Counting from 1, the polls are asked at moments 1, 2 and 3. The answer 90 leaves the balance
    // at moment 2, so 100 from moment 1 is dropped. The commit of 70.5 is moment 5, which drops
    // the poll of moment 3, and the last poll, asked at 6, counts again.
    const [first, second, third] = [poll(), poll(), poll()]
    await second(90)
    await first(100)
    expect(shown()).toBe(90)

    store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount: 70.5 })
    await third(90)
    expect(shown()).toBe(70.5)
    await poll()(60)
    expect(shown()).toBe(60)
  })

  it('follows overlapping polls that are answered in order', async () => {
    // The first answer must not count as newer than the second poll, although it arrives after
    // that one was sent.
    const [first, second] = [poll(), poll()]
    expect(store.state.userinfo.isWalletKnown).toBe(false)
    await first(100)
    expect(store.state.userinfo.isWalletKnown).toBe(true)
    const third = poll()
    await second(90)
    await third(80)
    expect(shown()).toBe(80)
  })

  // In turn a failed request, an empty text and an object: none of them is a number.
  it.each([undefined, '', {}])('stays when a poll is answered by %j', async (reply) => {
    replies['/api/Wallet/GetWalletAmount'] = reply
    store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount: 70 })
    await store.dispatch('USER_INFO_WALLET_AMOUNT')
    expect(shown()).toBe(70)
  })
})

it('keeps the balance when outside platforms return no money', async () => {
  logIn()
  store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount: 70 })
  replies['/api/ExternalGameTrans/Recycle'] = { Message: '平台维护中' }
  await store.dispatch('USER_INFO_RECYCLE_ALL')
  expect(store.state.userinfo.walletAmount).toBe(70)
})

it('keeps the two kinds of privileges apart, and the last ones if a load fails', async () => {
  logIn()
  replies['/api/Privileges/Get'] = { isTransferPointEnabled: true, isSuperTransferPointEnabled: false }
  replies['/api/BonusPrivileges/Get'] = { haveContract: true, dailyPayPermission: [1] }
  await store.dispatch('USER_INFO_PRIVILEGES')
  await store.dispatch('USER_INFO_PRIVILEGES_BONUS')
  const transfers = { isTransferPointEnabled: true, isSuperTransferPointEnabled: false }
  expect(store.state.userinfo.privileges).toMatchObject({
    ...transfers,
    haveContract: true,
    dailyPayPermission: [1],
  })

  // The path of the transfer privileges now fails, and the bonus reply lacks both the contract
  // flag and the list.
  replies = { '/api/BonusPrivileges/Get': { haveDailyPay: true } }
  await store.dispatch('USER_INFO_PRIVILEGES_BONUS')
  expect(store.state.userinfo.privileges).toMatchObject({
    ...transfers,
    haveDailyPay: true,
    dailyPayPermission: [],
  })
  // `toMatchObject` passes over additional fields, so a flag left from the first reply needs its
  // own check.
  expect(store.state.userinfo.privileges.haveContract).toBeUndefined()
  await store.dispatch('USER_INFO_PRIVILEGES')
  expect(store.state.userinfo.privileges.isTransferPointEnabled).toBe(true)
})

it('restores the last privileges at a restart, but only those of the same player', async () => {
  logIn()
  // Puts the user name into the state, under which the next load stores the privileges.
  store.dispatch('USER_INFO_INIT')
  replies['/api/BonusPrivileges/Get'] = { haveContract: true, dailyPayPermission: null }
  await store.dispatch('USER_INFO_PRIVILEGES_BONUS')
  for (const [userName, allowed] of [
    ['anna', true],
    ['bert', undefined],
  ] as const) {
    // Stands for the restart: the module begins anew while local storage keeps its contents.
    openUserInfo()
    local.set(keys.USER_NAME, userName)
    store.dispatch('USER_INFO_INIT')
    expect(store.state.userinfo.privileges).toMatchObject({ dailyPayPermission: [] })
    expect(store.state.userinfo.privileges.haveContract).toBe(allowed)
  }
})

it('loads codes only if the device has none', async () => {
  replies['/api/Register/GetRegisterLinkCode'] = 'link'
  replies['/api/Merchant/GetMerchantCode'] = ''
  await store.dispatch('USER_INFO_MERCHANT_CODE')
  replies['/api/Merchant/GetMerchantCode'] = 'merchant'
  // The steps add up to 0, 9 and 11 minutes. The link code, kept for 10, is asked for at 0 and 11.
  // The merchant code is asked for at 0 only, after the empty answer before the loop, which was
  // not kept.
  for (const minutes of [0, 9, 2]) {
    vi.advanceTimersByTime(minutes * 60_000)
    await store.dispatch('USER_INFO_MERCHANT_CODE')
    await store.dispatch('USER_INFO_REGISTER_LINK_CODE')
  }
  expect(store.state.userinfo).toMatchObject({ merchantCode: 'merchant', registerLinkCode: 'link' })
  expect(fetch.mock.calls.map(([path]) => path)).toEqual([
    '/api/Merchant/GetMerchantCode',
    '/api/Merchant/GetMerchantCode',
    '/api/Register/GetRegisterLinkCode',
    '/api/Register/GetRegisterLinkCode',
  ])
})

it('ignores replies and stored values that are no codes', async () => {
  // The same wrong value is both stored and sent, so neither source may let it through.
  for (const wrong of [{}, '<p>Wi-Fi</p>']) {
    local.set(keys.DEMO_LINK, wrong)
    replies['/api/Register/GetDemoLink'] = wrong
    await store.dispatch('USER_INFO_DEMO_LINK')
    expect(store.state.userinfo.DemoLink).toBe('')
  }
  replies['/api/Register/GetDemoLink'] = 'https://demo.test/a?b=1'
  await store.dispatch('USER_INFO_DEMO_LINK')
  expect(store.state.userinfo.DemoLink).toBe('https://demo.test/a?b=1')
})

it('changes only the alerts that the reply contains', async () => {
  logIn()
  store.commit('USER_INFO_ALERTS', { isDrawEnabled: true, isChatEnabled: true })
  // `null` leaves the alert as it is, while `false` is a real answer and switches it off.
  replies['/api/AccountCenter/GetAlertInfo'] = { IsDrawEnabled: null, IsChatEnabled: false }
  await store.dispatch('USER_INFO_ALERTS')
  expect(store.state.userinfo.alerts).toEqual({ isDrawEnabled: true, isChatEnabled: false })
})

it('ignores a stored nickname that is no text', () => {
  logIn()
  local.set(keys.NICK_NAME, { Name: 'Anna' })
  store.dispatch('USER_INFO_INIT')
  expect(store.state.userinfo).toMatchObject({ isLogin: true, userName: 'anna', nickName: '' })
})
