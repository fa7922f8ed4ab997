import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import type { MissJson } from '../state/issueRecords'

/** Three positions in a row that have letters in the names of trends. */
const threes: Record<string, string> = { F3: '012', M3: '123', R3: '234' }

/** The positions, from 0, that the name of a trend ends with: "Pos013", "BigSmall345", "OddEvenF3". */
export function positionsOf(name: string) {
  const [end = ''] = /[FMR]3$|\d+$/.exec(name) ?? []
  return Array.from(threes[end] ?? end, Number)
}

/**
 * Merges the misses of several positions, given end to end, into one list. A number that came has its count (0 for
 * once, -1 for twice), any other number its shortest miss.
 */
export function mergeGroupMisses(values: number[], width = 10) {
  return Array.from({ length: Math.min(width, values.length) }, (_, number) => {
    const own = values.filter((_, i) => i % width === number)
    const hits = own.filter((miss) => miss === 0).length
    return hits ? 1 - hits : Math.min(...own)
  })
}

/** For how long each number has stayed away from all the given positions. */
export function missesAt(
  positions: number[],
  { Position = [] }: MissJson,
  { winNumWidth }: HistoryFamilyInfo,
) {
  const values = positions.flatMap((p) => Position.slice(p * winNumWidth, (p + 1) * winNumWidth))
  return positions.length > 1 ? mergeGroupMisses(values, winNumWidth) : values
}

/** The misses of big and small, or of odd and even, position by position. */
export function sideMisses(positions: number[], { OddEven = [] }: MissJson, side: 'BigSmall' | 'OddEven') {
  const first = side === 'BigSmall' ? 0 : 2
  return positions.flatMap((p) => OddEven.slice(p * 4 + first, p * 4 + first + 2))
}

interface MissStatistic {
  hitCount: number[]
  maxCombo: number[]
  maxMiss: number[]
  avgMiss: number[]
}

/**
 * Sums up a column over the given issues. An outcome counts once per issue, however often it came. Issues without
 * misses are skipped, but the average is taken over all issues.
 */
export function missStatistic(
  issues: readonly (readonly number[] | undefined)[],
  width: number,
): MissStatistic {
  const zeros = () => Array<number>(width).fill(0)
  const [hitCount, maxCombo, maxMiss, combo] = [zeros(), zeros(), zeros(), zeros()]
  for (const misses of issues) {
    misses?.slice(0, width).forEach((miss, i) => {
      const isHit = miss <= 0
      combo[i] = isHit ? (combo[i] as number) + 1 : 0
      if (isHit) (hitCount[i] as number)++
      maxCombo[i] = Math.max(maxCombo[i] as number, combo[i] as number)
      maxMiss[i] = Math.max(maxMiss[i] as number, miss)
    })
  }
  const avgMiss = hitCount.map((hits) => Math.round(issues.length / (hits + 1)))
  return { hitCount, maxCombo, maxMiss, avgMiss }
}
