import {
  createRouter,
  createWebHashHistory,
  isNavigationFailure,
  NavigationFailureType,
  type RouteLocationNormalized,
  type RouterScrollBehavior,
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
import { needsFullLoad } from '@/ui/loadPart'
import { shieldContent } from '@/ui/shieldContent'
import { lastPageTracker } from './lastPage'
import { routes } from './routes'

/** Checks the stored login, and redirects visitors from pages that need one. */
function guard(to: RouteLocationNormalized, from: RouteLocationNormalized) {
  if (to.name === 'Login') AppStorage.local.remove(AppStorage.keys.ACCESS_TOKEN)
  if (to.meta.ignoreAuth || getAccessToken()) return true
  if (DeviceInfo.isWeChat) return '/WeChatLogin'
  if (to.name === 'Home' && to.fullPath.endsWith('pwa')) return '/Login'
  // a visitor has no login that could have lapsed
  if (to.name === 'Home' && (to.fullPath === from.fullPath || from.meta.ignoreAuth))
    return refreshTo('/speedtest')
  // a step back from there, over more pages of a login that has ended, leads out
  if (from.path === '/Timeout') window.history.back()
  return { path: '/Timeout', replace: true }
}

/** Returns the scroll position of the previous page once enough of its content has loaded. */
async function whenLoaded(place: { top: number }) {
  const isHere = onThisPage()
  const page = document.documentElement
  const isShort = () => page.scrollHeight < place.top + page.clientHeight
  for (let tries = 0; tries < 40 && isHere() && isShort(); tries++) await wait(50)
  return isHere() && place
}

/** Says where to scroll to after a navigation. */
const scrollBehavior: RouterScrollBehavior = (_to, from, saved) => {
  if (saved) return whenLoaded(saved)
  // scrolling the first page to its top would only cause another layout
  return from !== START_LOCATION && { top: 0 }
}

export function createAppRouter() {
  /** A step back to the first page must not lead to the page viewed last, which is the one that it has left. */
  const isStart = !window.history.state
  const history = createWebHashHistory()
  const router = createRouter({
    history,
    routes,
    linkActiveClass: 'active',
    scrollBehavior,
  })
  // a step back must not end the login that has begun since
  const endsLogin = ['/Login', '/Timeout'].includes(history.location) && getAccessToken()
  // who has left the restricted region reloads this page, which has no other way on
  const isRestricted = history.location === '/IPRestricted'
  if (!isStart && (endsLogin || isRestricted)) history.replace('/')
  lastPageTracker.enableRedirectChatRoom(true)
  lastPageTracker.isFirstRedirect(isStart)
  closeCoversFirst(router)
  /** The page that was asked for last. */
  let newest: RouteLocationNormalized | undefined
  router.beforeEach((to, from) => {
    newest = to
    isPageComing.value = to.path !== from.path
  })
  router.beforeEach((to) => {
    const lastPage = lastPageTracker.redirectLastURL(to)
    // a step back from the restored page leads to the first one
    if (lastPage) history.push(to.fullPath)
    return lastPage
  })
  router.beforeEach(guard)
  // loads all files of the page in parallel
  router.beforeEach(({ path }) => {
    window.askForPage?.(path).catch(console.warn)
  })
  router.afterEach((to, from, failure) => {
    // a tap on the link of the present page passes no guard
    if (isNavigationFailure(failure, NavigationFailureType.duplicated)) newest = to
    // when cancelled, a newer navigation is in progress
    if (!isNavigationFailure(failure, NavigationFailureType.cancelled)) isPageComing.value = false
    if (failure) return
    lastPageTracker.recordLastURL(to)
    if (to.path === from.path) return
    $dialog.leavePage()
    releasePage()
    // people double-tap links, and the second tap is not meant for the new page; a link has led to the first one, too,
    // if there is a referrer
    if (from !== START_LOCATION || document.referrer) shieldContent()
  })
  // a page's files failed to load
  router.onError(async (error, to, from) => {
    console.error(error)
    // main.html shows this error; the page must not be restored at the next start, or it would fail again
    if (from === START_LOCATION) return AppStorage.local.remove(AppStorage.keys.LAST_VIEWED_PAGE)
    const isFullLoadNeeded = await needsFullLoad(error)
    if (to !== newest) return
    isPageComing.value = false
    if (!isFullLoadNeeded) return void $dialog.warning('载入失败')
    // the way back leads to the page that still shows
    history.push(to.fullPath)
    window.location.reload()
  })
  return router
}
