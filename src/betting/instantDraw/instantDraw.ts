import { computed, shallowRef } from 'vue'
import { store } from '@/core/store'
import { fromMilli, toMilli } from '@/core/values/money'
import { heldBalance } from '@/ui/frame/heldBalance'
import type { BetResult } from '../sending/sendBet'

/** An accepted bet on a game that draws at once, with its result. */
interface InstantDraw {
  result: BetResult
  /** Clears the picks of the bet. */
  clear(): void
}

/** The dialog that shows the results. Only pages of such games load it. */
export const loadMiaoMiaoComponent = () => import('./MiaoMiaoComponent.vue')

/** The latest instant draw on the open page. */
export const instantDraw = shallowRef<InstantDraw>()

/**
 * True from the moment a bet on an instant draw is sent until its card is scratched or closed. Until then neither the
 * balance nor a sound may give the result away.
 */
export const isCovered = computed(() => heldBalance.value !== undefined)

export function cover() {
  const { isWalletKnown, walletAmount } = store.state.userinfo
  heldBalance.value = isWalletKnown ? walletAmount : Number.NaN
}

export function revealed() {
  heldBalance.value = undefined
}

/** Adds up what the bets of a draw cost and won. */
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
