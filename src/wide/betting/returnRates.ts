import { prizeSetting } from '@/betting/playStore'
import type { Play } from '@/plays/model/play'
import { calculateAwardPrize, highestAward } from '@/plays/model/prize'

/**
 * For wide screens, like the whole file: the player can have the whole return point in the prize, or all of it as a
 * rebate.
 */
function returnRates() {
  const { floorOdds, userReturnPoint } = prizeSetting({ unit: 1, returnRate: 0 })
  return [
    { point: Math.round(floorOdds + 20 * userReturnPoint), rate: 0 },
    { point: floorOdds, rate: userReturnPoint },
  ]
}

/** The highest prize of a play at each of these rates. */
export function prizesByReturnRate({ awards }: Play, unit: number) {
  const best = highestAward(awards)
  return returnRates().map(({ rate }) => ({
    rate,
    prize: best ? calculateAwardPrize(best, prizeSetting({ unit, returnRate: rate })) : 0,
  }))
}
