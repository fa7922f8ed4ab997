import type { HubConnection } from '@microsoft/signalr'
import type { SpeedTestConfig, SpeedTestLine } from '../store/userinfo'
import { clientMethods, serverMethods } from './methods'

/** The payload of each method that the hub calls on the client. Features add their own methods here. */
export interface HubPushes {
  ToastNotification: { msg: string; lionKing: string }
  UserInfoPrivileges: unknown
  WebSiteURLConfig: SpeedTestConfig | null
  WebSiteURLList: SpeedTestLine[] | null
}

/** The methods that the client calls on the hub. Features add those that they call. */
export interface HubCalls {
  UpdateConnectionActiveTime(): unknown
}

type Push<Method> = Method extends keyof HubPushes ? HubPushes[Method] : unknown

/** Calls every handler, even if one of them throws or rejects, which is only logged. */
export function runAll<A extends unknown[]>(handlers: ((...args: A) => unknown)[], ...args: A) {
  const call = async (handler: (...args: A) => unknown) => handler(...args)
  for (const handler of [...handlers]) call(handler).catch(console.error)
}

class HandlerList<A extends unknown[]> {
  handlers: ((...args: A) => unknown)[] = []

  addHandler<H extends (...args: A) => unknown>(handler: H) {
    this.handlers.push(handler)
    return handler
  }

  removeHandler(handler: (...args: A) => unknown) {
    const at = this.handlers.indexOf(handler)
    if (at >= 0) this.handlers.splice(at, 1)
  }

  clearHandler() {
    this.handlers = []
  }
}

/** The handlers of one method that the hub calls on the client. */
export class HubEventAdapter<P = unknown> extends HandlerList<[payload: P]> {
  constructor(connection: HubConnection, method: string) {
    super()
    connection.on(method, (payload: P) => runAll(this.handlers, payload))
  }
}

/** Work to repeat after every reconnect, because the server forgets which groups the client had joined. */
export class ReconnectHandlerList extends HandlerList<[previous: boolean, connected: boolean]> {
  handle = (previous: boolean, connected: boolean) => {
    if (connected) runAll(this.handlers, previous, connected)
  }
}

type Methods = Record<string, Record<string, string>>

/** Keeps methods from being called that no feature has declared. */
type Call<Method> = Method extends keyof HubCalls
  ? (...args: Parameters<HubCalls[Method]>) => Promise<ReturnType<HubCalls[Method]>>
  : never

type Calls<G> = { [M in keyof G]: Call<G[M]> }
export type ServerProxies = { [G in keyof typeof serverMethods]: Calls<(typeof serverMethods)[G]> }

type Adapters<G> = { [M in keyof G]: HubEventAdapter<Push<G[M]>> }
export type ClientGroups = {
  [G in keyof typeof clientMethods]: Adapters<(typeof clientMethods)[G]> & { clearAllHandlers(): void }
}

function mapMembers<T>(methods: Methods, make: (method: string) => T) {
  return Object.entries(methods).map(([group, members]) => {
    const made = Object.entries(members).map(([member, method]) => [member, make(method)] as const)
    return [group, Object.fromEntries(made)] as const
  })
}

/** A call fails while there is no connection. */
export function serverProxies(connection: () => HubConnection | undefined) {
  const proxies = mapMembers(serverMethods, (method) => async (...args: unknown[]) => {
    const hub = connection()
    if (!hub) throw new Error(`${method} was called before the first connection`)
    return hub.invoke(method, ...args)
  })
  return Object.fromEntries(proxies) as ServerProxies
}

/** Returns the adapter of a method, also of one that is missing in `clientMethods`. */
export function clientAdapters(connection: HubConnection) {
  const adapters = new Map<string, HubEventAdapter<never>>()
  return (method: string) => {
    const adapter = adapters.get(method) ?? new HubEventAdapter<never>(connection, method)
    adapters.set(method, adapter)
    return adapter
  }
}

export function clientGroups(adapterOf: ReturnType<typeof clientAdapters>) {
  const groups = mapMembers(clientMethods, adapterOf)
  const withClear = groups.map(([group, adapters]) => {
    const clearAllHandlers = () => {
      for (const adapter of Object.values(adapters)) adapter.clearHandler()
    }
    return [group, { ...adapters, clearAllHandlers }] as const
  })
  return Object.fromEntries(withClear) as unknown as ClientGroups
}
