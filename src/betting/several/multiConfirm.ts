import { store } from '@/core/store'
import { issueFault } from '@/placing/checks'
import { type Bettor, placeBet, showBalance } from '@/placing/placeBet'
import { BetInput } from '@/plays/model/betInput'
import type { LotteryTicket } from '@/plays/model/ticket'
import { $dialog, plainText } from '@/ui/dialogs'
import type { BetResult, PlacedBet } from '../sending/sendBet'

/** A ticket for the open issue of one of several games; without a serial while the game has none. */
export interface GameTicket extends LotteryTicket {
  lotteryGameId: number
  issueSerialNumber?: string
}

interface MultiBetResult extends Omit<BetResult, 'Bets'> {
  /** Why games were refused, by their ids; "All" holds for every game. */
  ErrorMessage?: Record<string, string> | string | null
  Bets?: (PlacedBet & { LotteryGameId: number })[] | null
}

export interface Slip {
  /** Read just before the request, so that the bet is what shows as picked. */
  tickets(): readonly GameTicket[]
  /** Takes the picks of some games off the screen, or all of them. */
  clear(gameIds?: readonly number[]): void
}

const ALL = 'All'

function makeOrders(tickets: readonly GameTicket[]) {
  return [...new Set(tickets.map(({ lotteryGameId }) => lotteryGameId))].map((lotteryGameID) => {
    const lotteryTickets = tickets.filter(({ lotteryGameId }) => lotteryGameId === lotteryGameID)
    const serialNumber = lotteryTickets[0]?.issueSerialNumber ?? ''
    return new BetInput({ lotteryGameID, serialNumber, lotteryTickets })
  })
}

/** Joins messages by game id, one line each; the message for all games comes last. */
export function linesOf(texts: Record<string, string>) {
  const lines = Object.entries(texts).map(([id, text]) =>
    id === ALL ? text : `${store.state.lottoinfo.data[id]?.Name ?? id}:${text}`,
  )
  return lines.map((text) => plainText(text)).join('<br>')
}

/** Bets tickets of several games at once, each on its own issue; the server may take some and refuse others. */
export function multiConfirm({ tickets, clear }: Slip) {
  let sent: number[] = []
  /** The issues that were open at the tap, by game. */
  const agreed = new Map(tickets().map((ticket) => [ticket.lotteryGameId, ticket.issueSerialNumber]))
  /** Messages to the player, by game id. */
  const texts: Record<string, string> = {}

  function prepare() {
    const made = tickets()
    for (const { lotteryGameId: id, issueSerialNumber } of made) {
      const fault = issueFault(issueSerialNumber, agreed.get(id))
      if (fault) texts[id] = fault
    }
    const orders = makeOrders(made.filter(({ lotteryGameId }) => !texts[lotteryGameId]))
    sent = orders.map(({ LotteryGameID }) => LotteryGameID)
    if (sent.length) return orders
    if (made.length) $dialog.warning(linesOf(texts))
    return undefined
  }

  function settle(result: MultiBetResult, { isHere, tell }: Bettor) {
    const { Success, ErrorMessage, Bets } = result
    const refusals = typeof ErrorMessage === 'string' ? { [ALL]: ErrorMessage } : (ErrorMessage ?? {})
    for (const [id, text] of Object.entries(refusals)) if (text) texts[id] = text
    const placed = new Set((Bets ?? []).map(({ LotteryGameId }) => LotteryGameId))
    const taken = sent.filter((id) => (Success ? !refusals[id] : placed.has(id)))
    const isWhole = Success && !Object.keys(texts).length
    for (const id of taken) texts[id] = '投注成功'
    tell(isWhole && isHere() ? '投注成功' : linesOf(texts) || '投注失败', { isPassing: isWhole })
    if (!taken.length) return
    if (isHere()) clear(isWhole ? undefined : taken)
    showBalance(result)
  }

  return placeBet<MultiBetResult>({
    path: '/api/Bet/MultiConfirm',
    failed: '投注失败',
    check: () => tickets().length > 0,
    prepare,
    accepted: settle,
    refused: settle,
  })
}
