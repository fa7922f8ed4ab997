import { cutDown, fromMilli, toMilli } from '@/core/values/money'
import { costOf, type LotteryTicket } from '@/plays/model/ticket'

interface FeeSetting {
  /** In percent. */
  betFeePercentage: number
}

/**
 * For wide screens, like the whole file: the server's fee for an amount, cut to whole thousandths. There is none
 * below one yuan.
 */
export function calculateBetFee(amount: number, { betFeePercentage }: FeeSetting) {
  const fee = cutDown((amount * betFeePercentage) / 100)
  return fee < 1 ? 0 : fee
}

/** The server charges every amount by itself. */
export function calculateTotalBetFee(amounts: readonly number[], setting: FeeSetting) {
  return fromMilli(amounts.reduce((sum, amount) => sum + toMilli(calculateBetFee(amount, setting)), 0))
}

/** The fee for tickets, in every issue of a chase at that multiple. */
export function ticketsBetFee(tickets: readonly LotteryTicket[], setting: FeeSetting, chased = [1]) {
  const costs = chased.flatMap((times) =>
    tickets.map((ticket) => costOf({ ...ticket, multiple: ticket.multiple * times })),
  )
  return calculateTotalBetFee(costs, setting)
}
