import { computed, onScopeDispose, ref, watch } from 'vue'

/** As many cards as a phone shows at once. */
const STEP = 6
/** Time for the browser to show what is there. */
const PAINTED = 50

/**
 * After `begin` the cards come step by step: those on the screen show at once, while a cheap phone needs half a
 * second for a long tab.
 */
export function useCardsInSteps<T>(all: () => readonly T[]) {
  // who comes back to a place farther down needs them all
  const count = ref(Number.POSITIVE_INFINITY)
  let next: ReturnType<typeof setTimeout> | undefined

  function begin() {
    count.value = STEP
  }

  watch(
    [count, all],
    () => {
      clearTimeout(next)
      if (count.value >= all().length) return
      next = setTimeout(() => {
        count.value += STEP
      }, PAINTED)
    },
    { flush: 'post' },
  )
  onScopeDispose(() => clearTimeout(next))

  return { cards: computed(() => all().slice(0, count.value)), begin }
}
