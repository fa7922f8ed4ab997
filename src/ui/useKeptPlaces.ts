import { shallowRef, watch } from 'vue'

/**
 * Arranges chosen items so that none moves under the finger when another is removed: that one leaves a gap (undefined),
 * which the next one fills.
 */
export function useKeptPlaces(chosen: () => readonly string[]) {
  const places = shallowRef<readonly (string | undefined)[]>([])

  function place(items: readonly string[]) {
    const kept = places.value.map((item) => (item && items.includes(item) ? item : undefined))
    for (const item of items) {
      if (kept.includes(item)) continue
      const gap = kept.indexOf(undefined)
      kept[gap < 0 ? kept.length : gap] = item
    }
    places.value = kept
  }
  watch(() => [...chosen()], place, { immediate: true })

  return places
}
