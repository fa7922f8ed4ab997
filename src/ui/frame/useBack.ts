import { onScopeDispose, watch } from 'vue'
import { type Router, useRoute, useRouter } from 'vue-router'
import { wait } from '@/core/timing/wait'
import { $dialog } from '../dialogs'

/** Whether the page itself steps back: unlike the phone's button, it may leave with a message still open. */
let isOwnStep = false

/**
 * What a back button does: one step back, or home from a page that has none before it. With a `home` of its own the
 * page always leads there, and the phone's button from there on to what was before.
 */
export function useBack(home?: () => string | undefined) {
  const route = useRoute()
  const router = useRouter()

  return () => {
    const before = window.history.state?.back
    const goal = home?.()
    // who came from there finds it as he left it
    if (goal && goal !== before) router.replace(goal)
    // a page that was restored at the start has none before it; visitors come from the line test or the login
    else if (before || route.meta.ignoreAuth) {
      isOwnStep = true
      router.back()
    } else router.replace('/')
  }
}

/** What covers the page by now, the topmost last. */
const covers: { close(): void }[] = []

/** Lets the phone's own back button close what covers the page, the topmost first, in place of leaving the page. */
export function usePhoneBack(close: () => void, isOpen = () => true) {
  const cover = { close }

  function uncover() {
    const at = covers.indexOf(cover)
    if (at >= 0) covers.splice(at, 1)
  }
  watch(isOpen, (isOpen) => (isOpen ? covers.push(cover) : uncover()), { immediate: true, flush: 'sync' })
  onScopeDispose(uncover)
}

/** Refuses a step back of the router as long as something is open, and closes that instead: dialogs first. */
export function closeCoversFirst({ options: { history }, beforeEach }: Router) {
  let isBack = false
  history.listen((_to, _from, { delta }) => {
    isBack = delta < 0
  })

  async function closeTopmost(refused: string) {
    // closing may lead on to another page, so the history has to be in order again
    while (history.location === refused) await wait(0)
    if (!$dialog.dismissTop()) covers[covers.length - 1]?.close()
  }

  beforeEach(({ fullPath }) => {
    // only steps in the history change the address before they are allowed
    if (!isBack || history.location !== fullPath) return true
    const isCovered = covers.length > 0 || (!isOwnStep && $dialog.isAnyOpen())
    isOwnStep = false
    if (isCovered) closeTopmost(fullPath)
    return !isCovered
  })
}
