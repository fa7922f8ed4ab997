import { computed, type Ref, shallowRef } from 'vue'

/** Compares what a player has chosen with what was searched last: old results must not be read as the new choice. */
export function useChoice(choice: () => object, isSearching: Readonly<Ref<boolean>>) {
  const searched = shallowRef<string>()
  // a name that was typed and deleted again counts as none
  const textOf = () => JSON.stringify(choice(), (_, value) => (value === '' ? undefined : value))

  const isAnother = () => textOf() !== searched.value
  const isOutdated = computed(() => searched.value !== undefined && !isSearching.value && isAnother())

  function keepChoice() {
    searched.value = textOf()
  }

  return { isAnother, isOutdated, keepChoice }
}
