import { shallowRef } from 'vue'
import { fromMilli, toMilli } from '@/core/values/money'
import type { BetResult } from '../sending/sendBet'

/** A bet on a game that draws at once; the player has yet to uncover how it ended. */
interface InstantDraw {
  result: BetResult
  /** The result may be booked where the player sees it. */
  revealed(): void
  /** Takes the bet off the screen. */
  clear(): void
}

/** The page of a game with instant draws holds it. */
export const loadMiaoMiaoComponent = () => import('./MiaoMiaoComponent.vue')

/** The last one of the open page. */
export const instantDraw = shallowRef<InstantDraw>()

/** What the bets of a draw cost and won together. */
export function totalsOf({ Bets }: BetResult) {
  const bets = Bets ?? []
  const sum = (field: 'Cost' | 'Prize') =>
    fromMilli(bets.reduce((total, bet) => total + toMilli(bet[field]), 0))
  return {
    winningNumber: bets[0]?.WinningNumber ?? '',
    count: bets.reduce((total, bet) => total + bet.Count, 0),
    cost: sum('Cost'),
    prize: sum('Prize'),
  }
}
