import { onScopeDispose } from 'vue'
import type { BetMode } from '@/core/constants'
import { store } from '@/core/store'
import { type Check, filterBetTypeTickets, passes, warnIfIncomplete } from '@/placing/checks'
import { warnIfBetting } from '@/placing/placeBet'
import type { LotteryTicket } from '@/plays/model/ticket'
import { withLoading } from '@/ui/loading'
import { sendBet } from './sending/sendBet'
import { useBetPage } from './useBetPage'

/** What the buttons of the bet page do with the picks of the way of betting on show. */
export interface BetZone {
  /** Bets that are picked; a getter that the page can follow. */
  readonly count: number
  createTickets(): Promise<readonly LotteryTicket[]>
  /** What has yet to be chosen beside numbers, in the player's words. */
  readonly missing?: string
  clear(): void
  /** What 清空 drops, where that isn't everything. */
  clearSelect?(): void
  /** The server's name for this way of entering numbers. */
  mode?: BetMode
  /** Questions before the picks go into the cart, and before they are bet at once. */
  cartChecks?: readonly Check[]
  betChecks?: readonly Check[]
}

/** For a way of betting: offers its picks to the page's buttons for as long as it is on show. */
export function useBetZone(zone: BetZone) {
  const shown = useBetPage().zone
  shown.value = zone
  onScopeDispose(() => {
    if (shown.value === zone) shown.value = undefined
  })
}

/** Whether the picks are in the cart now; they stay where they are when a check stops them. */
export async function addToCart(zone: BetZone) {
  if (warnIfBetting()) return false
  const made = await withLoading(zone.createTickets())
  if (warnIfIncomplete(made, zone.missing) || !(await passes(zone.cartChecks ?? []))) return false
  const tickets = await filterBetTypeTickets(made)
  if (!tickets.length) return false
  zone.clear()
  store.commit('BET_CART_ADD', { tickets })
  return true
}

export function betZoneAtOnce(zone: BetZone) {
  return sendBet({
    tickets: () => zone.createTickets(),
    missing: zone.missing,
    mode: zone.mode,
    checks: zone.betChecks,
    clear: () => zone.clear(),
  })
}
