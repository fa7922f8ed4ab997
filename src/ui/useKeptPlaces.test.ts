/*
 * Removes one item and then adds another, to check that the gap lasts exactly until the addition.
 */
import { expect, test } from 'vitest'
import { nextTick, ref } from 'vue'
import { mountComposable } from '@/testing/mount'
import { useKeptPlaces } from './useKeptPlaces'

test('a removed item leaves a gap until the next one is added, at the end as in the list', async () => {
  const chosen = ref(['a', 'b', 'c'])
  const page = mountComposable(() => ({ places: useKeptPlaces(() => chosen.value) }))
  const shown: unknown[] = []
  for (const next of [
    ['a', 'c'],
    ['a', 'c', 'd'],
  ]) {
    chosen.value = next
    await nextTick()
    // Each change puts a new array into `places`, so the one stored here stays as it was.
    shown.push(page.places)
  }
  expect(shown).toEqual([
    ['a', undefined, 'c'],
    ['a', 'c', 'd'],
  ])
})
