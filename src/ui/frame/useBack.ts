import { onScopeDispose, shallowReactive, watch } from 'vue'
import { type Router, useRoute, useRouter } from 'vue-router'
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
    // a page that a link has opened has no history, while visitors always come from the line test or the login
    else if (before || route.meta.ignoreAuth) {
      isOwnStep = true
      // passes over the pages that a frame has opened, but can't leave the client
      if (before && 'navigation' in window) window.navigation.back()
      else router.back()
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

const isCovered = () => covers.length > 0 || $dialog.isAnyOpen()

function closeTopmost() {
  if (!$dialog.dismissTop()) covers[covers.length - 1]?.close()
}

/** The key of the history entry that is so many steps away, in browsers that tell it. */
function keyOfEntry(steps: number) {
  const { navigation } = window as Partial<Window>
  const here = navigation?.currentEntry
  return here && navigation.entries()[here.index + steps]?.key
}

/**
 * Lets the phone's back button close what covers the page before it leaves it: dialogs first, then covers. The browser
 * has taken the step by then, so it is undone, and the router never hears of it.
 *
 * Only steps within a document can be undone. So while something covers its first page, a spare entry lies below that
 * page, which steps out of the document pass over.
 */
export function closeCoversFirst({ options: { history }, currentRoute, afterEach }: Router) {
  /** How many entries the history still is away from the page that shows, while a step is undone. */
  let away = 0
  /** The key of that page's entry, which older browsers don't tell. */
  let goal: string | null | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  /**
   * Tries again after a while, as a second step back may cancel this one. If this one was only late, both count: the
   * way to a key may be asked for twice, while steps would add up and lead too far.
   */
  function undo(pause = goal ? 50 : 500) {
    clearTimeout(timer)
    if (!away) return
    if (goal) window.navigation.traverseTo(goal)
    else history.go(-away)
    timer = setTimeout(undo, pause, pause * 2)
  }
  afterEach(() => {
    away = 0
  })

  function passSpareEntry(page: string) {
    // there may be nothing below it, and a step forward from outside leads to it, so it becomes the page that shows
    history.replace(page, { isSpare: false })
    history.go(-1)
  }

  const { listen } = history
  history.listen = (navigate) =>
    listen((to, from, step) => {
      const isButton = step.delta < 0 && !isOwnStep
      isOwnStep = false
      if (away) {
        away += step.delta
        if (!away) closeTopmost()
      } else if (isButton && isCovered()) {
        away = step.delta
        goal = keyOfEntry(-away)
        undo()
      } else if (history.state.isSpare) passSpareEntry(from)
      else navigate(to, from, step)
    })

  watch([isCovered, currentRoute], ([isCovered]) => {
    const { state } = window.history
    if (!isCovered || !state || state.back || state.hasSpareBelow) return
    window.history.replaceState({ ...state, position: state.position - 1, isSpare: true }, '')
    window.history.pushState({ ...state, hasSpareBelow: true }, '')
  })

  // another document has taken the place of the page above, such as the first page that of the login
  if (history.state.isSpare) passSpareEntry(history.location)
}
