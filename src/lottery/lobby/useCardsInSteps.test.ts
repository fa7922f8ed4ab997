/*
 * Checks how many cards `useCardsInSteps` shows right after a tab is tapped and once its timers
 * have run.
 */
import { expect, test, vi } from 'vitest'
import { effectScope, nextTick, ref } from 'vue'
import { useCardsInSteps } from './useCardsInSteps'

test('every tab that is tapped ends with all of its cards', async () => {
  vi.useFakeTimers()
  const tabs = [Array.from({ length: 27 }, (_, i) => i), [1, 2, 3]]
  const shown = ref(0)
  const scope = effectScope()
  const { cards, begin } = scope.run(() => useCardsInSteps(() => tabs[shown.value] ?? [])) as ReturnType<
    typeof useCardsInSteps<number>
  >
  expect(cards.value).toHaveLength(27)
  // The long tab grows 6, 12, 18, 24, 30 in 200 ms. Its first tap finds the count at 6 already, so
  // only the new list starts the steps; its second keeps the list, so only the count does.
  for (const [tab, first, last] of [
    [1, 3, 3],
    [0, 6, 27],
    [0, 6, 27],
  ] as const) {
    begin()
    shown.value = tab
    await nextTick()
    expect(cards.value).toHaveLength(first)
    await vi.advanceTimersByTimeAsync(1000)
    expect(cards.value).toHaveLength(last)
  }
  scope.stop()
  vi.useRealTimers()
})
