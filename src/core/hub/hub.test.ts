import type { HttpTransportType } from '@microsoft/signalr'
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { AppStorage } from '../device/storage'
import { hubManager, usePageHub } from './index'
import { HubManager } from './manager'

/** Replaces the connection of the protocol client; `online` says whether the server can be reached. */
class Connection {
  static all: Connection[] = []
  static online = true

  connectionId = 'id'
  isUp = false
  private isClosing = false
  private closed = () => {}
  private methods: Record<string, (payload: unknown) => void> = {}

  constructor(
    readonly url: string,
    readonly transport: HttpTransportType,
  ) {
    Connection.all.push(this)
  }

  start = vi.fn(async () => {
    // as the real one after a timeout, whose new transport is lost then
    if (this.isClosing) await new Promise(() => {})
    if (!Connection.online) throw new Error('offline')
    this.isUp = true
  })
  stop = async () => this.drop()
  invoke = vi.fn(async (..._call: unknown[]) => {
    if (!this.isUp) throw new Error('not connected')
  })
  on = (method: string, handler: (payload: unknown) => void) => {
    this.methods[method] = handler
  }
  onclose = (closed: () => void) => {
    this.closed = closed
  }

  push(method: string, payload?: unknown) {
    if (this.isUp) this.methods[method]?.(payload)
  }
  drop() {
    if (!this.isUp) return
    this.isUp = false
    this.isClosing = true
    this.closed()
    Promise.resolve().then(() => {
      this.isClosing = false
    })
  }
}

vi.mock(import('@microsoft/signalr'), async (original) => {
  class HubConnectionBuilder {
    private connection?: Connection
    withUrl(url: string, { transport }: { transport: HttpTransportType }) {
      this.connection = new Connection(url, transport)
      return this
    }
    configureLogging = () => this
    build = () => this.connection
  }
  return { ...(await original()), HubConnectionBuilder: HubConnectionBuilder as never }
})

const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const connection = () => Connection.all[Connection.all.length - 1] as Connection

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  vi.spyOn(console, 'error').mockImplementation(() => {})
  localStorage.clear()
  Connection.all = []
  Connection.online = true
  return async () => {
    await hubManager.stop()
    vi.useRealTimers()
    vi.restoreAllMocks()
  }
})

it.each([
  [{}, 'https://line.test/Hub'],
  [{ loginId: 'a b' }, 'https://line.test/Hub?loginId=a%20b'],
  [{ loginId: '', roomId: '5' }, 'https://line.test/Hub?roomId=5'],
  [{ loginId: '1', roomId: '5' }, 'https://line.test/Hub?loginId=1&roomId=5'],
])('connects for %j to %s', async (options, url) => {
  AppStorage.local.set(AppStorage.keys.API_PROXY, 'https://line.test')
  await hubManager.init(options)
  expect(connection().url).toBe(url)
})

it('rejects calls before the first connection', async () => {
  await expect(new HubManager().chatServer.updateConnectionActiveTime()).rejects.toThrow()
})

it('tries both transports in turn, with pauses, until the server is there', async () => {
  Connection.online = false
  const waiting = vi.fn()
  hubManager.init()
  hubManager.addWorkOnConnected(waiting)
  await settle(60_000)
  const transports = Connection.all.map(({ transport }) => transport)
  expect(transports.length).toBeGreaterThanOrEqual(12)
  expect(transports.length).toBeLessThanOrEqual(60)
  expect(transports.every((transport, i) => transport !== transports[i - 1])).toBe(true)
  expect(waiting).not.toBeCalled()

  Connection.online = true
  await settle(6000)
  expect(waiting).toBeCalledTimes(1)
})

it('marks the connection active every five minutes while it is up', async () => {
  await hubManager.init()
  await settle(300_000)
  expect(connection().invoke.mock.calls).toEqual([['UpdateConnectionActiveTime']])
})

