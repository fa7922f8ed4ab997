type Handler = () => void

interface Ticker {
  add(handler: Handler): void
  remove(handler: Handler): void
}

const tickers = new Map<number, Ticker>()

/** A timer shared by all countdowns with the same interval; it runs only while one of them is active. */
export function sharedTicker(interval: number): Ticker {
  const ticker = tickers.get(interval) ?? createTicker(interval)
  tickers.set(interval, ticker)
  return ticker
}

function createTicker(interval: number): Ticker {
  const handlers = new Set<Handler>()
  let timer: ReturnType<typeof setTimeout>
  let due = 0

  // scheduled from the time the tick was due, so that delays don't add up to a skipped second
  function schedule() {
    const now = performance.now()
    due = Math.max(due + interval, now)
    clearTimeout(timer)
    timer = setTimeout(tick, due - now)
  }

  function tick() {
    for (const handler of [...handlers]) if (handlers.has(handler)) handler()
    if (handlers.size) schedule()
  }

  return {
    add(handler) {
      handlers.add(handler)
      if (handlers.size > 1) return
      due = performance.now()
      schedule()
    },
    remove(handler) {
      handlers.delete(handler)
      if (!handlers.size) clearTimeout(timer)
    },
  }
}
