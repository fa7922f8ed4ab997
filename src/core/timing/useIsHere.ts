import { getCurrentScope } from 'vue'

/** Returns a function that tells whether the component that calls this is still there, for work that ends later. */
export function useIsHere() {
  const scope = getCurrentScope()
  return () => scope?.active ?? true
}
