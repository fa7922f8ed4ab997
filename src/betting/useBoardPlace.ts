import { type Ref, watch } from 'vue'
import { scrollToPlace } from '@/ui/frame/usePlace'

/** Opens every view at its top, but returns to the place on a board after a look at the cart or the draws. */
export function useBoardPlace(shownPlay: () => unknown, ...screens: Ref<unknown>[]) {
  let lastPlay: unknown
  let lastPlace = 0

  watch([shownPlay, ...screens], ([play], [left]) => {
    if (left) {
      lastPlay = left
      lastPlace = window.scrollY
    }
    // the page has only just opened, and scrolling it to its top would cost another layout
    else if (!lastPlay) return
    scrollToPlace(play === lastPlay ? lastPlace : 0)
  })
}
