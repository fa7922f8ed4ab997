import { onScopeDispose, shallowRef, watch } from 'vue'
import { shieldContent } from './shieldContent'

/** Milliseconds without a touch after which nobody is aiming at anything. */
const QUIET = 5000

/**
 * Shows a list that changes by itself so that nothing in it moves while the player is about to tap. Items keep their
 * places, also those that have left the list, and new ones come last. The list takes its own order once the page has not
 * been touched for a while, and when `renew` is called, as for another search.
 */
export function useSteadyList<T>(items: () => readonly T[], idOf: (item: T) => unknown) {
  const shown = shallowRef<readonly T[]>(items())
  let isQuiet = false
  let quiet: ReturnType<typeof setTimeout> | undefined

  function renew() {
    shown.value = items()
  }

  function update() {
    const before = shown.value
    if (isQuiet) {
      renew()
      const hasMoved = before.some((item, i) => !shown.value[i] || idOf(shown.value[i]) !== idOf(item))
      if (hasMoved) shieldContent()
      return
    }
    const left = new Map(items().map((item) => [idOf(item), item]))
    const kept = before.map((item) => {
      const newest = left.get(idOf(item)) ?? item
      left.delete(idOf(item))
      return newest
    })
    shown.value = [...kept, ...left.values()]
  }
  watch(items, update)

  function noteTouch() {
    isQuiet = false
    clearTimeout(quiet)
    quiet = setTimeout(() => {
      isQuiet = true
      update()
    }, QUIET)
  }
  noteTouch()
  document.addEventListener('touchstart', noteTouch, { passive: true })
  onScopeDispose(() => {
    clearTimeout(quiet)
    document.removeEventListener('touchstart', noteTouch)
  })

  return { shown, renew }
}
