const keys = new WeakMap<object, number>()
let last = 0

/**
 * A key for a row without an id. Keyed by its index, a row would take over the elements of the one that is removed, and
 * a double tap would remove both.
 */
export function keyOf(row: object) {
  const key = keys.get(row) ?? ++last
  keys.set(row, key)
  return key
}
