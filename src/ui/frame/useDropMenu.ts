import { onMounted, onUnmounted, ref, useTemplateRef, watch } from 'vue'
import { useRoute } from 'vue-router'

const taps = ['touchstart', 'mousedown']

/**
 * The open state of a menu that folds by itself when the player taps beside it or leaves the page. The element
 * that holds the menu and its button has the ref "dropMenu".
 */
export function useDropMenu() {
  const route = useRoute()
  const dropMenu = useTemplateRef<HTMLElement>('dropMenu')
  const showMenu = ref(false)

  function fold() {
    showMenu.value = false
  }

  function tap({ target }: Event) {
    // a message about what was tapped in the menu leaves it open
    const isMessage = target instanceof Element && target.closest('.k-mask')
    if (!isMessage && !dropMenu.value?.contains(target as Node)) fold()
  }

  watch(() => route.path, fold)
  onMounted(() => {
    for (const event of taps) document.addEventListener(event, tap, { passive: true })
  })
  onUnmounted(() => {
    for (const event of taps) document.removeEventListener(event, tap)
  })

  return showMenu
}
