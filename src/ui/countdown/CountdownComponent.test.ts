/*
 * Runs the countdown component on a fake clock and checks its text and the order of its start,
 * progress and end events. Tests mount through `show`, move the clock and read the result. Mounted
 * pages are collected in one list, because the tickers behind them belong to a module and outlive
 * a single test.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { h, reactive } from 'vue'
import { serverNow } from '@/core/timing/serverClock'
import { mount } from '@/testing/mount'
import CountdownComponent, { type Countdown } from './CountdownComponent.vue'

const shown: ReturnType<typeof mount>[] = []
const unmountAll = () => {
  for (const { unmount } of shown.splice(0)) unmount()
}

beforeEach(() => {
  vi.useFakeTimers()
  return () => {
    // Must come before the real timers return. A countdown left mounted would stay in the shared
    // ticker, whose `add` schedules nothing while it holds another handler, so countdowns of the
    // next test would not tick.
    unmountAll()
    vi.useRealTimers()
  }
})

function show(time: number, more: { endTime?: number; interval?: number; background?: boolean } = {}) {
  const props = reactive({ time, ...more })
  const events: string[] = []
  const on = (name: string) => () => events.push(name)
  const page = mount(() =>
    h(
      CountdownComponent,
      { ...props, onStart: on('start'), onProgress: on('progress'), onEnd: on('end') },
      { default: ({ hours, minutes, seconds }: Countdown) => `${hours}:${minutes}:${seconds}` },
    ),
  )
  shown.push(page)
  return { props, events, text: () => page.element.textContent }
}

function hidePage(hidden: boolean) {
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
  document.dispatchEvent(new Event('visibilitychange'))
}

test('counts down in whole seconds to the end', async () => {
  const countdown = show(3_725_500)
  expect(countdown.text()).toBe('01:02:05')
  await vi.advanceTimersByTimeAsync(1000)
  expect(countdown.text()).toBe('01:02:04')

  countdown.props.time = 1500
  await vi.advanceTimersByTimeAsync(2000)
  expect(countdown.text()).toBe('00:00:00')
  expect(countdown.events).toEqual(['start', 'progress', 'progress', 'end'])

  countdown.props.endTime = serverNow() + 1500
  await vi.advanceTimersByTimeAsync(1000)
  expect(countdown.text()).toBe('00:00:00')
  // 500 ms were left and 1500 are added, so 2000 ms show as two seconds; advancing by 0 only lets
  // Vue render.
  countdown.props.endTime += 1500
  await vi.advanceTimersByTimeAsync(0)
  expect(countdown.text()).toBe('00:00:02')
})

test('goes on evenly when the time of the phone is set', async () => {
  const countdown = show(10_000)
  vi.setSystemTime(Date.now() + 60_000)
  await vi.advanceTimersByTimeAsync(3000)
  expect(countdown.text()).toBe('00:00:07')
  vi.setSystemTime(Date.now() - 120_000)
  await vi.advanceTimersByTimeAsync(3000)
  expect(countdown.text()).toBe('00:00:04')
})

test('all countdowns share one timer, which stops with the last of them', async () => {
  const countdowns = Array.from({ length: 60 }, (_, i) => show(i * 1000))
  expect(vi.getTimerCount()).toBe(1)
  show(5000, { interval: 500 })
  expect(vi.getTimerCount()).toBe(2)
  await vi.advanceTimersByTimeAsync(10_000)
  // The times run from 0 to 59 seconds, so after ten seconds those of 0 to 10 have ended, which
  // makes 11.
  expect(countdowns.filter(({ events }) => events.includes('end'))).toHaveLength(11)
  unmountAll()
  expect(vi.getTimerCount()).toBe(0)
})

test('pauses while the page is hidden, and catches up when it is shown again', async () => {
  const resting = show(10_000)
  const steady = show(10_000, { background: true })
  hidePage(true)
  await vi.advanceTimersByTimeAsync(15_000)
  expect(resting.events).toEqual(['start'])
  expect(steady.events).toContain('end')
  hidePage(false)
  await vi.advanceTimersByTimeAsync(1000)
  // The hidden seconds are not reported one by one: the first tick afterwards goes straight to the
  // end.
  expect(resting.events).toEqual(['start', 'end'])
})
