import { shallowRef, watch } from 'vue'

/**
 * Arranges chosen items so that none moves under the finger when another is removed: that one leaves a gap (undefined),
 * which closes when the next one is added at the end.
 */
export function useKeptPlaces(chosen: () => readonly string[]) {
  const places = shallowRef<readonly (string | undefined)[]>([])

  function place(items: readonly string[]) {
    const hasNew = items.some((item) => !places.value.includes(item))
    places.value = hasNew
      ? items
      : places.value.map((item) => (item && items.includes(item) ? item : undefined))
  }
  watch(() => [...chosen()], place, { immediate: true })

  return places
}
