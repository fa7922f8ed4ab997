import { nameTable } from '../values/nameTable'

export interface Store {
  get<T>(key: string): T | null
  /** `expiry` is a time in milliseconds, also as its decimal text; without one the entry never expires. */
  set(key: string, value: unknown, expiry?: number | string): void
  remove(key: string): void
}

/** Thrown where the client can't go on without what it has stored; the message is for the player. */
export class StorageRefused extends Error {
  override message = '无法储存资料，请允许浏览器储存后重试!'
}

const ENTRY = '{"value":'

/**
 * Stores a text without expiry as it is, because the launcher reads and writes such texts directly. Everything else
 * becomes an entry that keeps its type.
 */
function encode(value: unknown, expiry?: number | string) {
  if (typeof value === 'string' && !expiry && !value.startsWith(ENTRY)) return value
  return JSON.stringify({ value: value ?? null, expiry: expiry ? Number(expiry) : undefined })
}

/** An entry that can't be read counts as missing. */
function decode(text: string | null) {
  if (!text?.startsWith(ENTRY)) return text
  try {
    const { value, expiry } = JSON.parse(text)
    return expiry && Date.now() > expiry ? null : value
  } catch (error) {
    console.warn(error)
    return null
  }
}

/** Acts as an empty store when the browser denies access, as some privacy settings make it do. */
function deviceStore(open: () => Storage): Store {
  let storage: Storage | undefined
  try {
    storage = open()
  } catch (error) {
    console.warn(error)
  }

  return {
    get: (key) => decode(storage?.getItem(key) ?? null),
    set(key, value, expiry) {
      try {
        storage?.setItem(key, encode(value, expiry))
      } catch (error) {
        console.warn(`${key} could not be stored`, error)
      }
    },
    remove: (key) => storage?.removeItem(key),
  }
}

function memoryStore(): Store {
  const entries = new Map<string, unknown>()
  return {
    get: <T>(key: string) => (entries.get(key) as T) ?? null,
    set: (key, value) => void entries.set(key, value),
    remove: (key) => void entries.delete(key),
  }
}

/** All data that the client keeps on the device. */
export const AppStorage = {
  /** Survives restarts of the app. */
  local: deviceStore(() => localStorage),
  /** Survives full page loads, but not a restart of the app. */
  session: deviceStore(() => sessionStorage),
  /** Lost with every full page load. */
  temp: memoryStore(),
  keys: nameTable(
    // the login, removed together when it ends
    'ACCESS_TOKEN',
    'ISAGENT',
    'USER_NAME',
    'NICK_NAME',
    'EXPIRES_TIME',
    'LOGIN_TYPE',
    'CONTRACT_TYPE',
    'DIVIDENDRECORD_STATE',
    'DAILY_PAY_RECORD_STATE',
    'ALLOW_PAY_DIVIDEND_OUT_OF_PLATFORM',
    'LOGIN_POPUP',
    'DAILYPAY_HINT_MESSAGE',
    'EXTERNAL_GAME_NAMES',
    'LOGIN_RECORD',
    'BET_VERIFICATION',
    'BET_EVER_VERIFIED',
    'LOGIN_ENTRY_POP',
    'LOGIN_ANNOUCEMENTS',
    'READ_ANNOUNCEMENT',
    'LOGIN_MARQUEE',
    // the device
    'API_PROXY',
    'LAST_VIEWED_PAGE',
    'LAST_CHATROOMID',
    'ISPWA',
    'SKIN_COLOR',
    'MERCHANT_CODE',
    'REGISTER_LINK_CODE',
    'DEMO_LINK',
    'REMEMBER_ME',
    'UNLOGIN_ANNOUCEMENTS',
    'UNLOGIN_MARQUEE',
    'PRIZE_ANNOUNCEMENT',
    'SKIP_TRADEAGREEMENT',
    // each followed by the player's user name
    'DONTSHOW_POPUP',
    'LAST_HOME_PAGE',
    'LAST_PRIVILEGES',
    'LAST_WECHAT_BINDING',
    'COLLECTION_PREFIX',
    'COLLECTION_INIT',
    'UNANNOUNCED_PACKETS',
    'OPENED_PACKETS',
    'UNANSWERED',
    // the player's choices on the bet pages
    'BET_BETTYPE_UNIT',
    'BET_BETTYPE_FASTMONEY',
    'BET_LASTSELECTED',
    'BET_BETTYPE_LASTSELECTED',
    'BET_INPUTBETTYPE_LASTSELECTED',
    'BET_LUZHUBETTYPE_LASTSELECTED',
    'BET_MULTIBET_SELECTED_GAME',
    'BET_EASY_MODE',
    'BET_AUDIO_MUTED',
    'BET_LOTTOGAMEHISTORY',
    // one run of the app
    'SPEED_TEST_CONFIG',
    'SPEED_TEST_URL_LIST',
    'FINANCIAL_DAY_DELIMITATION',
    'DOWNLOADS_CLOSED',
    // the memory of the loaded page
    'LOTTERY_GAME_DATA',
    'MENU_GAME',
    'BLOCKCHAIN_GAME_DATA',
    'KEY_FAVICON',
    'LOGO_HOME_PAGE',
    'LOGO_SPEEDTEST_PAGE',
    'LOGO_REGISTER_PAGE',
    'LOGO_LOGIN_PAGE',
    'DEFAULT_PLAYER_IMAGEHEAD',
  ),
}

/** Plain texts in the persistent storage that the launcher, telemetry and the request headers share. */
export const rawStorage = {
  get: (key: RawKey) => AppStorage.local.get<string>(key) ?? '',
  set: (key: RawKey, value: string) => AppStorage.local.set(key, value),
}

type RawKey = 'SPEED_TEST_URL' | 'API_PROXY' | 'DEVICE_UUID' | 'APP_NAME' | 'APP_VERSION' | 'BUNDLE_VERSION'