describe('a broken connection', () => {
  it('is restored with all its handlers, even if one of them throws', async () => {
    await hubManager.init()
    const calls: unknown[] = []
    hubManager.onConnectionStateChanged(() => {
      throw new Error('a faulty page')
    })
    hubManager.onConnectionStateChanged((...states) => calls.push(states))
    hubManager.betReconnectHandler.addHandler(() => calls.push('join again'))

    Connection.online = false
    connection().drop()
    expect(hubManager.isConnected).toBe(false)
    await settle(20_000)
    Connection.online = true
    await settle(5000)
    expect(hubManager.isConnected).toBe(true)
    expect(Connection.all).toHaveLength(1)
    expect(calls).toEqual([[true, false], 'join again', [false, true]])
  })

  it('is not restored after the hub was stopped', async () => {
    await hubManager.init()
    await hubManager.stop()
    await settle(60_000)
    expect(connection().start).toBeCalledTimes(1)
    expect(hubManager.isConnected).toBe(false)
  })
})

it('cancels a delayed start when a newer one comes first', async () => {
  hubManager.init({}, 500)
  await hubManager.reInit({ roomId: '5' })
  await settle(1000)
  expect(Connection.all.map(({ url }) => url)).toEqual(['/Hub?roomId=5'])
})

it('connects for another room without the old handlers, and cancels earlier attempts', async () => {
  await hubManager.init()
  const handler = hubManager.chatClient.addRoom.addHandler(vi.fn())
  Connection.online = false
  await hubManager.reInit({ roomId: 'left at once' })
  await settle(3000)
  Connection.online = true
  await hubManager.reInit({ roomId: '5' })
  await settle(10_000)
  expect(Connection.all.filter(({ isUp }) => isUp).map(({ url }) => url)).toEqual(['/Hub?roomId=5'])
  connection().push('AddRoom')
  expect(handler).not.toBeCalled()
  expect(hubManager.isConnected).toBe(true)
})

describe('a page', () => {
  function open(name: string, log: string[]) {
    const say = (text: string) => async () => void log.push(`${name} ${text}`)
    const page = effectScope()
    page.run(() =>
      usePageHub({
        on: { ToastNotification: ({ msg }) => log.push(`${name} ${msg}`) },
        join: say('joins'),
        leave: say('leaves'),
        reconnected: say('reloads'),
      }),
    )
    return page
  }
  const toast = (msg: string) => connection().push('ToastNotification', { msg, lionKing: '' })

  it('receives pushes until it closes, and removes only its own handlers', async () => {
    const log: string[] = []
    const first = open('first', log)
    const left = open('left early', log)
    left.stop()
    hubManager.init()
    await settle(500)
    const second = open('second', log)
    toast('hello')
    expect(log.splice(0)).toEqual(['first joins', 'second joins', 'first hello', 'second hello'])

    connection().drop()
    await settle()
    expect(log.splice(0)).toEqual(['first joins', 'first reloads', 'second joins', 'second reloads'])

    first.stop()
    toast('again')
    connection().drop()
    await settle()
    expect(log.splice(0)).toEqual(['first leaves', 'second again', 'second joins', 'second reloads'])
    second.stop()
  })

  it.each([
    [1000, 2000],
    [60_000, 61_000],
  ])(
    'that opened %i ms before the first connection loads what it missed once, after %i ms',
    async (hub, reload) => {
      const reloads: number[] = []
      const openedAt = Date.now()
      const page = effectScope()
      page.run(() => usePageHub({ reconnected: () => reloads.push(Date.now() - openedAt) }))
      await settle(hub)
      hubManager.init()
      await settle(20_000)
      expect(reloads).toEqual([reload])
      page.stop()
    },
  )

  it('receives a push even if the handler of another page throws', async () => {
    await hubManager.init()
    hubManager.toastNotifyClient.toastNotification.addHandler(() => {
      throw new Error('a faulty page')
    })
    const log: string[] = []
    const page = open('page', log)
    toast('hello')
    expect(log).toContain('page hello')
    page.stop()
  })
})
