import { beforeEach, describe, expect, it, type Mock, vi } from 'vitest'
import type { RouteLocationNormalizedLoaded, RouteRecordNormalized, Router } from 'vue-router'
import { openUserInfo } from '@/testing/userInfo'
import { LoginType } from '../constants'
import { AppStorage, rawStorage } from '../device/storage'
import { store } from '../store'
import { type FailedRequest, postForm } from './request'
import { getAccessToken, setLoginSession } from './session'
import { configureRest } from './sessionPolicy'

const { local, keys } = AppStorage

type Answer = (url: string) => Response | Promise<Response>

let answer: Answer
let fetch: Mock<(url: string, sent: RequestInit) => Promise<Response>>
let route: Pick<RouteLocationNormalizedLoaded, 'path' | 'query' | 'meta' | 'matched'>
let push: Mock
let replace: Mock

const reply = (body: unknown, status = 200) => new Response(body ? JSON.stringify(body) : '', { status })
const sentTo = (path: string) => fetch.mock.calls.filter(([url]) => url.endsWith(path))
const bearers = () => fetch.mock.calls.map(([, sent]) => new Headers(sent.headers).get('Authorization'))

function logIn(seconds: number, token = 'first', userName = 'anna') {
  setLoginSession(
    { access_token: token, expires_in: seconds, isAgent: false },
    userName,
    'Anna',
    LoginType.WECHAT,
  )
  store.dispatch('USER_INFO_INIT')
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  replace = vi.spyOn(window.location, 'replace').mockImplementation(() => {}) as Mock
  localStorage.clear()
  window.location.hash = ''
  answer = () => reply(true)
  fetch = vi.fn(async (url, { signal }) => {
    const gaveUp = new Promise<never>((_, reject) => signal?.addEventListener('abort', reject))
    return Promise.race([answer(url), gaveUp])
  })
  vi.stubGlobal('fetch', fetch)
  route = { path: '/', query: {}, meta: {}, matched: [{} as RouteRecordNormalized] }
  push = vi.fn()
  const close = openUserInfo()
  configureRest({ currentRoute: { value: route }, push } as unknown as Router)
  return () => {
    close()
    vi.useRealTimers()
    vi.unstubAllGlobals()
    vi.restoreAllMocks()
  }
})

it('sends nothing once somebody else has logged in in another tab', async () => {
  logIn(3600)
  setLoginSession({ access_token: 'b', expires_in: 60, isAgent: false }, 'berta', 'Berta', LoginType.WECHAT)
  await expect(postForm('/api/Bet/Confirm')).rejects.toMatchObject({ status: 401, isTold: true })
  expect(fetch).not.toBeCalled()
})

it('sends requests through the chosen line with the token and the app headers', async () => {
  rawStorage.set('APP_VERSION', '1.2.0')
  rawStorage.set('DEVICE_UUID', 'phone')
  configureRest({ currentRoute: { value: route }, push } as unknown as Router)
  await postForm('/api/Bet/Confirm')
  local.set(keys.API_PROXY, 'https://line.test')
  logIn(3600)
  await postForm('/api/Bet/Confirm')

  expect(fetch.mock.calls.map(([url, { headers }]) => [url, headers])).toEqual([
    ['/api/Bet/Confirm', { 'X-AppBundleVersion': '1.2.0, NA', 'X-DeviceUUID': 'phone' }],
    [
      'https://line.test/api/Bet/Confirm',
      { 'X-AppBundleVersion': '1.2.0, NA', 'X-DeviceUUID': 'phone', Authorization: 'Bearer first' },
    ],
  ])
})

