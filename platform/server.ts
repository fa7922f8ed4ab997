/*
 * Routes HTTP requests and upgrades to one current World. Hub paths go to its hub, control posts
 * to the controls, the rest to the world's routes, and what nobody answers outside /api/ goes on
 * to next. Refusals travel as thrown Response objects, which are sent as they are; any other error
 * is logged and becomes a 500.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import type { Duplex } from 'node:stream'
import { makeControls } from './controlRoutes'
import { readBody, reply, send, toResponse } from './http'
import { World } from './world'

const HUB_PATH = /^\/Hub(\/|\?|$)/i
const CONTROL_PATH = /^\/platform\/(\w+)$/

/** The stand-in as request and upgrade handlers that any HTTP server can hold. */
export function createPlatform() {
  let world = new World()
  // Controls get a function and not the world itself, since a reset replaces it.
  const controls = makeControls(
    () => world,
    (time) => {
      world.stop()
      world = new World(time)
    },
  )

  /** The reply, or nothing when the path is none of the platform's. */
  async function answer(req: IncomingMessage, url: URL) {
    const isApi = url.pathname.startsWith('/api/')
    const control = req.method === 'POST' && CONTROL_PATH.exec(url.pathname)?.[1]
    if (control) return controls(control, JSON.parse((await readBody(req)).toString()))
    // Outside /api/ the body stays unread, so that the handler behind next can still read it.
    const answered = await world.answer(req, url, isApi ? await readBody(req) : Buffer.alloc(0))
    if (answered || !isApi) return answered
    console.warn(`[platform] no route for ${req.method} ${url.pathname}`)
    throw reply(404)
  }

  return {
    async handle(req: IncomingMessage, res: ServerResponse, next: () => void) {
      const url = new URL(req.url ?? '', 'http://platform')
      try {
        if (HUB_PATH.test(url.pathname)) return await world.hub.handle(req, res)
        const answered = await answer(req, url)
        if (!answered) return next()
        await send(res, toResponse(answered.value))
      } catch (refusal) {
        if (!(refusal instanceof Response)) console.error(`[platform] ${req.method} ${url.pathname}`, refusal)
        await send(res, refusal instanceof Response ? refusal : reply(500))
      }
    },

    upgrade(req: IncomingMessage, socket: Duplex, head: Buffer) {
      if (HUB_PATH.test(req.url ?? '')) world.hub.upgrade(req, socket, head)
    },

    stop: () => world.stop(),
  }
}
