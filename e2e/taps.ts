import { expect, type Locator } from '@playwright/test'

/** Taps a button once it no longer shows that its last request is on its way. */
export async function tapWhenIdle(button: Locator) {
  await expect(button).not.toHaveAttribute('aria-busy', 'true')
  await button.tap()
}

/**
 * Taps twice on the same place, as people do out of habit. The page itself times the second tap, since one of the
 * runner could come too late on a busy machine.
 */
export async function doubleTap(target: Locator) {
  const second = target.page().evaluate(
    () =>
      new Promise<void>((resolve) => {
        function tapAgain({ clientX, clientY }: MouseEvent) {
          const tap = { bubbles: true, cancelable: true, detail: 1, clientX, clientY }
          document.elementFromPoint(clientX, clientY)?.dispatchEvent(new MouseEvent('click', tap))
          resolve()
        }
        window.addEventListener('click', (first) => setTimeout(tapAgain, 150, first), { once: true })
      }),
  )
  await target.tap()
  await second
}
