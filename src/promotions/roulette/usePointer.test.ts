/*
 * Runs the needle on a fake clock and checks where it rests, when its promise resolves and that it
 * then stands still. Leaving in mid-turn and a prize without a sector must resolve the promise
 * too.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { RoulettePrizeType } from '@/core/constants'
import { mountComposable } from '@/testing/mount'
import { RoulettePrizeIndex, SECTOR_DEG } from './prizes'
import { usePointer } from './usePointer'

beforeEach(() => {
  // The pointer counts its 10 ms steps from performance.now inside animation frames, so both have
  // to be faked together.
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'cancelAnimationFrame', 'performance'] })
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const { NONE, TREASURE, ONEDOLLAR, RED, SIGN } = RoulettePrizeType

// Luck picks the sector and the stopping angle: 0 takes the first matching sector at its very
// start, 0.999 the last one 5 degrees in.
test.each([0, 0.5, 0.999])(
  'the needle rests on what was won, draw after draw, with luck %d',
  async (luck) => {
    vi.spyOn(Math, 'random').mockReturnValue(luck)
    const pointer = mountComposable(usePointer)
    for (const prize of [RED, NONE, TREASURE, SIGN, SIGN, ONEDOLLAR, NONE]) {
      pointer.RotatePointer()
      vi.advanceTimersByTime(130 + 700 * luck)
      const rested = vi.fn()
      pointer.StartPointerSlowDown(prize).then(rested)
      // Braking starts when the needle first passes the top and is spread over about 720 steps, or
      // 7.2 seconds; the tenth pass comes earlier, so the rest falls between 4.5 and 8 seconds.
      await vi.advanceTimersByTimeAsync(4500)
      expect(rested).not.toBeCalled()
      await vi.advanceTimersByTimeAsync(3500)
      expect(rested).toBeCalled()
      const deg = pointer.PointerCurrentDeg
      // A sector spans 360 / 8 = 45 degrees, so 100 degrees is index 2, RED.
      expect(RoulettePrizeIndex[Math.floor(deg / SECTOR_DEG)]).toBe(prize)
      await vi.advanceTimersByTimeAsync(1000)
      expect(pointer.PointerCurrentDeg).toBe(deg)
    }
  },
)

test('who leaves while the needle turns learns the result at once', async () => {
  const scope = effectScope()
  const pointer = scope.run(usePointer)
  pointer?.RotatePointer()
  const rested = vi.fn()
  pointer?.StartPointerSlowDown(RED).then(rested)
  vi.advanceTimersByTime(500)
  scope.stop()
  // Nothing advances the clock any more, so this call has to resolve without a frame or the test
  // would hang.
  await pointer?.StartPointerSlowDown(RED)
  expect(rested).toBeCalled()
})

test('a prize that is not on the wheel stops the needle and lets the player go on', async () => {
  const pointer = mountComposable(usePointer)
  pointer.RotatePointer()
  vi.advanceTimersByTime(500)
  await pointer.StartPointerSlowDown(9 as never)
  const deg = pointer.PointerCurrentDeg
  vi.advanceTimersByTime(500)
  expect(pointer.PointerCurrentDeg).toBe(deg)
})
