/*
 * Checks the styles that `resizeContent` writes, with bar heights taken from `data-height` instead
 * of a real layout.
 */
import { expect, test, vi } from 'vitest'
import { hasBackButton, resizeContent } from './useLayout'

/** A page whose bars have the heights of their labels. */
function draw(html: string) {
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function height(
    this: HTMLElement,
  ) {
    return Number(this.dataset.height)
  })
  document.body.innerHTML = html
  resizeContent()
  // The layout is written after `nextTick`, so waiting for a frame lets the styles settle before
  // they are read.
  return new Promise(requestAnimationFrame)
}

const styleOf = (selector: string) => document.querySelector<HTMLElement>(selector)?.style

test('the bars of an edge are stacked, and the content keeps clear of them', async () => {
  await draw(`<div class="contentwrap">
    <i class="fixtop" data-height="48" id="topHeaderBackButton"></i><i class="fixtop second" data-height="44"></i>
    <main class="autocontent"><nav class="betweenbars"></nav></main><div class="autoPaddingbottom"></div>
    <i class="fixbottom" data-height="56"></i></div>`)
  expect(styleOf('.second')?.top).toBe('48px')
  // The top bars add up to 48 + 44 = 92. The area between the bars loses 92 + 56 = 148 of the
  // height.
  expect(styleOf('.autocontent')?.cssText).toBe('padding-top: 92px; padding-bottom: 56px;')
  expect(styleOf('.betweenbars')?.cssText).toBe('top: 92px; height: calc(var(--height) - 148px);')
  expect(styleOf('.autoPaddingbottom')?.paddingBottom).toBe('56px')
  expect(hasBackButton.value).toBe(true)
})
