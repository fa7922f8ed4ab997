/** How much of an element stays in view when it is dragged down. */
const HANDLE_HEIGHT = 39

const clamp = (value: number, most: number) => Math.max(0, Math.min(value, most))

/** For wide screens: lets a chat room be dragged by its handle, but never out of view at the top or the sides. */
export function registerDragElement(element: HTMLElement, handle: HTMLElement) {
  handle.onmousedown = (press) => {
    press.preventDefault()
    let { clientX, clientY } = press

    document.onmousemove = (move) => {
      move.preventDefault()
      const left = element.offsetLeft + move.clientX - clientX
      const top = element.offsetTop + move.clientY - clientY
      element.style.left = `${clamp(left, window.innerWidth - element.offsetWidth)}px`
      element.style.top = `${clamp(top, window.innerHeight - HANDLE_HEIGHT)}px`
      clientX = move.clientX
      clientY = move.clientY
    }
    document.onmouseup = () => {
      document.onmousemove = null
      document.onmouseup = null
    }
  }
}
