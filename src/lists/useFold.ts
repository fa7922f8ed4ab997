import { computed, shallowRef } from 'vue'

const openRow = shallowRef<symbol>()

/** Folds out one row of a list at a time. */
export function useFold() {
  const me = Symbol()
  const isOpen = computed(() => openRow.value === me)

  function toggle() {
    openRow.value = isOpen.value ? undefined : me
  }

  return { isOpen, toggle }
}
