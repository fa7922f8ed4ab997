import { onScopeDispose, type ShallowRef } from 'vue'

/** A point of the board, in pixels of the canvas. */
export interface GesturePoint {
  x: number
  y: number
  /** 1 to 9, row by row from the top left. */
  index: number
}

type Position = Pick<GesturePoint, 'x' | 'y'>

/** The width and height of the board, in pixels of the page. */
const SIZE = 320
/** Points per row and per column. */
const chooseType = 3
const pointColor = 'rgba(255, 255, 255, 0.8)'
const defaultPointColor = 'rgba(255, 255, 255, 0.6)'
const lineWidth = 10
const circleWidth = 5
const SHOWN_FOR = 1000

/** The drawn pattern as a password. */
export function passText(points: GesturePoint[]) {
  return points.map(({ index }) => index).join('')
}

/** Whether both patterns are the same. */
export function checkPass(first: GesturePoint[], second: GesturePoint[]) {
  return passText(first) === passText(second)
}

/**
 * The board of the pattern password: a path through 3 x 3 points, drawn by finger or mouse. `storePass` gets the points
 * of a finished pattern in order. The pattern stays visible for a moment after `storePass` has finished, unless the
 * player starts the next one, which calls `started`.
 */
export function useGestureLock(
  canvas: Readonly<ShallowRef<HTMLCanvasElement | null>>,
  storePass: (points: GesturePoint[]) => unknown,
  started = () => {},
) {
  const devicePixelRatio = window.devicePixelRatio || 1
  let pen: CanvasRenderingContext2D
  let r = 0
  let arr: GesturePoint[] = []
  let restPoint: GesturePoint[] = []
  let lastPoint: GesturePoint[] = []
  let state: 'idle' | 'drawing' | 'asking' | 'answered' = 'idle'
  let clearing: ReturnType<typeof setTimeout> | undefined

  function init() {
    const board = canvas.value
    const context = board?.getContext('2d')
    if (!board || !context) return
    pen = context
    board.width = board.height = SIZE * devicePixelRatio
    board.style.width = board.style.height = `${SIZE}px`
    createCircle()
    bindEvent(board)
  }

  /** Clears the board. */
  function createCircle() {
    clearTimeout(clearing)
    r = pen.canvas.width / (2 + 4 * chooseType)
    arr = Array.from({ length: chooseType ** 2 }, (_, i) => ({
      x: (4 * (i % chooseType) + 3) * r,
      y: (4 * Math.floor(i / chooseType) + 3) * r,
      index: i + 1,
    }))
    restPoint = [...arr]
    lastPoint = []
    state = 'idle'
    drawRings()
  }

  function circle({ x, y }: Position, radius: number) {
    pen.beginPath()
    pen.arc(x, y, radius, 0, Math.PI * 2)
  }

  function ring(point: Position, colour: string) {
    pen.strokeStyle = colour
    pen.lineWidth = circleWidth
    circle(point, r)
    pen.stroke()
  }

  function drawRings() {
    pen.clearRect(0, 0, pen.canvas.width, pen.canvas.height)
    for (const point of arr) ring(point, defaultPointColor)
  }

  /** Draws the path on top of the board, ending at the finger if there is one. */
  function repaintGesture(colour: string, finger?: Position) {
    for (const point of lastPoint) {
      ring(point, colour)
      pen.fillStyle = colour
      circle(point, r / 2.5)
      pen.fill()
    }
    pen.strokeStyle = colour
    pen.lineWidth = lineWidth
    pen.lineJoin = 'round'
    pen.beginPath()
    for (const { x, y } of finger ? [...lastPoint, finger] : lastPoint) pen.lineTo(x, y)
    pen.stroke()
  }

  function join({ x, y }: Position) {
    const reached = restPoint.find((point) => Math.abs(point.x - x) < r && Math.abs(point.y - y) < r)
    if (!reached) return
    lastPoint.push(reached)
    restPoint = restPoint.filter((point) => point !== reached)
  }

  function start(finger: Position) {
    if (state === 'drawing' || state === 'asking') return
    if (state === 'answered') createCircle()
    started()
    join(finger)
    if (!lastPoint.length) return
    state = 'drawing'
    repaintGesture(pointColor)
  }

  function update(finger: Position) {
    if (state !== 'drawing') return
    join(finger)
    drawRings()
    repaintGesture(pointColor, finger)
  }

  async function end() {
    if (state !== 'drawing') return
    state = 'asking'
    drawRings()
    repaintGesture(pointColor)
    await storePass([...lastPoint])
    state = 'answered'
    clearing = setTimeout(createCircle, SHOWN_FOR)
  }

  /** Handles a touch that the system has interrupted, for example by a call. */
  function cancel() {
    if (state === 'drawing') createCircle()
  }

  function getPosition({ clientX, clientY }: Pick<Touch, 'clientX' | 'clientY'>): Position {
    const { left, top } = pen.canvas.getBoundingClientRect()
    return { x: (clientX - left) * devicePixelRatio, y: (clientY - top) * devicePixelRatio }
  }

  function bindEvent(board: HTMLCanvasElement) {
    const byFinger = (act: (finger: Position) => void) => (event: TouchEvent) => {
      // keeps the page from scrolling
      event.preventDefault()
      if (event.touches[0]) act(getPosition(event.touches[0]))
    }
    const active = { passive: false }
    board.addEventListener('touchstart', byFinger(start), active)
    board.addEventListener('touchmove', byFinger(update), active)
    board.addEventListener('touchend', end)
    board.addEventListener('touchcancel', cancel)

    board.addEventListener('mousedown', (event) => start(getPosition(event)))
    window.addEventListener('mousemove', moveMouse)
    window.addEventListener('mouseup', end)
  }

  function moveMouse(event: MouseEvent) {
    update(getPosition(event))
  }

  onScopeDispose(() => {
    clearTimeout(clearing)
    window.removeEventListener('mousemove', moveMouse)
    window.removeEventListener('mouseup', end)
  })

  return { init, repaintGesture }
}
