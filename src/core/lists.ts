/** So many whole numbers in a row. */
export const series = (length: number, from = 0) => Array.from({ length }, (_, i) => from + i)

/** A sorted copy. Equals keep their order, also in older browsers, whose own sorting forgets it. */
export function sorted<T>(items: readonly T[], compare: (one: T, other: T) => number) {
  return items
    .map((item, place) => ({ item, place }))
    .sort((a, b) => compare(a.item, b.item) || a.place - b.place)
    .map(({ item }) => item)
}
