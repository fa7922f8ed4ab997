/*
 * Implements long polling: text is gathered in an outbox until a request is there to carry it. At
 * most one request waits, and it is answered when text arrives, the connection closes or the time
 * limit passes. After closing, remaining text still goes out with status 200, and the next poll
 * gets an empty 204.
 */
import type { ServerResponse } from 'node:http'
import { reply, send } from './http'
import type { Caller, Connection } from './hub'

const POLL_LIMIT = 30_000

/** A connection whose messages wait until the client asks for them. */
export class PollConnection implements Connection {
  readonly userName?: string
  readonly query: URLSearchParams
  readonly groups: Set<string>
  greeted = false
  private closed = false
  private opened = false
  private outbox = ''
  private waiting?: ServerResponse
  private timer?: NodeJS.Timeout
  private lastSeen = Date.now()

  constructor({ userName, query, groups }: Caller) {
    this.userName = userName
    this.query = query
    this.groups = groups
  }

  get abandoned() {
    return !this.waiting && Date.now() - this.lastSeen > POLL_LIMIT
  }

  send(text: string) {
    this.outbox += text
    this.flush()
  }

  close() {
    this.closed = true
    this.flush()
  }

  poll(res: ServerResponse) {
    this.answer()
    this.waiting = res
    // An answered request closes too, perhaps after a newer one has taken its place; the
    // comparison keeps the newer one waiting.
    res.on('close', () => {
      if (this.waiting === res) this.waiting = undefined
    })
    // The first request only opens the connection and is answered at once.
    if (!this.opened) {
      this.opened = true
      this.answer()
    } else {
      // The limit ends a quiet wait with an empty 200; `unref` keeps the timer from holding the
      // process open.
      this.timer = setTimeout(() => this.answer(), POLL_LIMIT).unref()
      this.flush()
    }
  }

  private flush() {
    if (this.outbox || this.closed) this.answer()
  }

  private answer() {
    clearTimeout(this.timer)
    const res = this.waiting
    if (!res) return
    this.waiting = undefined
    this.lastSeen = Date.now()
    const text = this.outbox
    this.outbox = ''
    send(res, text || !this.closed ? reply(200, text) : new Response(null, { status: 204 }))
  }
}
