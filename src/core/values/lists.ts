/** `length` consecutive whole numbers. */
export const series = (length: number, from = 0) => Array.from({ length }, (_, i) => from + i)

/** All pairs of items, in the order of the list. */
export function pairsOf<T>(items: readonly T[]) {
  return items.flatMap((first, i) => items.slice(i + 1).map((second) => [first, second] as const))
}

/** A sorted copy. Equal items keep their order, which the built-in sort of older browsers does not ensure. */
export function sorted<T>(items: readonly T[], compare: (one: T, other: T) => number) {
  return items
    .map((item, place) => ({ item, place }))
    .sort((a, b) => compare(a.item, b.item) || a.place - b.place)
    .map(({ item }) => item)
}
