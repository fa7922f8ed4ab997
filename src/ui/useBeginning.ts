import { computed, onMounted, onUnmounted, ref, useTemplateRef, watch } from 'vue'

/** Time for the browser to show what is there, and to answer a finger. */
const PAINTED = 50
/** How many screens are drawn ahead of the one that is seen. */
const AHEAD = 3

interface Options {
  /** How many items are drawn at once: few enough not to hold up a cheap phone. */
  step?: number
  /** Begins with all of them, for who comes back to a place farther down. */
  startsWhole?: boolean
}

/**
 * Draws only the beginning of a long list, and more of it step by step while the element with the ref "end", which
 * holds it or stands behind it, ends near the screen. `begin` starts over, for a list that is another one now.
 */
export function useBeginning<T>(items: () => readonly T[], { step = 20, startsWhole = false }: Options = {}) {
  const drawn = ref(startsWhole ? Number.POSITIVE_INFINITY : step)
  const end = useTemplateRef<HTMLElement>('end')
  let next: ReturnType<typeof setTimeout> | undefined

  function isNear() {
    // a hidden list has no place on the screen
    const [place] = end.value?.getClientRects() ?? []
    return !!place && place.bottom < (1 + AHEAD) * window.innerHeight
  }

  function grow() {
    next = undefined
    if (drawn.value >= items().length || !isNear()) return
    drawn.value += step
    wait()
  }

  function wait() {
    next ??= setTimeout(grow, PAINTED)
  }

  function begin() {
    drawn.value = step
  }

  watch([() => items().length, drawn], ([length]) => {
    if (!length) begin()
    wait()
  })
  onMounted(() => {
    wait()
    // whatever it is that scrolls
    document.addEventListener('scroll', wait, { capture: true, passive: true })
  })
  onUnmounted(() => {
    clearTimeout(next)
    document.removeEventListener('scroll', wait, { capture: true })
  })

  return { shown: computed(() => items().slice(0, drawn.value)), begin }
}
