/*
 * Follows one list through its restless and quiet phases with fake timers: 5000 milliseconds
 * without a touch separate the two, counted from the start or from the last touch.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick, ref } from 'vue'
import { mountComposable } from '@/testing/mount'
import { useSteadyList } from './useSteadyList'

beforeEach(() => {
  vi.useFakeTimers()
  return () => vi.useRealTimers()
})

it('a list keeps its order until the page has not been touched for a while', async () => {
  const rooms = ref(['tom', 'eva', 'bob'])
  const list = mountComposable(() => useSteadyList(() => rooms.value, String))
  const becomes = async (...names: string[]) => {
    rooms.value = names
    await nextTick()
    return list.shown
  }
  expect(await becomes('new', 'bob', 'tom')).toEqual(['tom', 'eva', 'bob', 'new'])

  vi.advanceTimersByTime(4000)
  document.dispatchEvent(new Event('touchstart'))
  vi.advanceTimersByTime(4000)
  // 8000 milliseconds have passed, but only 4000 since the touch, which started the count again.
  expect(list.shown).toEqual(['tom', 'eva', 'bob', 'new'])
  vi.advanceTimersByTime(1000)
  expect(list.shown).toEqual(['new', 'bob', 'tom'])
  // The page is still quiet, so a new order shows at once.
  expect(await becomes('tom', 'new', 'bob')).toEqual(['tom', 'new', 'bob'])

  document.dispatchEvent(new Event('touchstart'))
  // After the touch, items that left keep their places again.
  expect(await becomes('eva')).toEqual(['tom', 'new', 'bob', 'eva'])
  list.renew()
  expect(list.shown).toEqual(['eva'])
})
