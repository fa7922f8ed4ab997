import { computed, type Ref, shallowRef } from 'vue'

/**
 * The text in a field beside the value that is read from it. What a person types there is never rewritten under his
 * fingers, and his caret never jumps; `leave` tidies the text, unless no value could be read from it.
 */
export function useTyped<Value>(
  value: Ref<Value>,
  read: (text: string) => Value,
  write: (value: Value) => string = String,
) {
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
    if (value.value !== '' || !typed.value.trim()) typed.value = write(value.value)
  }

  return { text, leave }
}
