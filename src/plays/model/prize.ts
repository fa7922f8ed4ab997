import { cutDown, fromMilli, toMilli } from '@/core/values/money'
import type { Play } from './play'
import type { Award, BetTypeData, BetTypeInfo, DantiaoSetting, PrizeSetting, StakeSetting } from './types'

type Chance = Pick<Award, 'probNume' | 'probDeno' | 'fixedPrize' | 'prizeDiscount'>

/** The awards of a table entry that the server lists for the game, as copies that carry their own prize. */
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

/** What one bet of an award pays at a unit, cut to whole thousandths. */
export function calculateAwardPrize(award: Chance, { floorOdds, userReturnPoint, unit }: PrizeSetting) {
  if (award.fixedPrize > 0) return cutDown(award.fixedPrize * unit)
  if (!award.probNume || !award.probDeno) return 0
  const percent = floorOdds / 20 + userReturnPoint - award.prizeDiscount
  return cutDown(((percent * award.probDeno) / award.probNume / 100) * unit)
}

/** Sets the prize of every award and gives them all. */
export function priceAwards(awards: readonly Award[], setting: PrizeSetting) {
  return awards.map((award) => {
    award.prize = calculateAwardPrize(award, setting)
    return award.prize
  })
}

/** The least and the most that a selection can win in one draw, for each time the stake is doubled up. */
export type PrizeRule = (play: Play) => readonly [low: number, top: number]

export const prizeRange: PrizeRule = (play) => [play.lowPrize, play.topPrize]

/** For selections of which `wins` bets can win in the same draw. */
export function prizeRangeMultiWin(wins: (play: Play) => number): PrizeRule {
  return (play) => [play.lowPrize, times(play.topPrize, wins(play))]
}

/** For selections of which any can win together, up to a number of `wins`. */
export function prizeRangeUpTo(wins: number) {
  return prizeRangeMultiWin(({ count }) => Math.min(wins, count))
}

/** Rows are draw positions, and each can win once. */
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

/** The first cell stands for all others of its row and wins beside any of them. */
export const prizeRangeWithFirstCell: PrizeRule = (play) => {
  const [low, top] = prizeRangeOfCells(play)
  const general = play.selectedNumbers.find((row) => row.length > 1 && row[0]?.index === 0)?.[0]
  return [low, fromMilli(toMilli(top) + toMilli(general?.award?.prize ?? 0))]
}

/** One bet wins all awards of the play at once. */
export const prizeRangeAllAwards: PrizeRule = ({ awards, lowPrize }) => [
  lowPrize,
  fromMilli(awards.reduce((sum, award) => sum + toMilli(award.prize), 0)),
]

/** Rows are draw positions, and a number can be drawn at one of them only. */
export const prizeRangeDistinctPositions = prizeRangeMultiWin(({ selectedNumbers }) => {
  const rowOf: Record<string, number> = {}
  // a number that another row holds is free when that row can win with one of its others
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

/** A range as the player reads it: one value when both ends are equal. */
export function prizeTimes([low, top]: readonly [number, number], multiple: number) {
  return low === top ? [times(low, multiple)] : [times(low, multiple), times(top, multiple)]
}

/** What is left of each prize when the stake is paid. */
export function earnRange(prizes: readonly number[], count: number, { unit, multiple }: StakeSetting) {
  return prizes.map((prize) => fromMilli(toMilli(prize) - toMilli(unit) * multiple * count))
}

export function highestAward(awards: readonly Award[]) {
  return awards.reduce<Award | undefined>(
    (best, award) => (best && best.prize >= award.prize ? best : award),
    undefined,
  )
}

/**
 * What the platform lets a bet on very few of all outcomes win at most, nothing when it has no such limit: `bets`
 * different ones that could win the award, for which the unit is paid `stakes` times.
 */
export function dantiaoCap(
  award: Award | undefined,
  bets: number,
  stakes: number,
  { unit, multiple, danTiaoProbability, maxPrizePerDanTiao }: DantiaoSetting,
) {
  if (!award) return undefined
  const isRare = award.probNume * bets * 100_000 <= toMilli(danTiaoProbability) * award.probDeno
  const profit = toMilli(award.prize) * multiple - toMilli(unit) * multiple * stakes
  return isRare && profit > toMilli(maxPrizePerDanTiao) ? maxPrizePerDanTiao : undefined
}

/** The 龙虎和 board has a cap of its own for 和, whatever its chance. */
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
