import { computed, nextTick, onMounted, onUpdated, shallowRef } from 'vue'
import { useRoute } from 'vue-router'

/** Whether the page has a back button; the bottom tabs are hidden then. */
export const hasBackButton = shallowRef(false)

/** Measures the bars at one edge: their offsets when stacked, and their total height. */
function stack(frame: Element, selector: string) {
  let height = 0
  const bars = Array.from(frame.querySelectorAll<HTMLElement>(selector), (bar) => {
    const place = height
    height += bar.offsetHeight
    return { bar, place }
  })
  return { bars, height }
}

function layOut() {
  hasBackButton.value = document.getElementById('topHeaderBackButton') !== null

  // reads all heights before writing styles, to avoid repeated layouts
  const frames = Array.from(document.querySelectorAll<HTMLElement>('.contentwrap'), (frame) => ({
    frame,
    top: stack(frame, '.fixtop'),
    bottom: stack(frame, '.fixbottom'),
  }))

  // on iPhones "100vh" includes the browser's bars
  const height = `${window.innerHeight}px`
  if (document.body.style.height !== height) {
    document.body.style.height = height
    document.documentElement.style.setProperty('--height', height)
  }
  // browsers move the field that is typed in clear of the keyboard, and then of the bars on it, too
  const lowest = Math.max(0, ...frames.map(({ bottom }) => bottom.height))
  document.documentElement.style.scrollPaddingBottom = `${lowest}px`
  for (const { frame, top, bottom } of frames) {
    for (const { bar, place } of top.bars) bar.style.top = `${place}px`
    for (const { bar, place } of bottom.bars) bar.style.bottom = `${place}px`
    for (const element of frame.querySelectorAll<HTMLElement>('.autoPaddingbottom')) {
      element.style.paddingBottom = `${bottom.height}px`
    }
    for (const element of frame.querySelectorAll<HTMLElement>('.autocontent')) {
      element.style.cssText = `padding-top: ${top.height}px; padding-bottom: ${bottom.height}px`
    }
    // fills the space between the bars while the rest scrolls
    for (const element of frame.querySelectorAll<HTMLElement>('.betweenbars')) {
      element.style.top = `${top.height}px`
      element.style.height = `calc(var(--height) - ${top.height + bottom.height}px)`
    }
  }
}

let isScheduled = false

/**
 * Keeps the content clear of the fixed bars. Pages call this after they show or hide a bar. The layout is updated once
 * after the render, not with the next frame: a busy phone would take taps in between where the content doesn't stay.
 */
export async function resizeContent() {
  if (isScheduled) return
  isScheduled = true
  await nextTick()
  isScheduled = false
  layOut()
}

/** Updates the layout whenever a component with bars renders. */
export function useLayout() {
  const route = useRoute()
  const IsBetPage = computed(() => route.name === 'Bet' || route.name === 'BetInput')

  onMounted(resizeContent)
  // the bet pages render every second and call resizeContent themselves
  onUpdated(() => {
    if (!IsBetPage.value) resizeContent()
  })

  return { resizeContent, IsBetPage }
}
