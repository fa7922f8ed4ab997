import { onScopeDispose } from 'vue'
import { untilLoaded } from '../server/untilLoaded'
import { useIsHere } from '../timing/useIsHere'
import type { HubPushes } from './adapters'
import { hubManager } from './manager'

interface PageHub {
  /** Handlers of the hub's pushes by method. */
  on?: { [M in keyof HubPushes]?: (push: HubPushes[M]) => void }
  /** Joins the page's groups. Called again after every reconnect, since the server forgets them. */
  join?: () => Promise<unknown>
  leave?: () => Promise<unknown>
  /** Reloads what the page may have missed while there was no connection. */
  reconnected?: () => unknown
}

/** Connects a page with the hub until the page closes. Handlers of other pages stay. */
export function usePageHub({ on = {}, join, leave, reconnected }: PageHub) {
  const isHere = useIsHere()
  let bound: (() => void)[] = []
  let isBehind = !hubManager.isConnected

  /** Loads what was missed before the first connection, but not while the page is still loading itself. */
  async function catchUp() {
    await untilLoaded()
    if (isBehind && isHere()) reconnected?.()
  }

  // calls fail while the connection is down, but the next reconnect repeats them
  const quietly = (call?: () => Promise<unknown>) => call?.().catch(console.error)

  hubManager.addWorkOnConnected(() => {
    if (!isHere()) return
    bound = Object.entries(on).map(([method, handler]) => {
      const adapter = hubManager.adapterOf(method)
      adapter.addHandler(handler as () => void)
      return () => adapter.removeHandler(handler as () => void)
    })
    const { betReconnectHandler } = hubManager
    const enter = betReconnectHandler.addHandler(() => {
      isBehind = false
      // join first, or pushes between the two would be missed
      quietly(join)
      reconnected?.()
    })
    bound.push(() => betReconnectHandler.removeHandler(enter))
    quietly(join)
    if (isBehind && reconnected) catchUp()
  })

  onScopeDispose(() => {
    for (const unbind of bound) unbind()
    if (bound.length) quietly(leave)
  })
}
