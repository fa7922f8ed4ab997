import { onScopeDispose, shallowRef, watch } from 'vue'
import { shieldContent } from './shieldContent'

/** Milliseconds without a touch after which the list may change its order. */
const QUIET = 5000

/**
 * Keeps a list that updates by itself from moving while the player may be about to tap. Items keep their places, even
 * after they have left the list, and new ones are added at the end. The list takes its proper order once the page has
 * not been touched for a while, or when `renew` is called, as for a new search.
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
