/*
 * Sums up a player's bets and cash flow over a range of days. Past records and current ones are
 * joined, then filtered by player, time and category; Bet and Prize come from the bets, the other
 * totals from the cash flow by class. Amounts stay in thousandths until inYuan converts them.
 */
import type { CashFlowClassification, LottoCategory } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import type { Entry } from '../entries'
import type { Lottery } from '../lotteries'
import type { Player } from '../players'
import type { World } from '../world'
import { classOf } from './cashFlowClasses'
import { withinDays } from './search'

export interface FiguresRequest {
  StartTime: string
  EndTime: string
  LotteryCategorySelected?: LottoCategory[] | null
}

/** Amounts in thousandths of a yuan. */
export type Figures = Record<string, number>

/**
 * The names come from the second argument, so an empty sum is a valid start, but a name found in
 * sum alone is lost.
 */
export const add = (sum: Figures, one: Figures) =>
  Object.fromEntries(Object.entries(one).map(([name, value]) => [name, value + (sum[name] ?? 0)]))

export const inYuan = (figures: Figures) =>
  Object.fromEntries(Object.entries(figures).map(([name, milli]) => [name, fromMilli(milli)]))

/** What players bet, won, paid and got in the lotteries, by their bets and their cash flow. */
export function figuresIn({ ledger, wallets, history }: World) {
  return function lotteryFigures(player: Player, request: FiguresRequest): Figures {
    const categories = request.LotteryCategorySelected
    const isInRange = withinDays(request)
    const isAsked = (entry: Entry) => entry.player === player && isInRange(entry.time)
    // Null or no list lets everything through, an empty list nothing. Once categories are given, a
    // cash flow without a game, such as a past deposit, no longer counts.
    const isOfCategory = (game?: Lottery) => !categories || (!!game && categories.includes(game.category))
    const bets = [...history.of(player).bets, ...ledger.validBets(player)].filter(
      (bet) => isAsked(bet) && isOfCategory(bet.game),
    )
    const flows = [...history.of(player).cashFlows, ...wallets.cashFlows].filter(
      (flow) => isAsked(flow) && isOfCategory(flow.source?.game),
    )
    const total = (name: keyof typeof CashFlowClassification) =>
      flows.reduce((sum, { type, amount }) => sum + (classOf(type) === name ? amount : 0), 0)
    const Bet = bets.reduce((sum, { cost }) => sum + cost, 0)
    const Prize = bets.reduce((sum, { prize }) => sum + prize, 0)
    const ReturnPoint = total('RETURN_POINT')
    const Activity = total('ACTIVITY')
    // Subtracting from 0 avoids a -0 when there are no withdrawals. Earn leaves out Bonus and
    // Other: a Bet of 10000, a Prize of 4000 and a ReturnPoint of 50 give -5950.
    return {
      Deposit: total('DEPOSIT'),
      // payments are negative in the cash flow
      Withdraw: 0 - total('DRAW'),
      Bet,
      Prize,
      ReturnPoint,
      Activity,
      Other: total('OTHERS'),
      Bonus: total('BONUS'),
      Earn: Prize + ReturnPoint + Activity - Bet,
    }
  }
}
