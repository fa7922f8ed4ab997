import { onScopeDispose } from 'vue'
import { type RouteLocationRaw, useRouter } from 'vue-router'
import { $dialog } from '../dialogs'
import type { Tell } from '../forms/tellerOf'

/**
 * Shows a message and, once it is closed, opens the page where the player continues, such as the one to bind a bank
 * card. Does not navigate if he has left the page in the meantime.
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
