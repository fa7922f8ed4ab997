/** So many whole numbers in a row. */
export const series = (length: number, from = 0) => Array.from({ length }, (_, i) => from + i)

/** Every two items of a list, in their order. */
export function pairsOf<T>(items: readonly T[]) {
  return items.flatMap((first, i) => items.slice(i + 1).map((second) => [first, second] as const))
}

/** A sorted copy. Equals keep their order, also in older browsers, whose own sorting forgets it. */
export function sorted<T>(items: readonly T[], compare: (one: T, other: T) => number) {
  return items
    .map((item, place) => ({ item, place }))
    .sort((a, b) => compare(a.item, b.item) || a.place - b.place)
    .map(({ item }) => item)
}
