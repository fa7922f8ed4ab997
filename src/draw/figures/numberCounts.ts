import '@/styles/kit-draws.css'
import { series, sorted } from '@/core/values/lists'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import type { IssueFigures } from '@/plays/model/hotMiss'
import { numbersOf } from '../ballNames'
import type { IssueRecord } from '../state/issueRecords'
import { missesAt } from '../trends/misses'

/** How often a number came, or for how many issues it has stayed away. */
export interface NumberCount {
  num: string
  count: number
}

function countNumbers(family: HistoryFamilyInfo, count: (index: number) => number): NumberCount[] {
  return numbersOf(family).map((num, i) => ({ num, count: count(i) }))
}

/** Counts the issues in which each number came at any of the positions. */
export function countHots(family: HistoryFamilyInfo, positions: number[], issues: readonly IssueRecord[]) {
  const drawn = issues.map(({ WinningNumber }) => positions.map((p) => parseInt(WinningNumber[p] ?? '', 10)))
  return countNumbers(family, (i) => drawn.filter((numbers) => numbers.includes(i + family.numShift)).length)
}

/** Counts for how many issues each number has stayed away from all the positions, up to `most`. */
export function countMisses(
  family: HistoryFamilyInfo,
  positions: number[],
  misses: IssueFigures | null | undefined,
  most = Number.POSITIVE_INFINITY,
) {
  if (!misses?.Position) return []
  const counts = missesAt(positions, misses, family)
  // a number that came twice has -1, but counts like one that came once
  return countNumbers(family, (i) => Math.min(Math.max(counts[i] ?? 0, 0), most))
}

/** The positions that are counted together, as the analysis lists them: each one, then the groups of a family. */
export function placesOf({ name, winNumLength, posArray }: HistoryFamilyInfo) {
  const groups = name === 'ShiShiCai' ? ['01', '34', '012', '123', '234', '0123', '1234', '01234'] : []
  const positions = [
    ...series(winNumLength).map((p) => [p]),
    ...groups.map((group) => Array.from(group, Number)),
  ]
  return positions.map((covered, i) => ({ name: posArray[i] ?? '', positions: covered }))
}

/** Darker is hotter; each class has a third of the numbers. */
const heats = ['k-cold', 'k-warm', 'k-hot'] as const

export interface RankedNumber extends NumberCount {
  heat: (typeof heats)[number]
}

/** Sorts from cold to hot: the rarest numbers first, or those that have stayed away the longest. */
export function rankNumbers(counts: NumberCount[], isMiss: boolean): RankedNumber[] {
  const ranked = sorted(counts, (a, b) => (isMiss ? b.count - a.count : a.count - b.count))
  return ranked.map((entry, i) => ({ ...entry, heat: heats[Math.floor((3 * i) / ranked.length)] ?? 'k-hot' }))
}

/** How many numbers stand side by side: ten or eleven, or half of a longer list. */
export function numbersInLine({ length }: readonly unknown[]) {
  return length > 11 ? Math.ceil(length / 2) : length
}
