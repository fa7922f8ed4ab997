import type { Play } from './play'
import type { Selection } from './types'

/** Counts the bets in a selection. */
export type CountRule = (selected: Selection, play: Play) => number

/** The number of ways to take k of n things. */
export function combinations(n: number, k: number) {
  let ways = k < 0 || k > n ? 0 : 1
  for (let i = 1; i <= k && ways; i++) ways = (ways * (n - k + i)) / i
  return ways
}

export const countSelected: CountRule = (selected) => selected.reduce((sum, row) => sum + row.length, 0)

export const countProduct: CountRule = (selected) =>
  selected.length && selected.reduce((product, row) => product * row.length, 1)

/** The number of ways to choose k of the lots and take one thing from each. */
export function combinationsOfLots(sizes: readonly number[], k: number) {
  const ways = [1, ...Array<number>(k).fill(0)]
  for (const size of sizes) {
    for (let i = k; i > 0; i--) ways[i] = (ways[i] ?? 0) + (ways[i - 1] ?? 0) * size
  }
  return ways[k] ?? 0
}

/** One cell from each of `nStar` rows, for every choice of rows. */
export const countArbitraryPositions: CountRule = (selected, { nStar }) =>
  combinationsOfLots(
    selected.map((row) => row.length),
    nStar,
  )

/** Every choice of `nStar` cells. */
export const countCombinations: CountRule = (selected, play) =>
  combinations(countSelected(selected, play), play.nStar)

/** For repeat patterns: `first` digits of row 0 with `second` different ones of row 1. */
export function countGroupCombinations(first: number, second = 0): CountRule {
  return ([row = [], others = []]) => {
    const values = new Set(others.map((cell) => cell.value))
    const inBoth = row.filter((cell) => values.has(cell.value)).length
    let count = 0
    for (let shared = 0; shared <= Math.min(first, inBoth); shared++) {
      const choices = combinations(inBoth, shared) * combinations(row.length - inBoth, first - shared)
      count += choices * combinations(others.length - shared, second)
    }
    return count
  }
}

/** All 胆 of row 0, filled up to `nStar` numbers with 拖 of row 1. */
export const countDantuo: CountRule = ([dan = [], tuo = []], { nStar }) =>
  dan.length && dan.length < nStar ? combinations(tuo.length, nStar - dan.length) : 0

/** One cell from each row, no value twice. */
export const countDistinctPicks: CountRule = (selected) => {
  const rows = selected.map((row) => row.map((cell) => cell.value))
  if (rows.some((row) => !row.length)) return 0
  const taken: string[] = []
  const count = (r: number): number => {
    const free = (rows[r] ?? []).filter((value) => !taken.includes(value))
    if (r >= rows.length - 1) return free.length
    let sum = 0
    for (const value of free) {
      taken.push(value)
      sum += count(r + 1)
      taken.pop()
    }
    return sum
  }
  return count(0)
}

/** `table` holds how many bets each cell of a row stands for. */
export function countByTable(table: readonly number[]): CountRule {
  return (selected) =>
    selected.reduce((sum, row) => row.reduce((total, cell) => total + (table[cell.index] ?? 0), sum), 0)
}

/** The number of ways to choose `nStar` of the rows with a selection. That many bets can win together. */
export function countRowChoices({ selectedNumbers, nStar }: Play) {
  return combinations(selectedNumbers.filter((row) => row.length).length, nStar)
}

export function countTimes(factor: number | 'nStar', count: CountRule): CountRule {
  return (selected, play) => count(selected, play) * (factor === 'nStar' ? play.nStar : factor)
}
