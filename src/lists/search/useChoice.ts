import { computed, type Ref, shallowRef } from 'vue'

/** Compares the chosen filters with those of the last search, so that old results are not taken for new ones. */
export function useChoice(choice: () => object, isSearching: Readonly<Ref<boolean>>) {
  const searched = shallowRef<string>()
  // a field that was emptied counts like one that was never filled
  const textOf = () => JSON.stringify(choice(), (_, value) => (value === '' ? undefined : value))

  const isAnother = () => textOf() !== searched.value
  const isOutdated = computed(() => searched.value !== undefined && !isSearching.value && isAnother())

  function keepChoice() {
    searched.value = textOf()
  }

  return { isAnother, isOutdated, keepChoice }
}
