/*
 * Mounts the gesture board and draws on it with made-up touch and mouse events. Each finished
 * drawing reaches `storePass`, and the tests compare the points it received as text. Fake timers
 * control how long a drawing stays before the next one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { mount } from '@/testing/mount'
import GestureLock from './GestureLock.vue'
import { checkPass, type GesturePoint, passText } from './useGestureLock'

const storePass = vi.fn<(points: GesturePoint[]) => unknown>()
const drawn = () => storePass.mock.calls.map(([points]) => passText(points))
/**
 * The radius of a ring. The board is 14 of these wide, with the centres of its points at 3, 7 and
 * 11.
 */
const unit = 320 / 14
let board: HTMLCanvasElement

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('devicePixelRatio', 2)
  // Stands in for the drawing context: properties that were set can be read back, and any other
  // name gives a function that does nothing.
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockImplementation(function (this: HTMLCanvasElement) {
    return new Proxy({ canvas: this } as object, {
      get: (pen, name) => Reflect.get(pen, name) ?? (() => {}),
    }) as never
  })
  storePass.mockReset()
  const { element, unmount } = mount(GestureLock, { storePass })
  board = element.querySelector('canvas') as HTMLCanvasElement
  return () => {
    unmount()
    vi.unstubAllGlobals()
    vi.useRealTimers()
  }
})

/** A touch at an offset from the centre of a point, in radii of its ring. */
function touch(type: string, point = 1, right = 0, down = 0) {
  // Points count from 1, row by row: 5 is in the second column and row, so its centre is at 7
  // units, or 160 pixels.
  const clientX = unit * (3 + 4 * ((point - 1) % 3) + right)
  const clientY = unit * (3 + 4 * Math.floor((point - 1) / 3) + down)
  // Must be cancelable, or `defaultPrevented` would stay false.
  const event = Object.assign(new Event(type, { cancelable: true }), { touches: [{ clientX, clientY }] })
  board.dispatchEvent(event)
  return event
}

function draw(...points: number[]) {
  touch('touchstart', points[0])
  for (const point of points.slice(1)) touch('touchmove', point)
  // Carries the position of point 1, which must not join the drawing: a tap on 5 gives just 5.
  touch('touchend')
}

test('the surface has the pixels of the device', () => {
  expect([board.width, board.height, board.style.width]).toEqual([640, 640, '320px'])
})

// A point counts once, at its first place. A jump from 1 to 3 doesn't add the 2 between them.
test.each([
  ['a tap', [5], '5'],
  ['all points', [1, 2, 3, 4, 5, 6, 7, 8, 9], '123456789'],
  ['a point crossed again', [5, 1, 5, 9, 1], '519'],
  ['a point passed between two moves', [1, 3], '13'],
])('%s is drawn as %s', (_, points, text) => {
  draw(...points)
  expect(drawn()).toEqual([text])
})

test('a point is hit within a square, and a drawing begins on a point only', () => {
  // This corner is about 1.27 radii from the centre, outside the ring but inside its square.
  expect(touch('touchstart', 1, 0.9, -0.9).defaultPrevented).toBe(true)
  touch('touchmove', 2, 1.01)
  touch('touchend')
  vi.advanceTimersByTime(1000)
  // Two radii to the right lies midway between points 1 and 2, so no drawing begins and the move
  // to 2 adds nothing.
  touch('touchstart', 1, 2)
  touch('touchmove', 2)
  touch('touchend')
  expect(drawn()).toEqual(['1'])
})

test('the next drawing waits for the answer to the last one, not until that is cleared', async () => {
  let answer = () => {}
  storePass.mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)))
  draw(1, 2)
  await vi.advanceTimersByTimeAsync(5000)
  // Ignored, as the promise for the first drawing is still pending after five seconds.
  draw(3, 6)
  answer()
  await vi.advanceTimersByTimeAsync(500)
  touch('touchstart', 4)
  // Lets the time for clearing the old drawing run out in the middle of the new one, which must
  // keep its point 4.
  await vi.advanceTimersByTimeAsync(500)
  touch('touchmove', 7)
  touch('touchend')
  expect(drawn()).toEqual(['12', '47'])
})

test('a drawing that the system breaks off is never sent', () => {
  touch('touchstart', 1)
  touch('touchcancel')
  // The end after a cancel must not send the point that was already touched.
  touch('touchend')
  expect(storePass).not.toBeCalled()
  draw(2)
  expect(drawn()).toEqual(['2'])
})

test('the mouse may leave the board while it draws', () => {
  const at = (point: number) => ({ clientX: unit * (3 + 4 * (point - 1)), clientY: unit * 3 })
  board.dispatchEvent(new MouseEvent('mousedown', at(1)))
  // Moves are sent to the window, since the board gets none while the mouse is outside it.
  window.dispatchEvent(new MouseEvent('mousemove', { clientX: -50, clientY: -50 }))
  window.dispatchEvent(new MouseEvent('mousemove', at(2)))
  window.dispatchEvent(new MouseEvent('mouseup'))
  expect(drawn()).toEqual(['12'])
})

test('two drawings are the same when they take the same way', () => {
  // All points share one position, so only their indexes and order can make a difference.
  const way = (...indexes: number[]) => indexes.map((index) => ({ x: 0, y: 0, index }))
  expect(checkPass(way(1, 2, 3), way(1, 2, 3))).toBe(true)
  expect(checkPass(way(1, 2, 3), way(3, 2, 1))).toBe(false)
})
