import { onScopeDispose, shallowReactive, watch } from 'vue'
import { type Router, useRoute, useRouter } from 'vue-router'
import { wait } from '@/core/timing/wait'
import { $dialog } from '../dialogs'

/** Set while a page goes back by itself, which, unlike the phone's button, doesn't close an open message. */
let isOwnStep = false

/**
 * Returns the action of a page's back button: one step back, or to the home page if there is no history. With `home`
 * it always leads there.
 */
export function useBack(home?: () => string | undefined) {
  const route = useRoute()
  const router = useRouter()

  return () => {
    const before = window.history.state?.back
    const goal = home?.()
    // if that is the previous page, going back restores its state
    if (goal && goal !== before) router.replace(goal)
    // a page restored at the start has no history, while visitors always come from the line test or the login
    else if (before || route.meta.ignoreAuth) {
      isOwnStep = true
      router.back()
    } else router.replace('/')
  }
}

/** Everything that covers the page, the topmost last. */
const covers = shallowReactive<{ close(): void }[]>([])

/** Makes the phone's back button close a cover of the page instead of leaving the page. */
export function usePhoneBack(close: () => void, isOpen = () => true) {
  const cover = { close }

  function uncover() {
    const at = covers.indexOf(cover)
    if (at >= 0) covers.splice(at, 1)
  }
  watch(isOpen, (isOpen) => (isOpen ? covers.push(cover) : uncover()), { immediate: true, flush: 'sync' })
  onScopeDispose(uncover)
}

/**
 * Adds a history entry below the present one, so that the next step back stays within the document. A spare one shows
 * the same page and is skipped.
 */
export function addEntryBelow(isSpare = false) {
  const { state } = window.history
  if (!state) return
  window.history.replaceState({ ...state, position: state.position - 1, isSpare }, '')
  window.history.pushState({ ...state, isSpare: false, hasEntryBelow: true }, '')
}

/** Cancels a step back while something covers the page, and closes that instead: dialogs first, then covers. */
export function closeCoversFirst({ options: { history }, currentRoute, beforeEach }: Router) {
  /** Where a step back in the history is leading. */
  let backTo: string | undefined
  history.listen((to, _from, { delta }) => {
    backTo = delta < 0 ? to : undefined
  })

  // only steps within the document can be cancelled
  watch([() => covers.length > 0 || $dialog.isAnyOpen(), currentRoute], ([isCovered]) => {
    const { back, hasEntryBelow } = window.history.state ?? {}
    if (isCovered && !back && !hasEntryBelow) addEntryBelow(true)
  })

  async function closeTopmost() {
    const { location, state } = history
    // closing may navigate, so the router must have restored the history first
    while (history.location === location && history.state === state) await wait(0)
    if (!$dialog.dismissTop()) covers[covers.length - 1]?.close()
  }

  beforeEach(({ fullPath }) => {
    const isStepBack = fullPath === backTo
    backTo = undefined
    if (!isStepBack) return true
    const isCovered = covers.length > 0 || (!isOwnStep && $dialog.isAnyOpen())
    isOwnStep = false
    if (isCovered) closeTopmost()
    else if (window.history.state?.isSpare) window.history.back()
    return !isCovered
  })
}
