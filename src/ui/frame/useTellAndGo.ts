import { type RouteLocationRaw, useRouter } from 'vue-router'
import { $dialog } from '../dialogs'

/**
 * Tells something and, once it is read, leads to the page where the player goes on: where he binds the card that is
 * missing, or sees the one he has bound. He may have left for elsewhere in the meantime.
 */
export function useTellAndGo() {
  const router = useRouter()
  return async (text: string, to: RouteLocationRaw) => {
    const page = router.currentRoute.value.path
    await $dialog.warning(text)
    if (router.currentRoute.value.path === page) await router.push(to)
  }
}
