import { onMounted, onUnmounted, shallowRef } from 'vue'

/** A window below this share of the screen height means that the keyboard is open, not just the browser's bars. */
const LEAST = 0.65

/** Whether the player is typing in a text area with the keyboard open. */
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
