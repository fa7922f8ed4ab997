/*
 * Steps a throttle through three intervals on fake timers.
 */
import { expect, test, vi } from 'vitest'
import { throttle } from './throttle'

test('runs immediately, then once more for all calls in between', () => {
  vi.useFakeTimers()
  const limit = throttle(60_000)
  const runs: string[] = []
  for (const name of ['first', 'second', 'third']) limit(() => runs.push(name))
  expect(runs).toEqual(['first'])
  vi.advanceTimersByTime(60_000)
  expect(runs).toEqual(['first', 'third'])
  // The delayed run of 'third' began a new interval, so this call waits.
  limit(() => runs.push('fourth'))
  expect(runs).toHaveLength(2)
  // 'fourth' runs after one minute, and its own interval ends after the second.
  vi.advanceTimersByTime(120_000)
  limit(() => runs.push('fifth'))
  expect(runs).toEqual(['first', 'third', 'fourth', 'fifth'])
  vi.useRealTimers()
})
