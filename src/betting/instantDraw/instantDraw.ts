import { computed, shallowRef } from 'vue'
import { store } from '@/core/store'
import { fromMilli, toMilli } from '@/core/values/money'
import { heldBalance } from '@/ui/frame/heldBalance'
import type { BetResult } from '../sending/sendBet'

/** A bet on a game that draws at once; the player has yet to uncover how it ended. */
interface InstantDraw {
  result: BetResult
  /** Takes the bet off the screen. */
  clear(): void
}

/** The page of a game with instant draws holds it. */
export const loadMiaoMiaoComponent = () => import('./MiaoMiaoComponent.vue')

/** The last one of the open page. */
export const instantDraw = shallowRef<InstantDraw>()

/**
 * From the sending of a bet on an instant draw until its card is scratched or left: neither the balance nor a sound may
 * tell how it has ended.
 */
export const isCovered = computed(() => heldBalance.value !== undefined)

export function cover() {
  heldBalance.value = store.state.userinfo.walletAmount
}

export function revealed() {
  heldBalance.value = undefined
}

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
