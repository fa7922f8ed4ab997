import type { HubConnection } from '@microsoft/signalr'
import { apiUrl } from '../server/line'
import { getAccessToken } from '../server/session'
import { wait } from '../timing/wait'
import {
  type ClientGroups,
  clientAdapters,
  clientGroups,
  ReconnectHandlerList,
  runAll,
  type ServerProxies,
  serverProxies,
} from './adapters'

interface HubOptions {
  loginId?: string
  roomId?: string
}

type StateHandler = (previous: boolean, connected: boolean) => unknown

const HEARTBEAT = 300_000

const log = (text: string) => console.info(`[${new Date()}] ${text}`)

/** 1 to 5 whole seconds, so that the phones do not all reconnect at the same moment. */
const randomPause = () => 1000 * (1 + Math.floor(Math.random() * 5))

/** The adapters and the reconnect list exist only after the first connection, for which `addWorkOnConnected` waits. */
export interface HubManager extends ServerProxies, ClientGroups {
  adapterOf: ReturnType<typeof clientAdapters>
  betReconnectHandler: ReconnectHandlerList
}

/** The one real-time connection of the client. */
// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: the constructor and `init` add these members
export class HubManager {
  isInitialized = false
  isConnected = false
  isStoped = false
  connectionChangedHandlers: StateHandler[] = []
  initCallbacks: (() => void)[] = []

  private connection?: HubConnection
  private waiting: (() => void)[] = []
  private longPolling = false
  private heartbeat?: number
  /** Counts the starts, so that an older one stops trying when a newer one begins. */
  private newest = 0

  constructor() {
    const proxies = serverProxies(() => this.connection)
    Object.assign(this, proxies)
  }

  /** Connects after `pause` milliseconds, unless another start has come in between. */
  async init(options: HubOptions = {}, pause = 0) {
    const attempt = ++this.newest
    if (pause) await wait(pause)
    const connection = await this.start(options, attempt)
    if (!connection) return
    this.connection = connection
    this.isConnected = false
    this.isStoped = false
    this.connectionChangedHandlers = []
    this.adapterOf = clientAdapters(connection)
    Object.assign(this, clientGroups(this.adapterOf))
    this.betReconnectHandler = new ReconnectHandlerList()
    this.onConnectionStateChanged(this.betReconnectHandler.handle)
    connection.onclose(() => this.closed(connection))
    this.startHeartbeat()
    this.isInitialized = true
    this.setConnectionState(true)
  }

  async reInit(options?: HubOptions) {
    await this.stop()
    this.init(options)
    runAll(this.initCallbacks)
  }

  async stop() {
    this.newest++
    this.isStoped = true
    clearInterval(this.heartbeat)
    await this.connection?.stop()
    this.setConnectionState(false)
  }

  onConnectionStateChanged(handler: StateHandler) {
    this.connectionChangedHandlers.push(handler)
  }

  /** Calls back once the hub is connected, or immediately if it already is. */
  addWorkOnConnected(callback: () => void) {
    if (this.isConnected) callback()
    else this.waiting.push(callback)
  }

  getConnectionUrl({ loginId, roomId }: HubOptions) {
    const given = Object.entries({ loginId, roomId }).filter(([, value]) => value)
    const query = given.map(([name, value]) => `${name}=${encodeURIComponent(value as string)}`).join('&')
    return apiUrl('/Hub') + (query && `?${query}`)
  }

  /** Tries both transports in turn until one connects. */
  private async start(options: HubOptions, attempt: number) {
    while (attempt === this.newest) {
      try {
        const connection = await this.build(options)
        await connection.start()
        if (attempt === this.newest) return connection
        await connection.stop()
      } catch (error) {
        this.longPolling = !this.longPolling
        console.error(error)
        log('signalr start failed')
        await wait(randomPause())
      }
    }
  }

  /** Loads the protocol client only now, to keep it out of what the first page has to wait for. */
  private async build(options: HubOptions) {
    const { HttpTransportType, HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr')
    const transport = this.longPolling ? HttpTransportType.LongPolling : HttpTransportType.WebSockets
    log(`signalr start, transport = ${HttpTransportType[transport]}`)
    return new HubConnectionBuilder()
      .withUrl(this.getConnectionUrl(options), {
        transport,
        skipNegotiation: !this.longPolling,
        accessTokenFactory: () => getAccessToken() ?? '',
      })
      .configureLogging(LogLevel.Error)
      .build()
  }

  private closed(connection: HubConnection) {
    log(`sigalr get onclose, current connected is ${this.isConnected}`)
    if (connection !== this.connection || !this.isConnected) return
    this.setConnectionState(false)
    // after a timeout the library still has to clear the old transport, and would clear a new one that starts at once
    setTimeout(() => this.reStart(connection))
  }

  private async reStart(connection: HubConnection) {
    while (!this.isStoped && connection === this.connection) {
      try {
        await connection.start()
        if (this.isStoped) return connection.stop()
        return this.setConnectionState(true)
      } catch (error) {
        console.error(error)
        const pause = randomPause()
        log(`retry start after ${pause}ms`)
        await wait(pause)
      }
    }
  }

  private startHeartbeat() {
    clearInterval(this.heartbeat)
    this.heartbeat = window.setInterval(() => {
      if (this.isConnected) this.chatServer.updateConnectionActiveTime().catch(console.error)
    }, HEARTBEAT)
  }

  private setConnectionState(connected: boolean) {
    const previous = this.isConnected
    if (connected === previous) return
    const name = (up: boolean) => (up ? 'connected' : 'disconnected')
    const id = connected ? ` (${this.connection?.connectionId})` : ''
    log(`sigalr connection changed: ${name(previous)} => ${name(connected)}${id}`)
    runAll(this.connectionChangedHandlers, previous, connected)
    this.isConnected = connected
    if (connected) runAll(this.waiting.splice(0))
  }
}

export const hubManager = new HubManager()
