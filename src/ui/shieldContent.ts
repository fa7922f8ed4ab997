/** Milliseconds within which nobody can have seen where things stand now. */
const HASTE = 350

const shield = document.createElement('div')
// below the bars, which stay where they are
shield.style.cssText = 'position: fixed; top: 0; right: 0; bottom: 0; left: 0; z-index: 99'

let timer: ReturnType<typeof setTimeout> | undefined

/** For when the content of the page has moved by itself: a tap that comes at once was aimed at what stood there before. */
export function shieldContent() {
  document.body.append(shield)
  clearTimeout(timer)
  timer = setTimeout(() => shield.remove(), HASTE)
}