describe('token refresh', () => {
  const renewed = { access_token: 'second', expires_in: 3600, isAgent: true }

  /** Holds the refresh back until the test lets it go. */
  function holdRefresh() {
    let release = () => {}
    const held = new Promise<Response>((resolve) => {
      release = () => resolve(reply(renewed))
    })
    answer = (url) => (url.endsWith('/Refresh') ? held : reply(true))
    return async () => {
      release()
      await vi.advanceTimersByTimeAsync(0)
    }
  }

  it.each([
    ['/api/Bet/Confirm', 301, 0],
    ['/api/Bet/Confirm', 299, 1],
    ['/api/Wallet/GetWalletAmount', 299, 0],
  ])('%s with %i seconds left starts %i refreshes', async (path, seconds, refreshes) => {
    logIn(seconds)
    await postForm(path)
    expect(sentTo('/api/Token/Refresh')).toHaveLength(refreshes)
  })

  it('runs once, while the requests still use the old token, and keeps the player logged in', async () => {
    const release = holdRefresh()
    logIn(299)
    local.set(keys.BET_EVER_VERIFIED, true)
    await Promise.all([postForm('/api/Bet/Confirm'), postForm('/api/Bet/Confirm')])
    expect(bearers()).toEqual(Array(3).fill('Bearer first'))

    await release()
    expect(getAccessToken()).toBe('second')
    expect(local.get(keys.EXPIRES_TIME)).toBe(String(Date.now() + 3_600_000))
    expect(local.get(keys.BET_EVER_VERIFIED)).toBe(false)
    expect(store.state.userinfo).toMatchObject({
      isAgent: true,
      userName: 'anna',
      nickName: 'Anna',
      loginType: LoginType.WECHAT,
    })
  })

  it('is retried by the next request after a failure', async () => {
    logIn(299)
    const failures = [() => reply('', 502), () => reply({}), () => new Promise<Response>(() => {})]
    for (const failure of failures) {
      answer = (url) => (url.endsWith('/Refresh') ? failure() : reply(true))
      await postForm('/api/Bet/Confirm')
      await vi.advanceTimersByTimeAsync(30_000)
    }
    expect(sentTo('/api/Token/Refresh')).toHaveLength(3)
    answer = () => reply(renewed)
    expect(getAccessToken()).toBe('first')
    await postForm('/api/Bet/Confirm')
    await vi.advanceTimersByTimeAsync(0)
    expect(getAccessToken()).toBe('second')
  })

  it('does not restore a login that has ended, or replace a newer one', async () => {
    for (const next of [undefined, 'third']) {
      const release = holdRefresh()
      logIn(299)
      await postForm('/api/Bet/Confirm')
      localStorage.clear()
      if (next) logIn(3600, next, 'berta')
      await release()
      expect(getAccessToken()).toBe(next ?? null)
    }
  })

  it('saves a login that expired before the reply came', async () => {
    const release = holdRefresh()
    logIn(1)
    await postForm('/api/Bet/Confirm')
    await vi.advanceTimersByTimeAsync(2500)
    expect(getAccessToken()).toBeNull()
    await release()
    await vi.advanceTimersByTimeAsync(10_000)
    expect(store.state.userinfo).toMatchObject({ isLogin: true, userName: 'anna' })
    expect(replace).not.toBeCalled()
  })
})

