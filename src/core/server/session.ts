import { LoginType } from '../constants'
import { nativeShell } from '../device/nativeShell'
import { AppStorage, StorageRefused } from '../device/storage'

const { local, temp, keys } = AppStorage

export interface LoginToken {
  access_token: string
  /** Seconds from now. */
  expires_in: number
  isAgent: boolean
}

const loginBound = [
  keys.ACCESS_TOKEN,
  keys.ISAGENT,
  keys.USER_NAME,
  keys.NICK_NAME,
  keys.EXPIRES_TIME,
  keys.LOGIN_TYPE,
  keys.DIVIDENDRECORD_STATE,
  keys.DAILY_PAY_RECORD_STATE,
  keys.ALLOW_PAY_DIVIDEND_OUT_OF_PLATFORM,
  keys.LOGIN_POPUP,
  keys.DAILYPAY_HINT_MESSAGE,
  keys.EXTERNAL_GAME_NAMES,
  keys.LOGIN_RECORD,
  keys.BET_VERIFICATION,
  keys.BET_EVER_VERIFIED,
  keys.LOGIN_ENTRY_POP,
  keys.LOGIN_ANNOUCEMENTS,
  keys.READ_ANNOUNCEMENT,
  keys.LOGIN_MARQUEE,
]

export function getAccessToken() {
  return local.get<string>(keys.ACCESS_TOKEN)
}

/** The login that the device has stored. */
export function storedLogin() {
  if (!getAccessToken()) {
    return { isLogin: false, isAgent: false, userName: '', nickName: '', loginType: LoginType.NO_LOGIN }
  }
  const nickName = local.get(keys.NICK_NAME)
  return {
    isLogin: true,
    isAgent: local.get<boolean>(keys.ISAGENT) ?? false,
    userName: local.get<string>(keys.USER_NAME) ?? '',
    nickName: typeof nickName === 'string' ? nickName : '',
    loginType: local.get<LoginType>(keys.LOGIN_TYPE) ?? LoginType.NO_LOGIN,
  }
}

/** Fails for a login that wouldn't last, as the app would send the player back to the login page again and again. */
export function setLoginSession(token: LoginToken, userName: string, nickName: string, loginType: LoginType) {
  if (!token.access_token || !(token.expires_in > 0)) throw new Error('the reply holds no login')
  const expiry = Date.now() + token.expires_in * 1000
  local.set(keys.ISAGENT, token.isAgent, expiry)
  local.set(keys.USER_NAME, userName, expiry)
  local.set(keys.NICK_NAME, nickName, expiry)
  local.set(keys.EXPIRES_TIME, String(expiry))
  local.set(keys.LOGIN_TYPE, loginType)
  local.set(keys.BET_EVER_VERIFIED, false)
  // last, because it is the longest: where it fits, the others did
  local.set(keys.ACCESS_TOKEN, token.access_token, expiry)
  if (!getAccessToken()) throw new StorageRefused()
}

export function clearLoginSession() {
  for (const key of loginBound) local.remove(key)
  temp.remove(keys.CONTRACT_TYPE)
}

/** Where a phone shell keeps the name and password for the next login, if the player wants it. */
export const KEPT_LOGIN = 'login'

/** Forgets the login that is kept, as after a change of its password. */
export const forgetLogin = () => nativeShell().protectedStorage?.remove(KEPT_LOGIN).catch(console.error)
