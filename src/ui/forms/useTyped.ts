import { computed, type Ref, shallowRef } from 'vue'

const write = (value: unknown) => (Number.isNaN(value) ? '' : String(value))

/**
 * The text in a field beside the value that is read from it. What a person types there is never rewritten under his
 * fingers, and his caret never jumps; `leave` tidies the text, unless it holds no value (NaN).
 */
export function useTyped<Value>(value: Ref<Value>, read: (text: string) => Value) {
  const typed = shallowRef(write(value.value))

  const text = computed({
    // a value that came from elsewhere takes the place of what was typed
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
