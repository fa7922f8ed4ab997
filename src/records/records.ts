import type { ScheduleBetState, ScheduleState } from '@/core/constants'

/** A bet. Rows of lists lack the long fields. */
export interface BetRecordDetail {
  ID: number
  LoginId: string
  LotteryGameId: number
  LotteryName: string
  IssueSerialNumber: string
  SerialNumber: string
  BetTypeName: string
  BetTypeCode: number | string
  Number: string
  /** For display only; bets are sent with `PositionValue`. */
  Position?: string | null
  PositionValue?: string | null
  Count: number
  Unit?: number | null
  Multiple?: number | null
  ReturnRate?: number | null
  Cost: number
  Prize: number
  /** The name of a `BetState`. */
  State: string
  StateStr: string
  WinningNumberStr?: string | null
  CreateTime: string
}

/** One issue of a chase. */
export interface ScheduleBet {
  ID: number
  State: ScheduleBetState
  StateStr: string
}

export interface ScheduleRecordDetail {
  ID: number
  LotteryGameName: string
  BetTypeName: string
  CreateTime: string
  StopIfWinStr?: string
  TotalAmount: number
  CompletedAmount?: number
  Prize: number
  Number?: string
  State: ScheduleState
  StateStr: string
  NumberOfIssue: number
  NumberOfBetIssue: number
  NumberOfCancelledIssue: number
  CancelledAmount: number
  ScheduleBets?: ScheduleBet[] | null
}
