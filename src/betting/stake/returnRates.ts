import { store } from '@/core/store'
import type { Play } from '@/plays/model/play'
import { calculateAwardPrize, highestAward } from '@/plays/model/prize'

const terms = () => {
  const { floorOdds = 0, userReturnPoint = 0 } = store.state.bet ?? {}
  return { floorOdds, userReturnPoint }
}

/** The player's choice: the whole return point in the prize, or all of it as a rebate. */
export function returnRates() {
  const { floorOdds, userReturnPoint } = terms()
  return [
    { point: Math.round(floorOdds + 20 * userReturnPoint), rate: 0 },
    { point: floorOdds, rate: userReturnPoint },
  ]
}

/** What the best award of a play pays at each of them. */
export function prizesByReturnRate({ awards }: Play, unit: number) {
  const { floorOdds, userReturnPoint } = terms()
  const best = highestAward(awards)
  return returnRates().map(({ rate }) => ({
    rate,
    prize: best ? calculateAwardPrize(best, { floorOdds, userReturnPoint: userReturnPoint - rate, unit }) : 0,
  }))
}
