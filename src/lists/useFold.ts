import { computed, shallowRef } from 'vue'

const openRow = shallowRef<symbol>()

/** Whether a row of a list is open: the next one that opens closes it. */
export function useFold() {
  const me = Symbol()
  const isOpen = computed(() => openRow.value === me)

  function toggle() {
    openRow.value = isOpen.value ? undefined : me
  }

  return { isOpen, toggle }
}
