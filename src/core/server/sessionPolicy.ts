import type { Router } from 'vue-router'
import { TokenVerifyResult } from '../constants'
import { maintenancePage, refreshTo } from '../device/fullLoad'
import { AppStorage, rawStorage } from '../device/storage'
import { store } from '../store'
import { apiUrl } from './line'
import { FailedRequest, getJSON, type RequestPolicy, setRequestPolicy } from './request'
import {
  clearLoginSession,
  forgetLogin,
  getAccessToken,
  type LoginToken,
  setLoginSession,
  storedLogin,
} from './session'

const { local, keys } = AppStorage

const REFRESH_AHEAD = 300_000
const REFRESH_LIMIT = 20_000

/** Requests that never start a token refresh and whose ordinary failures lead nowhere. */
const IgnoreRefreshActionList = [
  '/api/Token/Login',
  '/api/Token/Refresh',
  '/api/Wallet/GetWalletAmount',
  '/api/Bet/Record',
  '/api/ScheduleRecord/Search',
]

const TokenMsg: Record<number, string> = {
  [TokenVerifyResult.BLACKLIST]: '此次登录已被登出，请重新登录!',
  [TokenVerifyResult.DIFFERENT_USER]: '该账号有其他人登录，此次登录已被登出!',
  [TokenVerifyResult.CHANGE_PASSWORD]: '该账号已变更密码，请重新登录!',
  [TokenVerifyResult.FORCED_LOGOUT]: '该账号被强制登出，如有疑问请洽客服!',
}

const bearer = (token: string | null): Record<string, string> =>
  token ? { Authorization: `Bearer ${token}` } : {}

function expiry() {
  return Number(local.get<string>(keys.EXPIRES_TIME) ?? Infinity)
}

/** Whether another tab has logged in somebody else. This page must not act with that login. */
export function isOthersLogin() {
  const { isLogin, userName } = store.state.userinfo
  const stored = storedLogin().userName
  return isLogin && stored !== '' && stored !== userName
}

/** Whether the stored login is gone before its time, as when the player clears the data of the browser. */
function isLoginRemoved() {
  return store.state.userinfo.isLogin && !getAccessToken() && Date.now() <= expiry()
}

function endLogin() {
  clearLoginSession()
  store.dispatch('USER_INFO_INIT')
}

/** Reads the address, since the router knows the first page only once that has loaded. */
const isShown = (page: string) => window.location.hash.startsWith(`#${page}`)

/**
 * Ends the login and opens the page that says why. If that page is open already, a failed request of its own doesn't
 * reload it.
 */
function endLoginAt(page: string) {
  endLogin()
  if (!isShown(page.replace(/\?.*/, ''))) refreshTo(page)
  return true
}

/** Returns whether a page that says so opens. The registration and other pages for visitors are not interrupted. */
function endLapsedLogin(router: Router) {
  endLogin()
  const { meta, query } = router.currentRoute.value
  const isForPlayers = !meta.ignoreAuth && query.page !== 'speedtest'
  if (isForPlayers) refreshTo('/Timeout')
  return isForPlayers
}

let LockRefreshToken = false

async function refreshToken() {
  LockRefreshToken = true
  // read now: the names expire with the token, and the reply may come after that
  const { userName, nickName, loginType } = storedLogin()
  const lapse = expiry()
  try {
    const renewed = await getJSON<LoginToken>('/api/Token/Refresh', {}, { timeout: REFRESH_LIMIT })
    // the player may have logged out meanwhile, or somebody else may have logged in
    if (expiry() !== lapse) return
    setLoginSession(renewed, userName, nickName, loginType)
    store.dispatch('USER_INFO_INIT')
  } catch (error) {
    console.error(error)
  } finally {
    LockRefreshToken = false
  }
}

function sessionPolicy(router: Router): RequestPolicy {
  const appHeaders = {
    'X-AppBundleVersion': `${rawStorage.get('APP_VERSION')}, ${rawStorage.get('BUNDLE_VERSION') || 'NA'}`,
    'X-DeviceUUID': rawStorage.get('DEVICE_UUID'),
  }

  return (path, { errorPage }) => {
    // the page is about to reload
    if (isOthersLogin()) throw Object.assign(new FailedRequest(401), { isTold: true })
    const token = getAccessToken()
    const page = router.currentRoute.value.path
    const isListed = IgnoreRefreshActionList.some((listed) => path.startsWith(listed))
    const isLapsing = Date.now() + REFRESH_AHEAD >= expiry()
    if (token && isLapsing && !isListed && !LockRefreshToken) refreshToken()

    function failed({ status, responseText, offlineEndTime }: FailedRequest) {
      if (isShown('/Offline') || isShown('/IPRestricted')) return true
      if (status === 401 && isLoginRemoved()) return endLapsedLogin(router)

      if ((status === 401 || status === 403) && responseText) {
        // a refusal of an earlier token says nothing about the present login
        if (token !== getAccessToken()) return false
        if (responseText.includes('IP_restricted')) return endLoginAt('/IPRestricted')
        const result = Number.parseInt(responseText, 10)
        if (result === TokenVerifyResult.CHANGE_PASSWORD) forgetLogin()
        return endLoginAt(`/ErrorMsg?Msg=${encodeURIComponent(TokenMsg[result] ?? '')}`)
      }
      if (status === 503 && offlineEndTime) return endLoginAt(maintenancePage(offlineEndTime))
      // a player who has left the page is not led away from the next one
      const isHere = router.currentRoute.value.path === page
      if (status !== 500 || !isHere || isListed || !errorPage) return false
      router.push('/ErrorMsg')
      return true
    }

    return { url: apiUrl(path), headers: { ...appHeaders, ...bearer(token) }, failed }
  }
}

/** Ends a lapsed login two seconds after its expiry, so that a late refresh can still save it. */
function watchExpiry(router: Router) {
  let pending = false
  const isLapsed = () => Date.now() > expiry()
  /** Before the first page is there, nobody knows whether it needs a login. */
  const isStarting = () => !router.currentRoute.value.matched.length

  function checkTimeOut() {
    if (pending || !isLapsed() || isStarting()) return
    pending = true
    setTimeout(() => {
      pending = false
      if (isLapsed()) endLapsedLogin(router)
    }, 2000)
  }

  setInterval(checkTimeOut, 1000)
}

/** Sets up the line, the headers and the handling of failures for every request of the app. */
export function configureRest(router: Router) {
  setRequestPolicy(sessionPolicy(router))
  watchExpiry(router)
}
