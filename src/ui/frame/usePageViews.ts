import { computed, type Ref, ref } from 'vue'
import { useBack, usePhoneBack } from './useBack'
import { scrollToPlace } from './usePlace'

interface View<Name> {
  title: string
  /** The view that the back button leads to; by default the first one. */
  above?: Name
}

/**
 * Switches between several views on one route. `back`, for the page's header, returns to the view above, or leaves the
 * page from the first one; the phone's back button does the same. Returning restores the scroll position.
 */
export function usePageViews<Name extends string>(
  views: Record<Name, View<NoInfer<Name>>>,
  first: NoInfer<Name>,
) {
  const view = ref(first) as Ref<Name>
  const title = computed(() => views[view.value].title)
  const places = new Map<Name, number>()
  const leavePage = useBack()

  function show(next: Name) {
    if (next === view.value) return
    places.set(view.value, window.scrollY)
    view.value = next
    scrollToPlace(0)
  }

  function back() {
    if (view.value === first) return leavePage()
    view.value = views[view.value].above ?? first
    scrollToPlace(places.get(view.value) ?? 0)
  }

  usePhoneBack(back, () => view.value !== first)

  return { view, title, show, back }
}
