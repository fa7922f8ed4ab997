/**
 * Limits how often something runs: the first call runs immediately; of the calls within the next `interval`
 * milliseconds only the last one runs, at the end of the interval.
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
