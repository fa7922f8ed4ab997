/**
 * Milliseconds that people need to notice a change. A tap within that time was aimed at what stood there before, so
 * - the place of each tap is watched for that long (`app/doubleTaps.ts`), which holds for all pages by itself;
 * - `shieldContent` covers content that moves without a tap, or long after it;
 * - the bars with the buttons that send something take no taps when they are new (`k-fresh` in `kit.css`);
 * - passing messages stay open (`isSeen` in `dialogs/dialog.ts`), as they may open at any time.
 */
export const HASTE = 350
document.documentElement.style.setProperty('--haste', `${HASTE}ms`)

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
