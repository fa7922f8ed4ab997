/*
 * Drags and taps a button by sending plain events to the icon inside it, from where they bubble
 * up. Sizes and positions are fixed values, so the expected places can be calculated.
 */
import { expect, test, vi } from 'vitest'
import { registerTouchDrag } from './touchDrag'

function badge() {
  const element = document.createElement('button')
  // touches land on the icon inside the button
  const icon = document.createElementNS('http://www.w3.org/2000/svg', 'svg')
  element.append(icon)
  const clicked = vi.fn()
  element.onclick = clicked
  // This place doesn't follow the style, so a second move in one test would start from 10 again.
  element.getBoundingClientRect = () => new DOMRect(10, 10, 50.4, 50.4)
  for (const name of ['clientWidth', 'clientHeight']) {
    Object.defineProperty(document.documentElement, name, { value: 400, configurable: true })
  }
  registerTouchDrag(element, element, { right: 20 })
  const touch = (type: string, clientX = 0, clientY = 0) =>
    icon.dispatchEvent(
      Object.assign(new Event(type, { bubbles: true, cancelable: true }), {
        touches: [{ clientX, clientY }],
      }),
    )
  return { element, clicked, touch }
}

// The second row hits both limits: 910 is cut to 400 - 20 - 50.4 = 329.6, and -890 to the top
// margin of 0.
test.each([
  [30, 25, '40px', '35px'],
  [900, -900, '329.6px', '0px'],
])('a finger that moves by %i, %i leaves the element at %s, %s', (x, y, left, top) => {
  const { element, touch } = badge()
  touch('touchstart')
  touch('touchmove', x, y)
  expect(element.style).toMatchObject({ left, top })
})

test.each([
  [150, 1],
  [250, 0],
])('a touch of %i ms clicks %i times', (duration, clicks) => {
  vi.useFakeTimers()
  const { clicked, touch } = badge()
  touch('touchstart')
  vi.advanceTimersByTime(duration)
  touch('touchend')
  expect(clicked).toBeCalledTimes(clicks)
  vi.useRealTimers()
})
