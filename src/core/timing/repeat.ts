/** Runs `work` immediately, then again `interval` milliseconds after each run. A new start replaces the old one. */
export function repeat(interval: number, work: () => Promise<unknown>) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let newest = 0

  async function start() {
    clearTimeout(timer)
    const mine = ++newest
    await work().catch(console.error)
    if (mine === newest) timer = setTimeout(start, interval)
  }

  function stop() {
    newest++
    clearTimeout(timer)
  }

  return { start, stop }
}
