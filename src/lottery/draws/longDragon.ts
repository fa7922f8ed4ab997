import { sorted } from '@/core/values/lists'

/** In how many draws in a row, up to the latest, each result has come. */
export interface Combos {
  OddEven?: readonly number[]
  Longhu?: readonly number[]
  SumOddEven?: readonly number[]
  PK10Longhu?: readonly number[]
}

export interface LongDragon {
  type: string
  value: string
  count: number
}

type RunLabel = Pick<LongDragon, 'type' | 'value'>

/** What each of the server's runs counts, in its order. */
export interface RunLabels {
  runs: { [Runs in keyof Combos]: RunLabel[] }
  /** Two results of the sum that came together; their run is as long as the shorter one. */
  sumPairs?: { value: string; of: [number, number] }[]
}

const SHORTEST = 3

export function labelRuns(type: string, groups: string[], values: string[]): RunLabel[] {
  return groups.flatMap((group) => values.map((value) => ({ type: type + group, value })))
}

/** The results that keep coming up, the longest run first. */
export function listLongDragons({ runs, sumPairs = [] }: RunLabels, combos: Combos): LongDragon[] {
  const single = Object.entries(runs).flatMap(([name, labels]) =>
    labels.map((label, i) => ({ ...label, count: combos[name as keyof Combos]?.[i] ?? 0 })),
  )
  const sums = combos.SumOddEven ?? []
  const paired = sumPairs.map(({ value, of: [a, b] }) => ({
    type: '总和组合大小单双',
    value,
    count: Math.min(sums[a] ?? 0, sums[b] ?? 0),
  }))
  const long = [...single, ...paired].filter(({ count }) => count >= SHORTEST)
  return sorted(long, (a, b) => b.count - a.count)
}
