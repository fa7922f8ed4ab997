import { computed, type Ref, shallowRef } from 'vue'

const write = (value: unknown) => (Number.isNaN(value) ? '' : String(value))

/**
 * Keeps the text of a field apart from the value that is read from it, so that neither the text nor the caret changes
 * while somebody types. `leave` tidies the text, unless it can't be read (NaN).
 */
export function useTyped<Value>(value: Ref<Value>, read: (text: string) => Value) {
  const typed = shallowRef(write(value.value))

  const text = computed({
    // a value that was set elsewhere replaces the typed text
    get: () => (Object.is(read(typed.value), value.value) ? typed.value : write(value.value)),
    set(text) {
      typed.value = text
      value.value = read(text)
    },
  })

  function leave() {
    if (!Number.isNaN(value.value)) typed.value = write(value.value)
  }

  return { text, leave }
}
