/*
 * Times taps and frames with the page's own clock, so the way between runner and browser does not
 * count. slowDown has to run before a measurement to show in it. tapToPaint returns a sorted list,
 * from which report picks median and worst by position.
 */
import type { Page } from '@playwright/test'
import { test } from './client'

const SLOWDOWN = 6

/** Makes the phone as slow as a cheap one. */
export async function slowDown(page: Page) {
  const devTools = await page.context().newCDPSession(page)
  await devTools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN })
}

/** Milliseconds from each tap to the frame that shows it, in order of size. */
export async function tapToPaint(page: Page, selector: string, taps = 20) {
  return page.evaluate(
    async ([selector, taps]) => {
      // The timeout is set within the frame's callback and so fires after it, when the browser has
      // had its chance to paint.
      const frame = () => new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))
      const times: number[] = []
      for (let i = 0; i < taps; i++) {
        const targets = document.querySelectorAll<HTMLElement>(selector)
        await frame()
        const start = performance.now()
        // Steps of 7 spread the taps: ten targets are hit as 0, 7, 4, 1. Without targets the index
        // is NaN and nothing is clicked.
        targets[(i * 7) % targets.length]?.click()
        await frame()
        times.push(Math.round(performance.now() - start))
      }
      return times.sort((a, b) => a - b)
    },
    [selector, taps] as const,
  )
}

/** The longest time that the page stood still during some work. */
export async function longestFrame(page: Page, work: () => Promise<unknown>, settle = 2000) {
  await page.evaluate(() => {
    let last = performance.now()
    const watch = { longest: 0 }
    Object.assign(window, { frameWatch: watch })
    const next = () => {
      const now = performance.now()
      watch.longest = Math.max(watch.longest, now - last)
      last = now
      requestAnimationFrame(next)
    }
    requestAnimationFrame(next)
  })
  await work()
  // The loop keeps measuring here, so a late standstill caused by the work counts too.
  await page.waitForTimeout(settle)
  return page.evaluate(() =>
    Math.round((window as unknown as { frameWatch: { longest: number } }).frameWatch.longest),
  )
}

export function report(what: string, milliseconds: number | number[]) {
  const text = Array.isArray(milliseconds)
    ? `median ${milliseconds[milliseconds.length >> 1]} ms, worst ${milliseconds[milliseconds.length - 1]} ms`
    : `${milliseconds} ms`
  console.log(`${test.info().title}: ${what} ${text}`)
}
