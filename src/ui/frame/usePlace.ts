import { type Ref, watch } from 'vue'
import { resizeContent } from './useLayout'

/** Brings a view back to where it was when the player comes back to it from what has covered it. */
export function usePlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (!isShown) {
      place = window.scrollY
      return
    }
    // the view keeps clear of its bars first
    resizeContent()
    requestAnimationFrame(() => window.scrollTo(0, place))
  })
}
