/*
 * Mounts `useLoad` with fixed replies and checks that each ends in the expected state and reaches
 * only one of the two callbacks.
 */
import { expect, test, vi } from 'vitest'
import { mountComposable } from '@/testing/mount'
import { useLoad } from './useLoad'

test.each([
  [null, 'failed'],
  ['', 'failed'],
  [{}, 'failed'],
  [[], 'loaded'],
  [undefined, 'loaded'],
  [{ cards: [] }, 'loaded'],
])('a reply of %j counts as %s', async (answer, expected) => {
  const [use, failed] = [vi.fn(), vi.fn()]
  const page = mountComposable(() => useLoad(async () => answer, use, failed))
  // Loading starts with the mount and its promise isn't at hand, so the state is polled.
  await vi.waitFor(() => expect(page.state).not.toBe('loading'))
  expect(page.state).toBe(expected)
  expect([use.mock.calls.length, failed.mock.calls.length]).toEqual(expected === 'loaded' ? [1, 0] : [0, 1])
})
