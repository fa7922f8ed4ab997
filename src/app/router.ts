import {
  createRouter,
  createWebHashHistory,
  isNavigationFailure,
  NavigationFailureType,
  type RouteLocationNormalized,
  START_LOCATION,
} from 'vue-router'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { refreshTo } from '@/core/device/fullLoad'
import { AppStorage } from '@/core/device/storage'
import { getAccessToken } from '@/core/server/session'
import { wait } from '@/core/timing/wait'
import { $dialog } from '@/ui/dialogs'
import { closeCoversFirst } from '@/ui/frame/useBack'
import { isPageComing, onThisPage, releasePage } from '@/ui/loading'
import { isReplaced } from '@/ui/loadPart'
import { lastPageTracker } from './lastPage'
import { routes } from './routes'

/** Decides from the stored login alone whether a page opens and where a visitor goes instead. */
function guard(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  if (to.name === 'Login') AppStorage.local.remove(AppStorage.keys.ACCESS_TOKEN)

  const lastPage = lastPageTracker.redirectLastURL(to)
  if (lastPage) {
    // the phone's own way back from it leads to the first page, which the router must know to stand before it
    const { state } = window.history
    if (state) window.history.replaceState({ ...state, position: state.position - 1 }, '')
    window.history.pushState(state, '')
    return lastPage
  }

  if (to.meta.ignoreAuth || getAccessToken()) return true
  if (DeviceInfo.isWeChat) return '/WeChatLogin'
  if (to.name === 'Home' && to.fullPath.endsWith('pwa')) return '/Login'
  if (to.name === 'Home' && to.fullPath === from.fullPath) {
    refreshTo('/speedtest')
    return false
  }
  return '/Timeout'
}

/** Where the player was on the page that he comes back to, once it reaches that far again. */
async function whenLoaded(place: { top: number }) {
  const isHere = onThisPage()
  const page = document.documentElement
  const isShort = () => page.scrollHeight < place.top + page.clientHeight
  for (let tries = 0; tries < 40 && isHere() && isShort(); tries++) await wait(50)
  return isHere() && place
}

export function createAppRouter() {
  const router = createRouter({
    history: createWebHashHistory(),
    routes,
    linkActiveClass: 'active',
    // the first page is at its top, and scrolling would lay it out once more
    scrollBehavior: (_to, from, saved) => (saved ? whenLoaded(saved) : from !== START_LOCATION && { top: 0 }),
  })
  lastPageTracker.enableRedirectChatRoom(true)
  lastPageTracker.isFirstRedirect(true)
  closeCoversFirst(router)
  router.beforeEach((to, from) => {
    isPageComing.value = to.path !== from.path
  })
  router.beforeEach(guard)
  // the files of a page that may open, all at once
  router.beforeEach(({ path }) => {
    window.askForPage?.(path).catch(console.warn)
  })
  router.afterEach((to, from, failure) => {
    // a newer choice took its place, and is itself on its way
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) isPageComing.value = false
    if (failure) return
    lastPageTracker.recordLastURL(to)
    if (to.path === from.path) return
    $dialog.leavePage()
    releasePage()
  })
  // the files of a page are loaded when it is first entered
  router.onError(async (error, to, from) => {
    console.error(error)
    isPageComing.value = false
    // without a first page the start itself tells it, and a page that can't be restored must not hold up the next one
    if (from === START_LOCATION) AppStorage.local.remove(AppStorage.keys.LAST_VIEWED_PAGE)
    else if (await isReplaced()) refreshTo(to.fullPath)
    else $dialog.warning('载入失败')
  })
  return router
}
