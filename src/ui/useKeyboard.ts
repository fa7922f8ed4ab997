import { onMounted, onUnmounted, shallowRef } from 'vue'

/** Below this part of the screen the page has given way to the keyboard, not only to the browser's own bars. */
const LEAST = 0.65

/** Whether the keyboard has taken room from the page for a text of several lines. */
export function useKeyboard() {
  const isWriting = shallowRef(false)

  function update() {
    const isSmall = window.innerHeight < window.screen.height * LEAST
    isWriting.value = isSmall && !!document.activeElement?.matches('textarea')
  }

  onMounted(() => window.addEventListener('resize', update))
  onUnmounted(() => window.removeEventListener('resize', update))
  return { isWriting }
}
