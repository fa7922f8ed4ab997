import { type Ref, watch } from 'vue'

/** Brings the lists back to where they were when the player comes back to them. */
export function useListPlace(isShown: Readonly<Ref<boolean>>) {
  let place = 0
  watch(isShown, (isShown) => {
    if (!isShown) place = window.scrollY
    // the bars get their places first
    else requestAnimationFrame(() => requestAnimationFrame(() => window.scrollTo(0, place)))
  })
}
