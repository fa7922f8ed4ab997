import { cutDown, fromMilli, toMilli } from '@/core/values/money'
import { combinations } from './count'
import type { Play } from './play'
import type { Award, BetTypeData, BetTypeInfo, DantiaoSetting, PrizeSetting, StakeSetting } from './types'

type Chance = Pick<Award, 'probNume' | 'probDeno' | 'fixedPrize' | 'prizeDiscount'>

/** Copies those awards of a play that the server lists for the game, and adds its settings. */
export function mergeAwards(data: BetTypeData, info: BetTypeInfo) {
  const awards: Record<string, Award> = {}
  for (const [key, award] of Object.entries(data.awards)) {
    const listed = info.Awards?.[award.code]
    if (!listed) continue
    awards[key] = {
      ...award,
      name: listed.Name,
      fixedPrize: listed.FixedPrize || 0,
      prizeDiscount: listed.PrizeDiscount || 0,
      prize: 0,
    }
  }
  return awards
}

/** The prize of one bet, truncated to whole thousandths. */
export function calculateAwardPrize(award: Chance, { floorOdds, userReturnPoint, unit }: PrizeSetting) {
  if (award.fixedPrize > 0) return cutDown(award.fixedPrize * unit)
  if (!award.probNume || !award.probDeno) return 0
  const percent = floorOdds / 20 + userReturnPoint - award.prizeDiscount
  return cutDown(((percent * award.probDeno) / award.probNume / 100) * unit)
}

/** Sets the prize of every award, and returns the prizes. */
export function priceAwards(awards: readonly Award[], setting: PrizeSetting) {
  return awards.map((award) => {
    award.prize = calculateAwardPrize(award, setting)
    return award.prize
  })
}

/** The lowest and the highest prize of a selection in one draw, at multiple 1. */
export type PrizeRule = (play: Play) => readonly [low: number, top: number]

export const prizeRange: PrizeRule = (play) => [play.lowPrize, play.topPrize]

/** For selections in which `wins` bets can win in the same draw. */
export function prizeRangeMultiWin(wins: (play: Play) => number): PrizeRule {
  return (play) => [play.lowPrize, times(play.topPrize, wins(play))]
}

/** For selections in which any bets can win together, but no more than `wins`. */
export function prizeRangeUpTo(wins: number) {
  return prizeRangeMultiWin(({ count }) => Math.min(wins, count))
}

/** For boards whose rows are draw positions, each of which can win once. */
export const prizeRangePerRow = prizeRangeMultiWin(
  ({ selectedNumbers }) => selectedNumbers.filter((row) => row.length).length,
)

export function prizeRangeScaled(wins: (play: Play) => readonly [least: number, most: number]): PrizeRule {
  return (play) => {
    const [least, most] = wins(play)
    return [times(play.lowPrize, least), times(play.topPrize, most)]
  }
}

export const prizeRangeOfCells: PrizeRule = ({ selectedNumbers }) => {
  const prizes = selectedNumbers.flatMap((row) => row.map((cell) => cell.award?.prize ?? 0))
  return [Math.min(...prizes), Math.max(...prizes)]
}

/** For rows whose first cell stands for all others, so that it wins together with any of them. */
export const prizeRangeWithFirstCell: PrizeRule = (play) => {
  const [low, top] = prizeRangeOfCells(play)
  const general = play.selectedNumbers.find((row) => row.length > 1 && row[0]?.index === 0)?.[0]
  return [low, fromMilli(toMilli(top) + toMilli(general?.award?.prize ?? 0))]
}

/** For plays in which one bet can win all awards at once. */
export const prizeRangeAllAwards: PrizeRule = ({ awards, lowPrize }) => [
  lowPrize,
  fromMilli(awards.reduce((sum, award) => sum + toMilli(award.prize), 0)),
]

/** For boards whose rows are draw positions, if a number can be drawn only once. */
export const prizeRangeDistinctPositions = prizeRangeMultiWin(({ selectedNumbers }) => {
  const rowOf: Record<string, number> = {}
  // a number taken by another row can be used if that row can win with a different one
  const canWin = (row: number, tried: Set<string>): boolean =>
    (selectedNumbers[row] ?? []).some(({ value }) => {
      if (tried.has(value)) return false
      tried.add(value)
      const holder = rowOf[value]
      if (holder !== undefined && !canWin(holder, tried)) return false
      rowOf[value] = row
      return true
    })
  return selectedNumbers.filter((_, row) => canWin(row, new Set())).length
})

function times(prize: number, factor: number) {
  return fromMilli(toMilli(prize) * factor)
}

/** Multiplies a range of prizes, and returns a single value if both ends are equal. */
export function prizeTimes([low, top]: readonly [number, number], multiple: number) {
  return low === top ? [times(low, multiple)] : [times(low, multiple), times(top, multiple)]
}

/** Subtracts the stake from each prize. */
export function earnRange(prizes: readonly number[], count: number, { unit, multiple }: StakeSetting) {
  return prizes.map((prize) => fromMilli(toMilli(prize) - toMilli(unit) * multiple * count))
}

/** The prizes of all combinations of `size` out of the `chosen` numbers that contain the same `hits`. */
export function sharedPrize(prize: number, chosen: number, size: number, hits: number) {
  return times(prize, combinations(chosen - hits, size - hits))
}

export function lowestPrize(awards: readonly Award[]) {
  return awards.length ? Math.min(...awards.map(({ prize }) => prize)) : 0
}

export function highestAward(awards: readonly Award[]) {
  return awards.reduce<Award | undefined>(
    (best, award) => (best && best.prize >= award.prize ? best : award),
    undefined,
  )
}

/**
 * The highest profit that the platform allows for a bet on very few outcomes. Undefined if the bet has no such cap.
 * `bets` is the number of different bets that can win the award, and `stakes` how many times the unit is paid.
 */
export function dantiaoCap(
  award: Award | undefined,
  bets: number,
  stakes: number,
  { unit, multiple, danTiaoProbability, maxPrizePerDanTiao }: DantiaoSetting,
) {
  if (!award || !maxPrizePerDanTiao) return undefined
  const isRare = award.probNume * bets * 100_000 <= toMilli(danTiaoProbability) * award.probDeno
  const profit = toMilli(award.prize) * multiple - toMilli(unit) * multiple * stakes
  return isRare && profit > toMilli(maxPrizePerDanTiao) ? maxPrizePerDanTiao : undefined
}

/** The 龙虎和 board has a separate cap for 和, regardless of its chance. */
export function longHuHeCap(play: Play, setting: DantiaoSetting) {
  const cap = setting.maxPrizePerLongHuDanTiao
  const tie = highestAward(
    play.selectedNumbers.flatMap((row) =>
      row.flatMap((cell) => (cell.award && cell.value.includes('和') ? cell.award : [])),
    ),
  )
  if (!cap || !tie) return undefined
  const profit = (toMilli(tie.prize) - toMilli(setting.unit) * play.count) * setting.multiple
  return profit > toMilli(cap) ? cap : undefined
}
