import type { BetZone } from '@/betting/betZone'
import { sendChase } from '@/betting/sending/sendBet'
import { store } from '@/core/store'
import type { ScheduledIssue } from '@/plays/model/betInput'
import type { LotteryTicket } from '@/plays/model/ticket'

const stopIfWin = () => !!store.state.schedule?.stopIfWin

/** For wide screens: chases one ticket of the cart by itself; the others stay. */
export function singleScheduleConfirm(ticket: LotteryTicket, issues: () => readonly ScheduledIssue[]) {
  return sendChase({
    tickets: () => [ticket],
    issues,
    stopIfWin: stopIfWin(),
    clear: () => store.commit('BET_CART_REMOVE', { index: store.state.cart?.tickets.indexOf(ticket) ?? -1 }),
  })
}

/** For wide screens: bets what is picked on one issue to come. */
export function scheduleConfirmSpecifyIssue(zone: BetZone, serialNumber: string) {
  return sendChase({
    tickets: () => zone.createTickets(),
    issues: () => [{ serialNumber, multiple: 1 }],
    stopIfWin: stopIfWin(),
    clear: () => zone.clear(),
  })
}
