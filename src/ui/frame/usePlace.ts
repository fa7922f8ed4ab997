import { nextTick, type Ref, watch } from 'vue'
import { resizeContent } from './useLayout'

/** Scrolls to a place in a view that is about to be rendered, before anybody sees or taps it elsewhere. */
export async function scrollToPlace(place: number) {
  // the bars must be laid out before the page has its full height
  resizeContent()
  await nextTick()
  window.scrollTo(0, place)
}

/** Restores the scroll position of a view when it is shown again. */
export function usePlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (isShown) scrollToPlace(place)
    else place = window.scrollY
  })
}
