import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterAll, beforeAll } from 'vitest'
import { platformControl } from './control'
import { createPlatform } from './server'

/** Serves a stand-in for the tests of one file. */
export function servePlatform() {
  const platform = createPlatform()
  const http = createServer((req, res) => platform.handle(req, res, () => res.writeHead(404).end()))
  // otherwise a test that pauses between two requests may meet a connection that has just been closed
  http.keepAliveTimeout = 0
  http.on('upgrade', platform.upgrade)
  const served = { origin: '', control: platformControl('') }

  beforeAll(async () => {
    await new Promise<void>((resolve) => http.listen(0, '127.0.0.1', resolve))
    served.origin = `http://127.0.0.1:${(http.address() as AddressInfo).port}`
    served.control = platformControl(served.origin)
  })

  afterAll(() => {
    platform.stop()
    http.closeAllConnections()
    http.close()
  })

  return served
}

/** Sends JSON, or a form, as a player who is logged in. */
export async function signInTo({ origin, control }: ReturnType<typeof servePlatform>, userName: string) {
  const token = (await control.signIn(userName)).Token.access_token
  return async (path: string, body?: unknown) => {
    const isForm = body instanceof URLSearchParams
    const response = await fetch(origin + path, {
      method: body === undefined ? 'GET' : 'POST',
      headers: { authorization: `Bearer ${token}`, ...(!isForm && { 'content-type': 'application/json' }) },
      body: isForm ? body : JSON.stringify(body),
    })
    if (!response.ok) throw new Error(`${path}: ${response.status} ${await response.text()}`)
    return response.json()
  }
}
