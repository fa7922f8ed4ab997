/*
 * Builds the head and the rows of a table with one row of two lines for each number. The upper
 * line takes counts from the statistic and, for the column of all positions together, counts the
 * records; the lower line shows misses. Head, counts and misses each put the single positions
 * first and the joint column last, so a change to one order must be made in all three. Kuai3 has
 * the joint column alone.
 */
import '@/styles/kit-draws.css'
import { series } from '@/core/values/lists'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import type { IssueStatisticInfo } from '@/lottery/issues/issueStatistic'
import { ballNames, numbersOf } from '../ballNames'
import { plain, type SheetCell, type SheetRow } from '../sheet/sheet'
import type { IssueRecord } from '../state/issueRecords'
import { countHots, countMisses } from './numberCounts'

interface MissRange {
  min: number
  max: number
}

/** The column that counts all positions together, in the families that have one. */
const together: Record<string, string | undefined> = { ShiShiCai: '五星', Kuai3: '三星' }

const hasPositions = ({ name }: HistoryFamilyInfo) => name !== 'Kuai3'

export function todayHead(family: HistoryFamilyInfo) {
  const balls = hasPositions(family) ? ballNames(family.winNumLength) : []
  return [...balls, together[family.name] ?? []].flat().map((title) => plain(title))
}

/** Two lines for each number: how often it came, and for how long it has stayed away. */
export function todayRows(
  family: HistoryFamilyInfo,
  statistic: IssueStatisticInfo | undefined,
  records: readonly IssueRecord[],
  lit: MissRange,
): SheetRow[] {
  // the figures of dice have no positions, and show dashes until the statistic is there
  if (!statistic && hasPositions(family)) return []
  const { Hot, Misses } = statistic ?? {}
  const positions = series(family.winNumLength)
  const anywhere = together[family.name] ? [positions] : []
  // Each place is a list of positions counted as one: five positions give five lists of one, then
  // one list of all five.
  const places = [...(hasPositions(family) ? positions.map((p) => [p]) : []), ...anywhere]
  const misses = places.map((place) => countMisses(family, place, Misses))
  const everywhere = anywhere.map((all) => countHots(family, all, records))

  function missCell(count?: number): SheetCell {
    if (count === undefined) return { text: '--', isQuiet: true }
    // Both ends belong to the range: with 5 to 10, a count of 10 is lit and 11 is not.
    const isLit = count >= lit.min && count <= lit.max
    return { text: count, isQuiet: true, mark: isLit ? 'k-val is-on' : undefined }
  }

  return numbersOf(family).map((number, k) => {
    // Position is one flat list, a block of winNumWidth entries per position: with a width of 10,
    // p = 2 and k = 3 read entry 23.
    const hots = hasPositions(family)
      ? [
          ...positions.map((p) => Hot?.Position?.[p * family.winNumWidth + k]),
          ...everywhere.map((all) => all[k]?.count),
        ]
      : [Hot?.SanJun?.[k]]
    return {
      key: number,
      lead: { text: '', drawn: { numbers: [number], family: family.style } },
      cells: hots.map((count) => plain(count ?? '--')),
      second: misses.map((counts) => missCell(counts[k]?.count)),
    }
  })
}
