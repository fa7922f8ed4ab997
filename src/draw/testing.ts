import { categoryHistoryInfos, type HistoryFamilyInfo } from '@/lottery/draws/families'
import { type DrawRecord, readRecords } from './state/issueRecords'

export function familyOf(name: string) {
  return categoryHistoryInfos.find(({ info }) => info.name === name)?.info as HistoryFamilyInfo
}

/** Issues 001, 002 and so on, oldest first: their numbers, null for one that waits, and their misses. */
export function issuesOf(...draws: [numbers: string | null, misses?: Record<string, number[]>][]) {
  const records = draws.map(
    ([WinningNumber, misses], i): DrawRecord => ({
      SerialNumber: `20240612${`${i + 1}`.padStart(3, '0')}`,
      DrawTime: '2024-06-12T09:05:00',
      WinningNumber,
      MissJson: misses ? JSON.stringify(misses) : null,
    }),
  )
  return readRecords(records)
}
