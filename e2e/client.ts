import { test as base, expect, type Response } from '@playwright/test'
import { preview } from 'vite'
import { platformControl } from '../platform/control'

export { expect }

interface TestFixtures {
  /** The time at which the test begins, for the platform and the browser: tests must not depend on the real hour. */
  startsAt: number
  platform: ReturnType<typeof platformControl>
  /** Puts the login of a ready account on the device, as if the player had logged in before. */
  signIn(userName: string): Promise<void>
}

/**
 * Tests of the built client as a player meets it. Every worker serves it with a stand-in platform of its own,
 * which starts afresh before each test; `platform` drives that one.
 */
export const test = base.extend<TestFixtures, { site: string }>({
  site: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names of the fixtures here
    async ({}, use) => {
      const server = await preview({ preview: { port: 0, host: '127.0.0.1' }, logLevel: 'warn' })
      const address = server.httpServer.address()
      if (!address || typeof address === 'string') throw new Error('the preview server has no port')
      await use(`http://127.0.0.1:${address.port}`)
      await server.close()
    },
    { scope: 'worker' },
  ],

  baseURL: ({ site }, use) => use(`${site}/`),

  startsAt: [Date.parse('2026-03-18T14:00:00+08:00'), { option: true }],

  platform: [
    async ({ site, startsAt }, use) => {
      const control = platformControl(site)
      await control.reset(startsAt)
      await use(control)
    },
    { auto: true },
  ],

  context: async ({ context, startsAt }, use) => {
    // the runner's own clock would replace timers and frames as well
    await context.addInitScript((ahead) => {
      const realNow = Date.now
      const now = () => realNow() + ahead
      window.Date = new Proxy(Date, {
        construct: (date, args, target) => Reflect.construct(date, args.length ? args : [now()], target),
        get: (date, name) => (name === 'now' ? now : Reflect.get(date, name)),
      })
    }, startsAt - Date.now())
    await use(context)
  },

  page: async ({ page }, use) => {
    const errors: Error[] = []
    page.on('pageerror', (error) => errors.push(error))
    // Changing only the hash, or going back, returns at once, while the old page still takes taps.
    for (const name of ['goto', 'goBack'] as const) {
      const go = page[name].bind(page) as (...args: unknown[]) => Promise<Response | null>
      page[name] = async (...args: unknown[]) => {
        const response = await go(...args)
        if (!response) await expect(page.getByRole('status', { name: '载入中' })).toBeHidden()
        return response
      }
    }
    await use(page)
    expect(errors).toEqual([])
  },

  signIn: ({ page, platform, site, startsAt }, use) =>
    use(async (userName) => {
      const { Token, UserName, NickName } = await platform.signIn(userName)
      await page.goto(`${site}/files.json`)
      await page.evaluate((entries) => Object.assign(localStorage, entries), {
        API_PROXY: site,
        ACCESS_TOKEN: Token.access_token,
        EXPIRES_TIME: String(startsAt + Token.expires_in * 1000),
        USER_NAME: UserName,
        NICK_NAME: NickName,
        ISAGENT: JSON.stringify({ value: Token.isAgent }),
        // the notices of the home page have been read
        LOGIN_POPUP: JSON.stringify({ value: true }),
      })
    }),
})
