/*
 * Runs the line test against a fake `Image` that answers after the times in `answers`, with fake
 * timers as the clock, so each figure can be foretold exactly. A test sets `answers` first, starts
 * `testUrl`, advances the time and reads the rows through `figures`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { linkLevel, useSpeedTest } from './speedTest'

/** The response time of each line by origin; unlisted lines fail immediately. */
let answers: Record<string, number>

class FakeImage {
  onload?: () => void
  onerror?: () => void
  removeAttribute() {}
  set src(url: string) {
    // The decoy image has "fake" in its name and fails at once, so the decoy round takes no time
    // off the measurement.
    const answer = url.includes('fake') ? undefined : answers[new URL(url).origin]
    setTimeout(() => (answer === undefined ? this.onerror?.() : this.onload?.()), answer ?? 0)
  }
}

const line = (name: string) => ({ ID: name, WebSiteUrl: `https://${name}.test` })
const figures = (test: ReturnType<typeof useSpeedTest>) =>
  test.WebSiteUrlList.value.map(({ ID, speed_ms, speed_str }) => [ID, speed_ms, speed_str])

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('Image', FakeImage)
})

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test.each([
  [1, 'fast'],
  [50, 'fast'],
  [51, 'soso'],
  [100, 'soso'],
  [101, 'slow'],
  [900, 'slow'],
])('a figure of %i is %s', (figure, level) => {
  expect(linkLevel(figure).class).toBe(level)
})

test('answering lines come first, the fastest on top; a line that takes over five seconds has failed', async () => {
  answers = { 'https://b.test': 505, 'https://c.test': 230, 'https://d.test': 6000 }
  const loaded = vi.fn()
  const speedTest = useSpeedTest(loaded)
  speedTest.testUrl(['a', 'b', 'c', 'd'].map(line), true)
  expect(figures(speedTest)[0]).toEqual(['a', undefined, '载入'])
  await vi.advanceTimersByTimeAsync(6000)
  // 230 / 5 = 46 and 505 / 5 = 101, one above the limit for "soso". "d" would answer after 6000 ms
  // but is given up at 5000. The failed lines keep their given order.
  expect(figures(speedTest)).toEqual([
    ['c', 46, '极速'],
    ['b', 101, '拥挤'],
    ['a', -1, '失败'],
    ['d', -1, '失败'],
  ])
  expect(loaded.mock.calls).toEqual([['https://c.test'], ['https://b.test']])
})

test('answers to an earlier test change nothing', async () => {
  answers = { 'https://a.test': 1000 }
  const speedTest = useSpeedTest()
  speedTest.testUrl([line('a')])
  await vi.advanceTimersByTimeAsync(900)
  speedTest.testUrl([line('a')])
  await vi.advanceTimersByTimeAsync(500)
  // The clock is at 1400 ms. The first request answered at 1000 but belonged to the replaced test;
  // the second, begun at 900, answers at 1900 and gives 1000 / 5 = 200.
  expect(figures(speedTest)).toEqual([['a', undefined, '载入']])
  await vi.advanceTimersByTimeAsync(500)
  expect(figures(speedTest)).toEqual([['a', 200, '拥挤']])
})

test('only plain origins are lines', () => {
  const speedTest = useSpeedTest()
  const urls = ['https://a.test', 'https://a.test/x', 'javascript:alert(1)', '']
  speedTest.testUrl(urls.map((WebSiteUrl, ID) => ({ ID, WebSiteUrl })))
  expect(speedTest.WebSiteUrlList.value).toHaveLength(1)
})
