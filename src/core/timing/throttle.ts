/**
 * Limits how often something runs: the first call runs at once, and the calls of the next `interval`
 * milliseconds together lead to one run at its end, that of the last caller.
 */
export function throttle(interval: number) {
  let resting = false
  let waiting: (() => void) | undefined

  function run(work: () => void) {
    resting = true
    waiting = undefined
    setTimeout(() => {
      resting = false
      if (waiting) run(waiting)
    }, interval)
    work()
  }

  return (work: () => void) => {
    if (resting) waiting = work
    else run(work)
  }
}
