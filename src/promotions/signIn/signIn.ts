import { parseRecord } from '@/core/server/parseRecord'
import { toMilli } from '@/core/values/money'
import type { ActivityCondition, ActivityDetailRecord } from '../activities'

export interface SignInProgress {
  /** What the player has bet, in yuan. */
  lastWeekBetAmount: number
  weekBetAmount: number
  todayBetAmount: number
  lastDepositAmount: number
  /** How many red packets the player has taken this week. */
  receiveCount?: number
  /** Whether the player has won the highest level on the wheel. */
  dailySigninRedPrize?: unknown
  /** `Extra` has the red packets of each day, as JSON. */
  prizeList?: { Extra: string } | null
}

/** The state of one day of the week. */
export interface DayState {
  text: string
  isTaken?: boolean
  isReady?: boolean
  /** A tap signs in or tells why that is not possible. */
  canTap?: boolean
}

/** The names of the levels, in the order of their conditions. */
export const levels = ['S', 'A', 'B', 'C', 'D'] as const

export const DAYS = 7

/** The red packets of a week, from its first day on. */
export const packetsOf = (extra?: string) =>
  Object.values(parseRecord<Record<string, number>>(extra)).map(Number)

/** The first level whose daily bets the player reached last week; 0 for none. */
export function levelOf({ Activity, Progress }: ActivityDetailRecord<SignInProgress>) {
  const { dailySigninRedPrize, lastDepositAmount, lastWeekBetAmount } = Progress
  if (dailySigninRedPrize) return levels[0]
  const hasReached = ({ Value }: ActivityCondition) => toMilli(lastWeekBetAmount) >= toMilli(Value) * DAYS
  const index = lastDepositAmount > 0 ? Activity.ActivityConditions.findIndex(hasReached) : -1
  return levels[index] ?? 0
}
