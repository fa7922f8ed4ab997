import type { DividendRecordState } from '@/core/constants'

/** The dividend that an agent owes for a period. */
export interface DividendRecord {
  ID: number | string
  DescendantLoginID: string
  StartTime: string
  EndTime: string
  /** Only for the lotteries. */
  BetAmount?: number
  /** The results of the team as JSON. */
  Detail?: string | null
  Lose: number
  DividendRate: number
  DividendAmount: number
  State: DividendRecordState
  StateStr?: string | null
}
