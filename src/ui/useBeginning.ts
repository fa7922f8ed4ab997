import { computed, onMounted, onUnmounted, ref, useTemplateRef, watch } from 'vue'

/** Milliseconds between steps, for the browser to paint and to handle taps. */
const PAINTED = 50
/** Milliseconds until a hidden list is looked at again, as nothing tells when it shows. */
const HIDDEN = 500
/** How many screens to render ahead. */
const AHEAD = 3

interface Options {
  /** Items per step: few enough not to block a cheap phone. */
  step?: number
  /** Renders all items at once, to restore a position farther down. */
  startsWhole?: boolean
}

/**
 * Renders only the beginning of a long list, and more as the player scrolls. The element with the ref "end" must
 * contain the list or follow it. `begin` starts over with a new list.
 */
export function useBeginning<T>(items: () => readonly T[], { step = 20, startsWhole = false }: Options = {}) {
  const drawn = ref(startsWhole ? Number.POSITIVE_INFINITY : step)
  const end = useTemplateRef<HTMLElement>('end')
  let next: ReturnType<typeof setTimeout> | undefined

  function grow() {
    next = undefined
    if (drawn.value >= items().length) return
    // a hidden list has no rectangles
    const [place] = end.value?.getClientRects() ?? []
    if (!place) {
      next = setTimeout(grow, HIDDEN)
    } else if (place.bottom < (1 + AHEAD) * window.innerHeight) {
      drawn.value += step
      wait()
    }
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
    // captures the scrolling of any ancestor
    document.addEventListener('scroll', wait, { capture: true, passive: true })
  })
  onUnmounted(() => {
    clearTimeout(next)
    document.removeEventListener('scroll', wait, { capture: true })
  })

  return { shown: computed(() => items().slice(0, drawn.value)), begin }
}
