import { betTypeMap } from '../tables/compositeCodes'
import type { LotteryTicket } from './ticket'

const firstComposite = 20_000

/** The code under which a cart can be published as a plan; undefined when it is no single plan. */
export function planCodeOf(tickets: readonly LotteryTicket[]) {
  const codes = tickets.map((ticket) => Number(ticket.betTypeCode)).sort((a, b) => a - b)
  if (codes.length < 2) return codes[0]
  if (tickets.some((ticket) => ticket.number !== tickets[0]?.number)) return undefined
  const composite = Object.entries(betTypeMap).find(([, members]) => members.join() === codes.join())
  return composite && Number(composite[0])
}

/** The codes a plan is bet on; none for a composite code that this client doesn't know. */
export function codesOfPlan(planCode: number): readonly number[] {
  return planCode > firstComposite ? (betTypeMap[planCode] ?? []) : [planCode]
}

/** All the bets of a plan that makes so many at each of its codes; none when they aren't known. */
export const countOfPlan = (planCode: number, count: number) => codesOfPlan(planCode).length * count
