import { onScopeDispose } from 'vue'
import { isLoading } from '../server/request'
import { wait } from '../timing/wait'
import type { HubPushes } from './adapters'
import { hubManager } from './manager'

interface PageHub {
  /** What the page does with the hub's pushes, by method. */
  on?: { [M in keyof HubPushes]?: (push: HubPushes[M]) => void }
  /** Enters the page's groups; also after every break, since the server forgets them. */
  join?: () => Promise<unknown>
  leave?: () => Promise<unknown>
  /** Reloads what may have been missed while the connection was down, also before the first one. */
  reconnected?: () => unknown
}

/** Milliseconds between checks whether the page has finished loading. */
const LOOK = 1000
/** Milliseconds after which missed events are loaded even if it hasn't. */
const SETTLED = 8000

/** Binds a page to the hub from the first connection on until the page closes; it takes away only its own. */
export function usePageHub({ on = {}, join, leave, reconnected }: PageHub) {
  let bound: (() => void)[] = []
  let closed = false
  let isBehind = !hubManager.isConnected
  const openedAt = Date.now()

  /** Loads what was missed before the first connection, but not while the page is still loading itself. */
  async function catchUp() {
    do await wait(LOOK)
    while (isLoading() && Date.now() < openedAt + SETTLED)
    if (isBehind && !closed) reconnected?.()
  }

  // a call fails while the connection is down; the next reconnect makes up for it
  const quietly = (call?: () => Promise<unknown>) => call?.().catch(console.error)

  hubManager.addWorkOnConnected(() => {
    if (closed) return
    bound = Object.entries(on).map(([method, handler]) => {
      const adapter = hubManager.adapterOf(method)
      adapter.addHandler(handler as () => void)
      return () => adapter.removeHandler(handler as () => void)
    })
    const { betReconnectHandler } = hubManager
    const enter = betReconnectHandler.addHandler(() => {
      isBehind = false
      // in this order, or a push in between would be missed
      quietly(join)
      reconnected?.()
    })
    bound.push(() => betReconnectHandler.removeHandler(enter))
    quietly(join)
    if (isBehind && reconnected) catchUp()
  })

  onScopeDispose(() => {
    closed = true
    for (const unbind of bound) unbind()
    if (bound.length) quietly(leave)
  })
}
