import type { RouteLocationNormalized } from 'vue-router'
import { pageUrl } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { setApiProxy } from '@/core/server/line'
import { getAccessToken } from '@/core/server/session'

const { local, keys } = AppStorage

const HOUR = 3_600_000

/** Pages that are not restored at the next start. */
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

/** Whether this is the first page; the icon on the home screen opens it with "?pwa". */
const isStart = (path: string) => path === '/' || path === '/?pwa'

let restoreChatRoom = false
let firstNavigation = false
let noUpdateSeen = false
let firstLine: string | undefined

/** Opens the app for logged-in players once a line has answered and there is no update. */
function enterApp() {
  if (!noUpdateSeen || !firstLine || !getAccessToken()) return
  setApiProxy(firstLine)
  // `replace`, because going back would only run the start again
  window.location.replace(pageUrl('/'))
}

/** Restores the last page if the player returns within an hour. */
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

  /** The page to open instead of the first one; undefined if the address names another page. */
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
    return toRoom ? `/Chat?chatRoomId=${encodeURIComponent(room)}` : page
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
