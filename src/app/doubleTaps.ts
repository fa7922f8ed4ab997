import { HASTE } from '@/ui/shieldContent'

const CONTROLS = 'a, button, input, label, select, summary, textarea'

/** Half the side of the cover: the second tap lands near the first one. */
const REACH = 30

/** What a tap on this place does. The state of a switch or a spinner in a button is no part of that. */
function actionAt(x: number, y: number) {
  const hit = document.elementFromPoint(x, y)
  const control = hit?.closest(CONTROLS)
  const names = ['aria-label', 'aria-expanded'].map((name) => control?.getAttribute(name))
  return [control ?? hit, control?.textContent, ...names, window.location.href]
}

/**
 * Keeps the second tap of a double tap from hitting what the first one has brought under the finger. For a moment after
 * each tap its place is watched, and covered as soon as a tap there would do something else. A cover, unlike a listener
 * that drops the tap, is also seen by browser tests, which wait until it is gone.
 */
export function stopDoubleTaps() {
  const cover = document.createElement('div')
  cover.style.cssText = `position: fixed; z-index: 9999; padding: ${REACH}px; margin: -${REACH}px`
  let place = { x: 0, y: 0 }
  let action: unknown[] = []
  let frame = 0
  let timer: ReturnType<typeof setTimeout> | undefined
  /** When players have seen what the tap has brought, by `performance.now()`. */
  let seenAt = 0

  function stop() {
    cancelAnimationFrame(frame)
    cover.remove()
    timer = undefined
  }

  function stopIn(milliseconds: number) {
    clearTimeout(timer)
    timer = setTimeout(stop, milliseconds)
  }

  function look() {
    cancelAnimationFrame(frame)
    const now = actionAt(place.x, place.y)
    if (now.every((part, i) => part === action[i])) {
      frame = requestAnimationFrame(look)
      return
    }
    document.body.append(cover)
    seenAt = performance.now() + HASTE
    stopIn(HASTE)
  }

  function tap(event: MouseEvent) {
    // a click by the keyboard or by code
    if (!event.detail) return
    // not from now on, or who taps on and on would never get through
    if (event.target === cover) return stopIn(seenAt - performance.now())
    stopIn(HASTE)
    place = { x: event.clientX, y: event.clientY }
    cover.remove()
    cover.style.left = `${place.x}px`
    cover.style.top = `${place.y}px`
    action = actionAt(place.x, place.y)
    cancelAnimationFrame(frame)
    frame = requestAnimationFrame(look)
  }

  /** On a busy phone the next tap can come before the next frame, and its click long after its touch. */
  function touch() {
    if (!timer) return
    if (cover.isConnected) stopIn(HASTE)
    else look()
  }

  window.addEventListener('click', tap, true)
  for (const name of ['touchstart', 'mousedown']) {
    window.addEventListener(name, touch, { capture: true, passive: true })
    // menus close at touches outside of them, and fields lose the focus
    cover.addEventListener(name, (event) => event.stopPropagation())
  }
  cover.addEventListener('mousedown', (event) => event.preventDefault())
}
