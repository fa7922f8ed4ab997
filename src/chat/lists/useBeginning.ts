import { computed, nextTick, onMounted, onUnmounted, ref, useTemplateRef } from 'vue'

const BLOCK = 50

/** Draws only the beginning of a long list, and more as the element with the ref "end", behind it, comes near. */
export function useBeginning<T>(items: () => readonly T[]) {
  const drawn = ref(BLOCK)
  const end = useTemplateRef<HTMLElement>('end')
  const shown = computed(() => items().slice(0, drawn.value))

  async function grow() {
    // a hidden list has no place on the screen
    const [place] = end.value?.getClientRects() ?? []
    if (!place || place.top > 2 * window.innerHeight || drawn.value >= items().length) return
    drawn.value += BLOCK
    await nextTick()
    grow()
  }

  onMounted(() => window.addEventListener('scroll', grow, { passive: true }))
  onUnmounted(() => window.removeEventListener('scroll', grow))
  return shown
}
