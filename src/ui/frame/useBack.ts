import { onScopeDispose, watch } from 'vue'
import { useRoute, useRouter } from 'vue-router'
import { $dialog } from '../dialogs'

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
    else if (before || route.meta.ignoreAuth) router.back()
    else router.replace('/')
  }
}

/** What covers the page by now, the topmost last. */
const covers: object[] = []

/** Lets the phone's own back button close what covers the page, the topmost first, in place of leaving the page. */
export function usePhoneBack(close: () => void, isOpen = () => true) {
  const { options, beforeEach } = useRouter()
  const cover = {}

  function uncover() {
    const at = covers.indexOf(cover)
    if (at >= 0) covers.splice(at, 1)
  }
  watch(isOpen, (isOpen) => (isOpen ? covers.push(cover) : uncover()), { immediate: true, flush: 'sync' })

  const stop = beforeEach((to) => {
    // only the steps of that button change the address before they are allowed
    if (covers[covers.length - 1] !== cover || options.history.location !== to.fullPath) return true
    $dialog.leavePage()
    close()
    return false
  })
  onScopeDispose(() => {
    uncover()
    stop()
  })
}
