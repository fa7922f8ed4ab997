import { shallowRef } from 'vue'

/** The number of operations that block the whole page. */
export const pageHolds = shallowRef(0)
/** Hides the common spinner, because the tapped element shows its own. */
export const hasOwnSpinner = shallowRef(false)
/** Set while the next page loads; the player may still choose another one. */
export const isPageComing = shallowRef(false)
let pagesLeft = 0

/** Returns a function that tells whether the player is still on the current page. Components ask `useIsHere`. */
export function onThisPage() {
  const page = pagesLeft
  return () => page === pagesLeft
}

/** Blocks all taps until the work is done, with a spinner if it takes long. */
export async function withLoading<T>(work: Promise<T>) {
  const isHere = onThisPage()
  pageHolds.value++
  try {
    return await work
  } finally {
    if (isHere()) pageHolds.value--
  }
}

/** Unblocks the page after a navigation: the work of the previous page must not block the next one. */
export function releasePage() {
  pagesLeft++
  pageHolds.value = 0
}
