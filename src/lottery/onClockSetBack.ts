import { onScopeDispose } from 'vue'

/**
 * Calls back when the phone's clock was set back, which makes every countdown too long. One that is set forward
 * ends them, and so is noticed anyway.
 */
export function onClockSetBack(run: () => void) {
  let latest = Date.now()
  const timer = setInterval(() => {
    const now = Date.now()
    if (now < latest) run()
    latest = now
  }, 1000)
  onScopeDispose(() => clearInterval(timer))
}
