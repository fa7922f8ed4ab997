/** Adds what the oldest supported web views lack. Must be loaded before everything else. */
function fill(target: object, name: string, value: unknown) {
  if (!(name in target)) Object.defineProperty(target, name, { value, writable: true, configurable: true })
}

fill(window, 'globalThis', window)

fill(Object, 'fromEntries', (entries: Iterable<[PropertyKey, unknown]>) => {
  const result: Record<PropertyKey, unknown> = {}
  for (const [key, value] of entries) result[key] = value
  return result
})

fill(Array.prototype, 'flat', function flat(this: unknown[], depth = 1): unknown[] {
  const deeper = (item: unknown) => (depth > 0 && Array.isArray(item) ? item.flat(depth - 1) : [item])
  return this.reduce<unknown[]>((all, item) => all.concat(deeper(item)), [])
})

fill(Array.prototype, 'flatMap', function flatMap(this: unknown[], map: (...args: unknown[]) => unknown) {
  return this.reduce<unknown[]>((all, item, i) => all.concat(map(item, i, this)), [])
})

export {}
