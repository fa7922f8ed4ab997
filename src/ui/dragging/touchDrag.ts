interface Margins {
  top?: number
  bottom?: number
  left?: number
  right?: number
}

const TAP = 200

const within = (value: number, low: number, high: number) => (value > high ? high : Math.max(value, low))

/** Lets the player drag a floating element within margins; a quick tap still clicks. */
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
      // offsetLeft and offsetTop are rounded, which would move it from under the finger
      const place = element.getBoundingClientRect()
      const newLeft = within(place.left + x - oldX, left, page.clientWidth - right - place.width)
      const newTop = within(place.top + y - oldY, top, page.clientHeight - bottom - place.height)
      // it may have been positioned by its right or bottom edge
      Object.assign(element.style, {
        left: `${newLeft}px`,
        top: `${newTop}px`,
        right: 'auto',
        bottom: 'auto',
      })
    },
    active,
  )

  // the target may be an SVG icon, which has no click method
  handle.addEventListener('touchend', ({ target }) => {
    const click = new MouseEvent('click', { bubbles: true, cancelable: true })
    if (Date.now() - startedAt < TAP) target?.dispatchEvent(click)
  })
}
