import { type Ref, watch } from 'vue'
import { resizeContent } from './useLayout'

/** Scrolls to a place in a view that has just been shown. */
export function scrollToPlace(place: number) {
  // the layout must be updated before scrolling
  resizeContent()
  requestAnimationFrame(() => window.scrollTo(0, place))
}

/** Restores the scroll position of a view when it is shown again. */
export function usePlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (isShown) scrollToPlace(place)
    else place = window.scrollY
  })
}
