import { beforeEach, expect, test, vi } from 'vitest'
import { LoginType } from '../constants'
import { pageUrl, refreshTo } from '../device/fullLoad'
import { AppStorage } from '../device/storage'
import { apiUrl, setApiProxy } from './line'
import { clearLoginSession, getAccessToken, setLoginSession, storedLogin } from './session'

const { local, temp, keys } = AppStorage

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  return () => {
    vi.useRealTimers()
    vi.restoreAllMocks()
  }
})

const logIn = () =>
  setLoginSession({ access_token: 'a', expires_in: 60, isAgent: true }, 'anna', 'Anna', LoginType.WECHAT)

test('the names of a login expire with its token', () => {
  local.set(keys.BET_EVER_VERIFIED, true)
  logIn()
  expect(local.get(keys.EXPIRES_TIME)).toBe(String(Date.now() + 60_000))
  expect(local.get(keys.BET_EVER_VERIFIED)).toBe(false)
  expect(storedLogin()).toEqual({
    isLogin: true,
    isAgent: true,
    userName: 'anna',
    nickName: 'Anna',
    loginType: LoginType.WECHAT,
  })

  vi.advanceTimersByTime(60_001)
  expect([getAccessToken(), local.get(keys.ISAGENT), local.get(keys.NICK_NAME)]).toEqual([null, null, null])
  expect(storedLogin()).toMatchObject({ isLogin: false, userName: '', loginType: LoginType.NO_LOGIN })
})

test('the settings of the device survive a logout', () => {
  logIn()
  local.set(keys.BET_VERIFICATION, 'guid')
  local.set(keys.SKIN_COLOR, 'blue')
  local.set(keys.LAST_VIEWED_PAGE, '/Bet/1')
  temp.set(keys.CONTRACT_TYPE, [1])
  clearLoginSession()
  expect(temp.get(keys.CONTRACT_TYPE)).toBeNull()
  expect(Object.keys({ ...localStorage }).sort()).toEqual(['LAST_VIEWED_PAGE', 'SKIN_COLOR'])
})

test('addresses of the chosen line and of full page loads', () => {
  expect([apiUrl('/Hub'), apiUrl(), pageUrl('')]).toEqual(['/Hub', '', ''])
  setApiProxy('https://line.test')
  expect([apiUrl('/Hub'), pageUrl('')]).toEqual(['https://line.test/Hub', 'https://line.test'])
  expect(pageUrl('/speedtest?x=1')).toBe('speedtest.html')
  expect(pageUrl('/Chat?chatRoomId=5')).toBe('hop.html#/Chat?chatRoomId=5')
})

test('a full page load does not return to the last viewed page', () => {
  const replace = vi.spyOn(window.location, 'replace').mockImplementation(() => {})
  local.set(keys.LAST_VIEWED_PAGE, '/Bet/1')
  refreshTo('/')
  expect(replace).toBeCalledWith('hop.html#/')
  expect(local.get(keys.LAST_VIEWED_PAGE)).toBeNull()
})
