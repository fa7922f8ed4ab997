import { type RouteLocationRaw, useRouter } from 'vue-router'
import { useIsHere } from '@/core/timing/useIsHere'
import { $dialog } from '../dialogs'
import type { Tell } from '../forms/tellerOf'
import { useBack } from './useBack'

/**
 * Shows a message and, once it is closed, opens the page where the player continues, such as the one to bind a bank
 * card. Goes back if that is the previous page, and nowhere if the player has left in the meantime.
 */
export function useTellAndGo() {
  const router = useRouter()
  const back = useBack()
  const isHere = useIsHere()
  return async (text: string, to: RouteLocationRaw, tell: Tell = $dialog.warning) => {
    await tell(text)
    if (!isHere()) return
    if (window.history.state?.back === router.resolve(to).fullPath) back()
    else await router.push(to)
  }
}

/**
 * Does the same for a page that is of no use without something that is set up elsewhere, such as a bank card. A player
 * who comes back without it goes on to the page before, because the two pages would send him to each other forever.
 */
export function useRequirement() {
  const router = useRouter()
  const back = useBack()
  const tellAndGo = useTellAndGo()
  return (text: string, to: RouteLocationRaw) =>
    window.history.state?.forward === router.resolve(to).fullPath ? back() : tellAndGo(text, to)
}
