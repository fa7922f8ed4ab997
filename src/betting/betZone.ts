import { onScopeDispose } from 'vue'
import type { BetMode } from '@/core/constants'
import { store } from '@/core/store'
import { type Check, filterBetTypeTickets, passes, warnIfIncomplete } from '@/placing/checks'
import { warnIfBetting } from '@/placing/placeBet'
import type { LotteryTicket } from '@/plays/model/ticket'
import { onThisPage, withLoading } from '@/ui/loading'
import { sendBet } from './sending/sendBet'
import { useBetPage } from './useBetPage'

/** The picks of the current way of betting, as the buttons of the bet page need them. */
export interface BetZone {
  /** The number of bets. Must be a getter, so that the page sees it change. */
  readonly count: number
  createTickets(): Promise<readonly LotteryTicket[]>
  /** The message if there are no tickets, 请选择号码 by default. */
  readonly missing?: string
  clear(): void
  /** What 清空 clears, if not everything. */
  clearSelect?(): void
  /** The bet mode sent to the server, `GENERAL` by default. */
  mode?: BetMode
  /** Questions to ask before the picks go into the cart, and before they are bet at once. */
  cartChecks?: readonly Check[]
  betChecks?: readonly Check[]
}

/** Connects a way of betting with the page's buttons until its component is unmounted. */
export function useBetZone(zone: BetZone) {
  const shown = useBetPage().zone
  shown.value = zone
  onScopeDispose(() => {
    if (shown.value === zone) shown.value = undefined
  })
}

/** Moves the picks into the cart. Returns false, and leaves them on the board, if a check stops them. */
export async function addToCart(zone: BetZone) {
  if (warnIfBetting()) return false
  const isHere = onThisPage()
  const made = await withLoading(zone.createTickets())
  // long texts take a while, and the cart may be that of another game by now
  if (!isHere()) return false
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
