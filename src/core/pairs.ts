/** Every two items of a list, in their order. */
export function pairsOf<T>(items: readonly T[]) {
  return items.flatMap((first, i) => items.slice(i + 1).map((second) => [first, second] as const))
}
