import { series } from '@/core/values/lists'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import { ballName } from '@/plays/model/positions'

export const ballNames = (count: number) => series(count, 1).map(ballName)

/** The places of a race, of which the first three have names of their own. */
export const raceNames = ['冠军', '亚军', '季军', ...ballNames(10).slice(3)]

/** The numbers of a family as its balls show them, or padded to a given number of digits. */
export function numbersOf(
  { winNumWidth, numShift, winNumDigit }: HistoryFamilyInfo,
  digits: number = winNumDigit,
) {
  return series(winNumWidth, numShift).map((number) => `${number}`.padStart(digits, '0'))
}
