import { type Ref, watch } from 'vue'
import { resizeContent } from '@/shell/frame/useLayout'

/** Brings the lists back to where they were when the player comes back to them. */
export function useListPlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (!isShown) {
      place = window.scrollY
      return
    }
    // the lists keep clear of their bars first
    resizeContent()
    requestAnimationFrame(() => window.scrollTo(0, place))
  })
}
