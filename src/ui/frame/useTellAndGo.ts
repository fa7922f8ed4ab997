import { onScopeDispose } from 'vue'
import { type RouteLocationRaw, useRouter } from 'vue-router'
import { $dialog } from '../dialogs'
import type { Tell } from '../forms/tellerOf'

/**
 * Tells something and, once it is read, leads to the page where the player goes on: where he binds the card that is
 * missing, or sees the one he has bound. Who has left for elsewhere, also before there was something to tell, stays there.
 */
export function useTellAndGo() {
  const router = useRouter()
  let isGone = false
  onScopeDispose(() => {
    isGone = true
  }, true)
  return async (text: string, to: RouteLocationRaw, tell: Tell = $dialog.warning) => {
    const page = router.currentRoute.value.path
    await tell(text)
    if (!isGone && router.currentRoute.value.path === page) await router.push(to)
  }
}
