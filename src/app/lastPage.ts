import type { RouteLocationNormalized } from 'vue-router'
import { pageUrl } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { setApiProxy } from '@/core/server/line'
import { getAccessToken } from '@/core/server/session'

const { local, keys } = AppStorage

const HOUR = 3_600_000

/** Pages that make no sense to come back to. */
const excluded = [
  '/DepositQrcode',
  '/IFrame',
  '/WeChatLogin',
  '/CheckWeChatUserInfo',
  '/WeChatRegister',
  '/PCQrCodeLogin',
  '/Timeout',
  '/Offline',
  '/LinkFailure',
  '/ErrorMsg',
  '/IPRestricted',
  '/ChatAnonymity',
  '/Login',
  '/Register',
  '/BindingWeChatResult',
  '/Redirect',
]

/** The first page, also as the icon on the home screen opens it. */
const isStart = (path: string) => path === '/' || path === '/?pwa'

let restoreChatRoom = false
let firstNavigation = false
let noUpdateSeen = false
let firstLine: string | undefined

/** A logged-in player enters on the first line that answers, once the launcher has no update to offer. */
function enterApp() {
  if (!noUpdateSeen || !firstLine || !getAccessToken()) return
  setApiProxy(firstLine)
  // the way back would only lead through the start and in here again
  window.location.replace(pageUrl('/'))
}

/** Brings a player who comes back within the hour to the page that was open last. */
export const lastPageTracker = {
  enableRedirectChatRoom(on: boolean) {
    restoreChatRoom = on
  },

  isFirstRedirect(on: boolean) {
    firstNavigation = on
  },

  recordLastURL({ path, fullPath }: Pick<RouteLocationNormalized, 'path' | 'fullPath'>) {
    if (excluded.some((entry) => path === entry || path.startsWith(`${entry}/`))) return
    local.set(keys.LAST_VIEWED_PAGE, fullPath, Date.now() + HOUR)
  },

  /** The page to go to in place of the first one; a link that names a page of its own is followed. */
  redirectLastURL(target: Pick<RouteLocationNormalized, 'fullPath'>) {
    if (!firstNavigation) return undefined
    firstNavigation = false
    const page = local.get<string>(keys.LAST_VIEWED_PAGE)
    if (!page) return undefined
    if (!getAccessToken()) {
      local.remove(keys.LAST_VIEWED_PAGE)
      local.remove(keys.LAST_CHATROOMID)
      return undefined
    }
    if (!isStart(target.fullPath) || isStart(page)) return undefined
    const room = local.get<string | number>(keys.LAST_CHATROOMID)
    const toRoom = restoreChatRoom && page.includes('Chat') && room !== null
    // the address of an earlier start may name a room that was closed since
    return toRoom ? `/Chat?chatRoomId=${encodeURIComponent(room)}` : page.replace(/\?chatRoomId=.*/, '')
  },

  registerNoNeedUpdateEvent() {
    window.addEventListener('CodePushNoNeedToUpdate', () => {
      noUpdateSeen = true
      enterApp()
    })
  },

  speedTestFinished(line: string) {
    firstLine ??= line
    enterApp()
  },
}
