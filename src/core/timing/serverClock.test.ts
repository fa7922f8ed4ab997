/*
 * Runs the server clock on fake timers against a simulated server and phone. The clock keeps its
 * state in its module, so each test begins with a prompt reply that makes it sure, and ends by
 * letting a running pause expire. Reading the clock is what sends further requests, so the tests
 * read it once a second, as a countdown would.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { askTime, doubtTime, serverNow } from './serverClock'
import { wait } from './wait'

const MINUTE = 60_000

/** How long the phone has slept so far. */
let slept = 0
/**
 * Counts sleep apart, because `performance.now()` stands still during `sleep`. `slept` carries
 * over between tests.
 */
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
  // Comes after `mockClear`, so every count of calls below includes this request.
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
  // Lets the reply to the request sent by the read above arrive.
  await vi.advanceTimersByTimeAsync(0)
  for (let second = 0; second < 10; second++) {
    expect(serverNow()).toBe(server())
    await vi.advanceTimersByTimeAsync(1000)
  }
  expect(ask).toBeCalledTimes(2)
})

/** Lets time pass while a countdown is on screen. */
async function countDown(seconds: number) {
  for (let second = 0; second < seconds; second++) {
    serverNow()
    await vi.advanceTimersByTimeAsync(1000)
  }
}

test('a slow reply leaves the clock late until a prompt one comes, and a draw can contradict it later', async () => {
  const late = () => server() - serverNow()
  ask.mockImplementationOnce(async () => {
    const time = server()
    await wait(10_000)
    return time
  })
  // The clock is now a minute late. The slow reply gives a time ten seconds old, which reduces
  // that to ten seconds.
  sleep(MINUTE)
  await countDown(10)
  expect(late()).toBe(10_000)
  await countDown(5)
  expect(late()).toBe(0)
  await countDown(60)
  expect(ask).toBeCalledTimes(3)
  doubtTime()
  await countDown(60)
  expect(ask).toBeCalledTimes(4)
})

test('the server is asked until it answers, and again when the phone slept before the answer came', async () => {
  ask.mockRejectedValueOnce(new Error('no line')).mockImplementationOnce(async () => {
    const time = server()
    sleep(MINUTE)
    return time
  })
  sleep(MINUTE)
  // Requests go out after 0, 2 and 6 seconds, as the pause doubles. The second reply is prompt but
  // a minute old; the lead taken before it reveals the sleep.
  await countDown(11)
  expect(ask).toBeCalledTimes(4)
  expect(serverNow()).toBe(server())
})
