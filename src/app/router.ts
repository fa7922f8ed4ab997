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
import { shieldContent } from '@/ui/shieldContent'
import { lastPageTracker } from './lastPage'
import { routes } from './routes'

/** Checks the stored login, and redirects visitors from pages that need one. */
function guard(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  if (to.name === 'Login') AppStorage.local.remove(AppStorage.keys.ACCESS_TOKEN)

  const lastPage = lastPageTracker.redirectLastURL(to)
  if (lastPage) {
    // adds a history entry, so that going back from the restored page leads to the first page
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

/** Returns the scroll position of the previous page once enough of its content has loaded. */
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
    // scrolling the first page to its top would only cause another layout
    scrollBehavior: (_to, from, saved) => (saved ? whenLoaded(saved) : from !== START_LOCATION && { top: 0 }),
  })
  lastPageTracker.enableRedirectChatRoom(true)
  lastPageTracker.isFirstRedirect(true)
  closeCoversFirst(router)
  router.beforeEach((to, from) => {
    isPageComing.value = to.path !== from.path
  })
  router.beforeEach(guard)
  // loads all files of the page in parallel
  router.beforeEach(({ path }) => {
    window.askForPage?.(path).catch(console.warn)
  })
  router.afterEach((to, from, failure) => {
    // when cancelled, a newer navigation is in progress
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) isPageComing.value = false
    if (failure) return
    lastPageTracker.recordLastURL(to)
    if (to.path === from.path) return
    $dialog.leavePage()
    releasePage()
    // people double-tap links, and the second tap is not meant for the new page
    if (from !== START_LOCATION) shieldContent()
  })
  // a page's files failed to load
  router.onError(async (error, to, from) => {
    console.error(error)
    isPageComing.value = false
    // main.html shows this error; the page must not be restored at the next start, or it would fail again
    if (from === START_LOCATION) AppStorage.local.remove(AppStorage.keys.LAST_VIEWED_PAGE)
    else if (await isReplaced()) refreshTo(to.fullPath)
    else $dialog.warning('载入失败')
  })
  return router
}
