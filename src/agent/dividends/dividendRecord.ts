import type { DividendRecordState } from '@/core/constants'

/** What an agent owes one of those below him for a period. */
export interface DividendRecord {
  ID: number | string
  DescendantLoginID: string
  StartTime: string
  EndTime: string
  /** Only in the lotteries. */
  BetAmount?: number
  /** What the team did, as JSON. */
  Detail?: string | null
  Lose: number
  DividendRate: number
  DividendAmount: number
  State: DividendRecordState
  StateStr?: string | null
}
