import { expect, type Locator } from '@playwright/test'

/** Taps a button once it no longer shows that its last request is on its way. */
export async function tapWhenIdle(button: Locator) {
  await expect(button).not.toHaveAttribute('aria-busy', 'true')
  await button.tap()
}

/**
 * Taps several times on the same place. The page itself times the later taps, since those of the runner could come too
 * late on a busy machine.
 */
export async function tapOften(target: Locator, times: number, pause: number) {
  const later = target.page().evaluate(
    ([times, pause]) =>
      new Promise<void>((resolve) => {
        async function tapOn({ clientX, clientY }: MouseEvent) {
          const tap = { bubbles: true, cancelable: true, detail: 1, clientX, clientY }
          for (let i = 1; i < times; i++) {
            await new Promise((wait) => setTimeout(wait, pause))
            document.elementFromPoint(clientX, clientY)?.dispatchEvent(new MouseEvent('click', tap))
          }
          resolve()
        }
        window.addEventListener('click', tapOn, { once: true })
      }),
    [times, pause] as const,
  )
  await target.tap()
  await later
}

/** Taps twice, as people do out of habit. */
export const doubleTap = (target: Locator) => tapOften(target, 2, 150)
