/*
 * Keeps the clients of the real-time hub, carries their calls to registered methods and sends them
 * pushes. A WebSocket enters through the upgrade and counts as a connection at once; a
 * long-polling client negotiates first, waits among the polls under its id and joins the
 * connections with its first poll. Both kinds hand their text to one receiver, which answers the
 * handshake and then runs calls, whose results go back under the call's own id. Pushes skip a
 * connection until its handshake has marked it as greeted.
 */
import { randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { WebSocketServer } from 'ws'
import { readBody, reply, send } from './http'
import { PollConnection } from './pollConnection'

const SEPARATOR = '\x1e'
const PING = 6
const CLOSE = 7
const PING_INTERVAL = 10_000

interface Invocation {
  type: number
  invocationId?: string
  target: string
  arguments: unknown[]
}

export interface Caller {
  /** The user name; nothing for a visitor. */
  userName?: string
  query: URLSearchParams
  groups: Set<string>
}

// biome-ignore lint/suspicious/noExplicitAny: each method names the arguments that it is sent
export type HubMethod = (caller: Caller, ...args: any[]) => unknown

/** Whom a push reaches; everybody when neither is given. */
export interface Audience {
  group?: string
  userName?: string
}

export interface Connection extends Caller {
  greeted: boolean
  send(text: string): void
  close(): void
}

/** The real-time hub: the SignalR protocol in JSON over WebSockets and over long polling. */
export class Hub {
  private readonly methods = new Map<string, HubMethod>()
  private readonly connections = new Set<Connection>()
  /**
   * Long-polling clients by connection id, from negotiation on, so a client may stand here before
   * it is in `connections`.
   */
  private readonly polls = new Map<string, PollConnection>()
  private readonly sockets = new WebSocketServer({ noServer: true })
  /**
   * The lower-case name of the method whose next call drops every connection; empty when no drop
   * is waiting.
   */
  private droppedAt = ''
  /**
   * `unref` keeps this timer from holding the process open by itself.
   */
  private readonly pings = setInterval(() => this.ping(), PING_INTERVAL).unref()

  /** `userNameOf` tells whose token a connection brought; nothing for a visitor. */
  constructor(private readonly userNameOf: (token: string) => string | undefined) {}

  addMethods(methods: Record<string, HubMethod>) {
    // Names are kept in lower case, as `invoke` looks them up that way; a later method replaces an
    // earlier one of the same name.
    for (const [name, method] of Object.entries(methods)) this.methods.set(name.toLowerCase(), method)
  }

  /**
   * When both a group and a user name are given, a connection must match both.
   */
  push(method: string, payload: unknown, { group, userName }: Audience = {}) {
    const message = frame({ type: 1, target: method, arguments: [payload] })
    for (const connection of this.connections) {
      if (!connection.greeted) continue
      if (group !== undefined && !connection.groups.has(group)) continue
      if (userName !== undefined && connection.userName !== userName) continue
      connection.send(message)
    }
  }

  /** Whether anybody is in a group, for pushes that take work. */
  hasMembers(group: string) {
    return [...this.connections].some(({ groups }) => groups.has(group))
  }

  isOnline(userName: string) {
    return [...this.connections].some((connection) => connection.userName === userName)
  }

  /**
   * Drops every connection like a server that restarts, at once or when the method `at` is called, which still does
   * its work.
   */
  disconnect(at = '') {
    this.droppedAt = at.toLowerCase()
    // With a method name nothing is closed yet. `invoke` comes back here without one, which also
    // clears the name, so the drop happens once.
    if (at) return
    for (const connection of this.connections) connection.close()
    this.connections.clear()
    this.polls.clear()
  }

  stop() {
    clearInterval(this.pings)
    this.disconnect()
  }

  upgrade(req: IncomingMessage, socket: Duplex, head: Buffer) {
    this.sockets.handleUpgrade(req, socket, head, (ws) => {
      const connection: Connection = {
        ...this.caller(req),
        greeted: false,
        send: (text) => ws.send(text),
        close: () => ws.close(),
      }
      this.connections.add(connection)
      ws.on('message', (data) => this.receive(connection, data.toString()))
      // Without a listener an error event would be thrown and could end the process. Terminating
      // leads to the close event, which removes the connection.
      ws.on('error', () => ws.terminate())
      ws.on('close', () => this.connections.delete(connection))
    })
  }

  /** Negotiation and long polling. */
  async handle(req: IncomingMessage, res: ServerResponse) {
    const url = new URL(req.url ?? '', 'http://platform')
    if (/\/negotiate$/i.test(url.pathname)) {
      const id = randomUUID()
      // User, query and groups are taken from the negotiating request; later requests find them by
      // the id.
      this.polls.set(id, new PollConnection(this.caller(req)))
      const transports = ['WebSockets', 'LongPolling'].map((transport) => ({
        transport,
        transferFormats: ['Text'],
      }))
      return send(
        res,
        reply(200, {
          negotiateVersion: 1,
          connectionId: id,
          connectionToken: id,
          availableTransports: transports,
        }),
      )
    }
    const id = url.searchParams.get('id') ?? ''
    const connection = this.polls.get(id)
    if (!connection) return send(res, reply(404, 'No Connection with that ID'))
    if (req.method === 'POST') {
      this.receive(connection, (await readBody(req)).toString())
      return send(res, reply(200))
    }
    if (req.method === 'DELETE') {
      connection.close()
      this.drop(id, connection)
      return send(res, reply(202))
    }
    this.connections.add(connection)
    connection.poll(res)
  }

  private caller(req: IncomingMessage): Caller {
    const query = new URL(req.url ?? '', 'http://platform').searchParams
    // Browsers can't set headers on a WebSocket, so the token may come in the query, which goes
    // before the header.
    const token = query.get('access_token') ?? req.headers.authorization?.replace(/^Bearer /, '')
    return {
      userName: token ? this.userNameOf(token) : undefined,
      query,
      groups: new Set(query.getAll('roomId')),
    }
  }

  private receive(connection: Connection, text: string) {
    for (const part of text.split(SEPARATOR)) {
      // A text may hold several messages, each ended by the separator, so the split leaves an
      // empty last part.
      if (!part) continue
      const message = parse(part)
      if (!message) return connection.close()
      // The first message is taken as the handshake, whatever it says, and the empty object
      // accepts it.
      if (!connection.greeted) {
        connection.greeted = true
        connection.send(frame({}))
      } else if (message.type === 1) {
        this.invoke(connection, message)
      } else if (message.type === CLOSE) {
        connection.close()
      }
    }
  }

  private async invoke(connection: Connection, { target, arguments: args, invocationId }: Invocation) {
    const completion: Record<string, unknown> = { type: 3, invocationId }
    try {
      const method = this.methods.get(target.toLowerCase())
      if (!method) throw new Error(`Unknown hub method '${target}'`)
      if (this.droppedAt === target.toLowerCase()) this.disconnect()
      // JSON leaves out undefined, so a method that returns nothing answers null to keep the
      // result field.
      completion.result = (await method(connection, ...args)) ?? null
    } catch (error) {
      completion.error = error instanceof Error ? error.message : String(error)
    }
    // A call without an id expects no answer, so its error isn't reported either.
    if (invocationId !== undefined) connection.send(frame(completion))
  }

  private ping() {
    for (const [id, connection] of this.polls) if (connection.abandoned) this.drop(id, connection)
    for (const connection of this.connections) if (connection.greeted) connection.send(frame({ type: PING }))
  }

  private drop(id: string, connection: PollConnection) {
    this.polls.delete(id)
    this.connections.delete(connection)
  }
}

function parse(text: string) {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

const frame = (message: object) => JSON.stringify(message) + SEPARATOR
