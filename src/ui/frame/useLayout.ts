import { computed, onMounted, onUpdated, shallowRef } from 'vue'
import { useRoute } from 'vue-router'
import { DeviceInfo } from '@/core/device/deviceInfo'

/** Whether the page has a back button; the bottom tabs then make room. */
export const hasBackButton = shallowRef(false)

/** Bars of one edge lie behind one another; each gets its place and the content the height of all. */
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

  // every height is read before the first style is written, so the browser lays the page out only once
  const frames = Array.from(document.querySelectorAll<HTMLElement>('.contentwrap'), (frame) => ({
    frame,
    top: stack(frame, '.fixtop'),
    bottom: stack(frame, '.fixbottom'),
  }))

  document.body.style.height = `${DeviceInfo.isApple ? window.screen.height : window.innerHeight}px`
  for (const { frame, top, bottom } of frames) {
    for (const { bar, place } of top.bars) bar.style.top = `${place}px`
    for (const { bar, place } of bottom.bars) bar.style.bottom = `${place}px`
    for (const element of frame.querySelectorAll<HTMLElement>('.autoPaddingbottom')) {
      element.style.paddingBottom = `${bottom.height}px`
    }
    for (const element of frame.querySelectorAll<HTMLElement>('.autocontent')) {
      element.style.cssText = `padding-top: ${top.height}px; padding-bottom: ${bottom.height}px`
    }
    // stays in view while the rest scrolls
    for (const element of frame.querySelectorAll<HTMLElement>('.betweenbars')) {
      element.style.top = `${top.height}px`
      element.style.height = `calc(100vh - ${top.height + bottom.height}px)`
    }
  }
}

let isScheduled = false

/**
 * Keeps the content of every frame clear of its fixed bars. Pages call it after they show or hide a bar;
 * however many ask, the page is measured once, before it is next painted.
 */
export function resizeContent() {
  if (isScheduled) return
  isScheduled = true
  requestAnimationFrame(() => {
    isScheduled = false
    layOut()
  })
}

/** For components whose bars come and go. */
export function useLayout() {
  const route = useRoute()
  const IsBetPage = computed(() => route.name === 'Bet' || route.name === 'BetInput')

  onMounted(resizeContent)
  // the bet pages redraw every second, and their bars say themselves when they change
  onUpdated(() => {
    if (!IsBetPage.value) resizeContent()
  })

  return { resizeContent, IsBetPage }
}
