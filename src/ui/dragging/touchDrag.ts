interface Margins {
  top?: number
  bottom?: number
  left?: number
  right?: number
}

const TAP = 200

const within = (value: number, low: number, high: number) => (value > high ? high : Math.max(value, low))

/** Makes a floating element movable with one finger inside margins; a quick tap still clicks. */
export function registerTouchDrag(element: HTMLElement, handle: HTMLElement, margins: Margins = {}) {
  const { top = 0, bottom = 0, left = 0, right = 0 } = margins
  const active = { passive: false }
  let startedAt = 0
  let x = 0
  let y = 0

  function remember({ touches }: TouchEvent) {
    x = touches[0]?.clientX ?? x
    y = touches[0]?.clientY ?? y
  }

  handle.addEventListener(
    'touchstart',
    (event) => {
      event.preventDefault()
      startedAt = Date.now()
      remember(event)
    },
    active,
  )

  handle.addEventListener(
    'touchmove',
    (event) => {
      event.preventDefault()
      const page = document.documentElement
      const [oldX, oldY] = [x, y]
      remember(event)
      // unlike its offsets these aren't rounded, so that it stays under the finger
      const place = element.getBoundingClientRect()
      const newLeft = within(place.left + x - oldX, left, page.clientWidth - right - place.width)
      const newTop = within(place.top + y - oldY, top, page.clientHeight - bottom - place.height)
      // it may have been placed by its other edges
      Object.assign(element.style, {
        left: `${newLeft}px`,
        top: `${newTop}px`,
        right: 'auto',
        bottom: 'auto',
      })
    },
    active,
  )

  // the finger may have met an icon, which has no method `click`
  handle.addEventListener('touchend', ({ target }) => {
    const click = new MouseEvent('click', { bubbles: true, cancelable: true })
    if (Date.now() - startedAt < TAP) target?.dispatchEvent(click)
  })
}
