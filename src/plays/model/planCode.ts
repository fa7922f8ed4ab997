import { betTypeMap } from '../tables/compositeCodes'
import type { LotteryTicket } from './ticket'

const firstComposite = 20_000

/** The code under which a cart can be published as a plan. Undefined if the tickets don't form a single one. */
export function planCodeOf(tickets: readonly LotteryTicket[]) {
  const codes = tickets.map((ticket) => Number(ticket.betTypeCode)).sort((a, b) => a - b)
  if (codes.length < 2) return codes[0]
  if (tickets.some((ticket) => ticket.number !== tickets[0]?.number)) return undefined
  const composite = Object.entries(betTypeMap).find(([, members]) => members.join() === codes.join())
  return composite && Number(composite[0])
}

/** The codes that a plan bets on. Empty for an unknown composite code. */
export function codesOfPlan(planCode: number): readonly number[] {
  return planCode > firstComposite ? (betTypeMap[planCode] ?? []) : [planCode]
}

/** The total number of bets of a plan with `count` bets at each of its codes. 0 for an unknown code. */
export const countOfPlan = (planCode: number, count: number) => codesOfPlan(planCode).length * count
