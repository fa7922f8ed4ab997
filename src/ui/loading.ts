import { shallowRef } from 'vue'

/** How many pieces of work hold the whole page. */
export const pageHolds = shallowRef(0)
/** What was tapped shows by itself that the work goes on; there is no other sign then. */
export const hasOwnSign = shallowRef(false)
/** The next page is on its way; the player may still choose another one. */
export const isPageComing = shallowRef(false)
let pagesLeft = 0

/** Tells later whether the player is still on the page that is open now. */
export function onThisPage() {
  const page = pagesLeft
  return () => page === pagesLeft
}

/** Keeps the player from tapping anything until the work is done; a sign shows when it takes long. */
export async function withLoading<T>(work: Promise<T>) {
  const isHere = onThisPage()
  pageHolds.value++
  try {
    return await work
  } finally {
    if (isHere()) pageHolds.value--
  }
}

/** What a page waits for doesn't hold the next one, to which the phone's back button leads at any time. */
export function releasePage() {
  pagesLeft++
  pageHolds.value = 0
}
