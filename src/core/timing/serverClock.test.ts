import { beforeEach, expect, test, vi } from 'vitest'
import { askTime, serverNow } from './serverClock'

const MINUTE = 60_000

/** How long the phone has slept so far. */
let slept = 0
const server = () => Date.UTC(2024, 5, 12) + performance.now() + slept
const ask = vi.fn(async () => server())

const setPhone = (change: number) => vi.setSystemTime(Date.now() + change)
function sleep(time: number) {
  slept += time
  setPhone(time)
}

beforeEach(async () => {
  vi.useFakeTimers()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  ask.mockClear()
  await askTime(ask, Number)
  return async () => {
    // ends the pause between two requests
    await vi.advanceTimersByTimeAsync(5000)
    vi.useRealTimers()
  }
})

test.each([
  ['is set ahead', () => setPhone(10 * MINUTE)],
  ['is set back', () => setPhone(-10 * MINUTE)],
  ['has slept', () => sleep(10 * MINUTE)],
])('a phone that %s is never ahead of the server, and asks it once for the time', async (_, change) => {
  change()
  expect(serverNow()).toBeLessThanOrEqual(server())
  await vi.advanceTimersByTimeAsync(0)
  for (let second = 0; second < 10; second++) {
    expect(serverNow()).toBe(server())
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(ask).toBeCalledTimes(2)
})

test('the server is asked until it answers, and again when the phone slept before the answer came', async () => {
  ask.mockRejectedValueOnce(new Error('no line')).mockImplementationOnce(async () => {
    const time = server()
    sleep(MINUTE)
    return time
  })
  sleep(MINUTE)
  for (let second = 0; second < 11; second++) {
    serverNow()
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(ask).toBeCalledTimes(4)
  expect(serverNow()).toBe(server())
})
