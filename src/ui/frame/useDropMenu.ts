import { onMounted, onUnmounted, ref, useTemplateRef, watch } from 'vue'
import { useRoute } from 'vue-router'
import { usePhoneBack } from './useBack'

const taps = ['touchstart', 'mousedown']

/**
 * The open state of a menu that closes when the player taps outside, goes back or leaves the page. The element around
 * the menu and its button needs the ref "dropMenu".
 */
export function useDropMenu() {
  const route = useRoute()
  const dropMenu = useTemplateRef<HTMLElement>('dropMenu')
  const showMenu = ref(false)

  function fold() {
    showMenu.value = false
  }

  function tap({ target }: Event) {
    // taps on a message, which may be about the menu, don't close it
    const isMessage = target instanceof Element && target.closest('.k-mask')
    if (!isMessage && !dropMenu.value?.contains(target as Node)) fold()
  }

  watch(() => route.path, fold)
  usePhoneBack(fold, () => showMenu.value)
  onMounted(() => {
    for (const event of taps) document.addEventListener(event, tap, { passive: true })
  })
  onUnmounted(() => {
    for (const event of taps) document.removeEventListener(event, tap)
  })

  return showMenu
}
