import { type Ref, watch } from 'vue'
import { resizeContent } from './useLayout'

/** Restores the scroll position of a view when it is shown again. */
export function usePlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (!isShown) {
      place = window.scrollY
      return
    }
    // the layout must be updated before scrolling
    resizeContent()
    requestAnimationFrame(() => window.scrollTo(0, place))
  })
}
