import { cutDown, fromMilli, toMilli } from '@/core/values/money'
import { costOf, type LotteryTicket } from '@/plays/model/ticket'

interface FeeSetting {
  /** In percent. */
  betFeePercentage: number
}

/**
 * For wide screens, like all here: what the server will charge for an amount, cut to whole thousandths; below one
 * yuan it charges nothing.
 */
export function calculateBetFee(amount: number, { betFeePercentage }: FeeSetting) {
  const fee = cutDown((amount * betFeePercentage) / 100)
  return fee < 1 ? 0 : fee
}

/** Every amount is charged by itself. */
export function calculateTotalBetFee(amounts: readonly number[], setting: FeeSetting) {
  return fromMilli(amounts.reduce((sum, amount) => sum + toMilli(calculateBetFee(amount, setting)), 0))
}

/** What tickets will be charged, in every issue of a chase at its own multiple. */
export function ticketsBetFee(tickets: readonly LotteryTicket[], setting: FeeSetting, chased = [1]) {
  const costs = chased.flatMap((times) =>
    tickets.map((ticket) => costOf({ ...ticket, multiple: ticket.multiple * times })),
  )
  return calculateTotalBetFee(costs, setting)
}