describe('a failed request', () => {
  const fail = (path: string) =>
    postForm(path, {}, { errorPage: true }).catch((error: FailedRequest) => error)
  const errorPage = (text: string) => `hop.html#/ErrorMsg?Msg=${encodeURIComponent(text)}`
  const maintenance = { OfflineEndTime: '2024/03/10 08:00' }
  const offlinePage = 'hop.html#/Offline?EndTime=2024%2F03%2F10%2008%3A00'

  it.each([
    ['/api/Bet/Confirm', 403, 2, errorPage('该账号有其他人登录，此次登录已被登出!')],
    ['/api/Wallet/GetWalletAmount', 401, 4, errorPage('该账号被强制登出，如有疑问请洽客服!')],
    ['/api/Bet/Confirm', 401, 7, errorPage('')],
    ['/api/Bet/Confirm', 403, 'no number', errorPage('')],
    ['/api/Bet/Confirm', 403, 'IP_restricted', 'hop.html#/IPRestricted'],
    ['/api/Bet/Confirm', 503, maintenance, offlinePage],
    ['/api/Wallet/GetWalletAmount', 503, maintenance, offlinePage],
  ])('of %s with %i %j ends the login', async (path, status, body, page) => {
    logIn(3600)
    answer = () => reply(body, status)
    expect(await fail(path)).toMatchObject({ status, responseJSON: body })
    expect(replace).toBeCalledWith(page)
    expect(getAccessToken()).toBeNull()
    expect(store.state.userinfo.isLogin).toBe(false)
  })

  it('that tells of a new password, set on another device, forgets the one that is kept', async () => {
    const remove = vi.fn(async () => {})
    vi.stubGlobal('nativeShell', { protectedStorage: { remove } })
    for (const [reason, times] of [
      [2, 0],
      [3, 1],
    ] as const) {
      logIn(3600)
      answer = () => reply(reason, 401)
      await fail('/api/Bet/Confirm')
      expect(remove).toBeCalledTimes(times)
    }
  })

  it.each([
    ['/api/Bet/Confirm', 500, '', [['/ErrorMsg']]],
    ['/api/ScheduleRecord/Search', 500, '', []],
    ['/api/Bet/Confirm', 401, '', []],
    ['/api/Bet/Confirm', 503, '', []],
    ['/api/Bet/Confirm', 400, { errors: {} }, []],
  ])('of %s with %i %j keeps the login and moves to %j', async (path, status, body, moves) => {
    logIn(3600)
    answer = () => reply(body, status)
    expect(await fail(path)).toMatchObject({ isTold: moves.length > 0 })
    expect(push.mock.calls).toEqual(moves)
    expect(replace).not.toBeCalled()
    expect(getAccessToken()).toBe('first')
  })

  it.each([['ACCESS_TOKEN'], [undefined]])('after the player has removed %s ends the login', async (key) => {
    logIn(3600)
    if (key) localStorage.removeItem(key)
    else localStorage.clear()
    answer = () => reply('', 401)
    expect(await fail('/api/Bet/Confirm')).toMatchObject({ isTold: true })
    expect(replace.mock.calls).toEqual([['hop.html#/Timeout']])
    expect(store.state.userinfo.isLogin).toBe(false)
  })

  it('does nothing else if its caller tells the player', async () => {
    logIn(3600)
    answer = () => reply(1, 401)
    await postForm('/api/Bet/Confirm', {}, { ownFailure: true }).catch(() => {})
    expect(replace).not.toBeCalled()
    expect(getAccessToken()).toBe('first')
  })

  it.each([
    ['#/Offline?EndTime=x', maintenance, 503],
    ['#/IPRestricted', 'IP_restricted', 403],
    ['#/ErrorMsg?Msg=x', 2, 401],
  ])('on %s does not open that page again, even before it has loaded', async (hash, body, status) => {
    window.location.hash = hash
    answer = () => reply(body, status)
    await fail('/api/Merchant/GetMerchantCode')
    expect(replace).not.toBeCalled()
  })

  it('opens the error page only if asked to, and only while the player is still on the page', async () => {
    logIn(3600)
    answer = () => reply('', 500)
    await postForm('/api/vip/GetPlayerVIPInfo').catch(() => {})
    const late = fail('/api/JWLotteryGame/AwardInfo')
    route.path = '/DrawLobby'
    await late
    expect(push).not.toBeCalled()

    answer = () => reply(maintenance, 503)
    await postForm('/api/vip/GetPlayerVIPInfo').catch(() => {})
    expect(replace).toBeCalledWith(offlinePage)
  })

  it('does not end a login that began after it was sent', async () => {
    logIn(3600)
    answer = () => {
      logIn(3600, 'second')
      return reply(1, 401)
    }
    await fail('/api/Bet/Confirm')
    expect(replace).not.toBeCalled()
    expect(getAccessToken()).toBe('second')
  })
})

describe('an expired login', () => {
  it('ends once, two seconds later, on the time-out page', async () => {
    logIn(60)
    await vi.advanceTimersByTimeAsync(62_000)
    expect(store.state.userinfo.isLogin).toBe(true)
    await vi.advanceTimersByTimeAsync(60_000)
    expect(replace.mock.calls).toEqual([['hop.html#/Timeout']])
    expect(store.state.userinfo.isLogin).toBe(false)
    expect(local.get(keys.EXPIRES_TIME)).toBeNull()
  })

  it.each<[string, Partial<typeof route>]>([
    ['the line test', { query: { page: 'speedtest' } }],
    ['a page for visitors', { meta: { ignoreAuth: true } }],
  ])('does not interrupt %s', async (_, shown) => {
    Object.assign(route, shown)
    logIn(60)
    await vi.advanceTimersByTimeAsync(65_000)
    expect(store.state.userinfo.isLogin).toBe(false)
    expect(replace).not.toBeCalled()
  })

  it('also leaves a first page that loads after it has expired', async () => {
    const { matched } = route
    route.matched = []
    logIn(60)
    await vi.advanceTimersByTimeAsync(65_000)
    expect(replace).not.toBeCalled()
    route.matched = matched
    await vi.advanceTimersByTimeAsync(3000)
    expect(replace.mock.calls).toEqual([['hop.html#/Timeout']])
  })

  it('does not end a newer login', async () => {
    logIn(60)
    await vi.advanceTimersByTimeAsync(62_000)
    logIn(3600, 'second')
    await vi.advanceTimersByTimeAsync(60_000)
    expect(getAccessToken()).toBe('second')
    expect(replace).not.toBeCalled()
  })
})
