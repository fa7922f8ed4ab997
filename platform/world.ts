import type { IncomingMessage } from 'node:http'
import { areas } from './areas'
import { BetPlans } from './betPlans'
import { Ledger } from './betting/ledger'
import { Offers } from './betting/offers'
import { Captchas } from './captchas'
import { Cashier } from './cashier'
import { RedPackets } from './chat/redPackets'
import { ChatRooms } from './chat/rooms'
import { talkBefore } from './chat/talkBefore'
import { Clock } from './clock'
import { Contracts } from './contracts'
import { DailyPay } from './dailyPay'
import { Draws } from './draws'
import { Entries } from './entries'
import { bearerToken, pathMatcher, reply } from './http'
import { Hub, type HubMethod } from './hub'
import { invitations } from './invitations'
import { OutsideWallets } from './outsideWallets'
import { Passes } from './passes'
import { type Player, Players } from './players'
import { History } from './records/history'
import { ReturnPoints } from './returnPoints'
import { Team } from './team'
import { Wallets } from './wallets'

/** One request as its handler sees it. */
export interface Call {
  /** The server as the client addressed it, with the port. */
  host: string
  /** The values of the path's ":name" places. */
  path: Record<string, string>
  query: URLSearchParams
  /** The form's fields; empty when the body is no form. */
  fields: FormData
  /** The body as JSON. */
  json<T>(): T
  /** The bearer token; the empty text for a visitor. */
  token: string
}

export interface PlayerCall extends Call {
  player: Player
}

/**
 * What one area of the platform answers. Routes are written "POST /api/Area/Action/:name"; a handler returns
 * the reply's value, and throws `reply(...)` or `invalid(...)` to refuse.
 */
export interface Area {
  /** Routes for everybody. */
  open?: Record<string, (call: Call) => unknown>
  /** Routes that need a login. */
  player?: Record<string, (call: PlayerCall) => unknown>
  hub?: Record<string, HubMethod>
}

/** A control over the next replies of a route, for tests of failures and of slow lines. */
export interface Disturbance {
  /** Milliseconds before the reply goes out. */
  delay?: number
  /** Replies with this status without running the route. 0 cuts the connection instead. */
  status?: number
  body?: unknown
  /** Runs the route all the same, before any delay: money moves, whatever the client hears of it. */
  works?: boolean
  /** How many replies; 1 when not given. */
  times?: number
}

interface Route {
  method: string
  match: ReturnType<typeof pathMatcher>
  run: (call: Call) => unknown
}

/** The whole state of the stand-in, from now on or from the given time. A reset makes a new one. */
export class World {
  readonly clock = new Clock()
  readonly players = new Players(this.clock)
  /** The links for new accounts by their codes. */
  readonly invitations = new Map(Object.entries(invitations))
  readonly draws = new Draws(this.clock)
  readonly returnPoints = new ReturnPoints()
  readonly offers = new Offers(this.returnPoints)
  readonly captchas = new Captchas(this.clock)
  /** Players who may set a new password, since they forgot theirs or were refused a login for a weak one. */
  readonly passwordTickets = new Passes<Player>(this.clock, 10)
  /** The addresses that a code was mailed to. */
  readonly mailed = new Passes<true>(this.clock, 10)
  readonly hub = new Hub((token) => this.players.tryToken(token)?.userName)
  readonly entries = new Entries(this.clock)
  readonly wallets = new Wallets(this.entries)
  readonly outsideWallets = new OutsideWallets(this.wallets, this.entries)
  readonly ledger = new Ledger(this.entries, this.wallets, this.draws, this.offers, this.hub)
  readonly cashier = new Cashier(this.entries, this.wallets, this.clock)
  readonly history = new History(this.entries, this.wallets, this.clock, this.draws, this.offers)
  readonly team = new Team(this.players)
  readonly chatRooms = new ChatRooms(this.players, this.team, this.hub, this.clock)
  readonly redPackets = new RedPackets(this.entries, this.wallets, this.clock)
  readonly dailyPay = new DailyPay(this.clock, this.team)
  readonly contracts = new Contracts(this.clock)
  readonly betPlans = new BetPlans(this.players, this.entries, this.draws, this.offers)
  private readonly routes: Route[] = []
  private readonly disturbances: (Disturbance & { match: Route['match']; times: number })[] = []

  constructor(time?: number) {
    if (time) this.clock.set(time)
    for (const makeArea of areas) this.addArea(makeArea(this))
    talkBefore(this)
  }

  stop() {
    this.clock.stop()
    this.hub.stop()
  }

  disturb(path: string, disturbance: Disturbance) {
    this.disturbances.push({ times: 1, ...disturbance, match: pathMatcher(path) })
  }

  /** The reply's value, or nothing when no route has this path. */
  async answer(
    req: IncomingMessage,
    url: URL,
    body: Buffer<ArrayBuffer>,
  ): Promise<{ value: unknown } | undefined> {
    for (const route of this.routes) {
      const path = route.method === req.method ? route.match(url.pathname) : undefined
      if (path) return { value: await this.run(route, url, await readCall(req, url, path, body)) }
    }
    return undefined
  }

  private async run(route: Route, url: URL, call: Call) {
    const disturbance = this.disturbances.find((d) => d.times > 0 && d.match(url.pathname))
    if (!disturbance) return route.run(call)
    disturbance.times--
    const { delay = 0, status, body, works } = disturbance
    const worked = works && { value: await route.run(call) }
    await new Promise((resolve) => setTimeout(resolve, delay))
    if (status === 0) return Response.error()
    if (status) return reply(status, body)
    return worked ? worked.value : route.run(call)
  }

  private addArea({ open = {}, player = {}, hub = {} }: Area) {
    this.hub.addMethods(hub)
    for (const [route, handler] of Object.entries(open)) this.addRoute(route, handler)
    for (const [route, handler] of Object.entries(player)) {
      this.addRoute(route, (call) => {
        if (!call.token) throw reply(401)
        return handler({ ...call, player: this.players.byToken(call.token) })
      })
    }
  }

  private addRoute(route: string, run: Route['run']) {
    const [method = '', path = ''] = route.split(' ')
    this.routes.push({ method, match: pathMatcher(path), run })
  }
}

async function readCall(
  req: IncomingMessage,
  url: URL,
  path: Record<string, string>,
  body: Buffer<ArrayBuffer>,
): Promise<Call> {
  const type = req.headers['content-type'] ?? ''
  const isForm = body.length > 0 && /form/.test(type)
  return {
    host: req.headers.host ?? url.host,
    path,
    query: url.searchParams,
    fields: isForm
      ? await new Response(body, { headers: { 'content-type': type } }).formData()
      : new FormData(),
    json: () => parseJson(body),
    token: bearerToken(req) ?? '',
  }
}

function parseJson(body: Buffer<ArrayBuffer>) {
  try {
    return JSON.parse(body.toString() || '{}')
  } catch {
    throw reply(400, 'The body is not JSON')
  }
}
