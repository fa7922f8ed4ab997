/** Milliseconds that people need to notice a change. */
const HASTE = 350

const shield = document.createElement('div')
// the bars lie above it, as they don't move
shield.style.cssText = 'position: fixed; top: 0; right: 0; bottom: 0; left: 0; z-index: 99'

let timer: ReturnType<typeof setTimeout> | undefined

/** Call this when the page content moves by itself, as a tap right after that was aimed at something else. */
export function shieldContent() {
  document.body.append(shield)
  clearTimeout(timer)
  timer = setTimeout(() => shield.remove(), HASTE)
}
