type Handler = () => void

interface Ticker {
  add(handler: Handler): void
  remove(handler: Handler): void
}

const tickers = new Map<number, Ticker>()

/** The one timer that all countdowns of an interval share; it runs only while one of them counts. */
export function sharedTicker(interval: number): Ticker {
  const ticker = tickers.get(interval) ?? createTicker(interval)
  tickers.set(interval, ticker)
  return ticker
}

function createTicker(interval: number): Ticker {
  const handlers = new Set<Handler>()
  let timer: ReturnType<typeof setTimeout>
  let due = 0

  // measured from the tick that was due, or late ticks would add up until a second is skipped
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
