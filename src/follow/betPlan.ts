import { path } from '@/core/server/address'
import { postJSON } from '@/core/server/request'

/** A plan as the lists of the plan room have it. */
export interface BetPlanSummary {
  PlanName: string
  /** 0 for the best of all, 1 for the next. */
  Order: number
  UserID: string | number
}

/** One run of a plan over some issues. */
interface BetPlanHistoryEntry {
  Start: string
  End: string
  IssueCount: number
  /** The issue that the run has come to. */
  Last: string
  State: string
}

/** What an agent's plan room holds, as the server sends it. */
export interface BetPlanRecord {
  LotteryGameID: number
  LotteryGameName: string
  LoginId: string
  /** 0 when no plan is running. */
  PlanID: number
  PlanName: string
  /** The number of a play with typed entries; empty for others. */
  TextNumber?: string | null
  Number: string
  BetTypeCode: number
  BetTypeName: string
  /** The bets of the number at one play code. */
  Count: number
  Order: number
  IsExpired: boolean
  Position?: string | null
  /** The oldest first. */
  History?: BetPlanHistoryEntry[] | null
}

const stateMarks: Record<string, string> = { CANCEL: '和', NOPRIZE: '挂', WIN: '中' }

/** The same as pages show it, the newest run first. */
export function betPlanFormat(record: BetPlanRecord) {
  return {
    lotteryGameID: record.LotteryGameID,
    lotteryGameName: record.LotteryGameName,
    loginId: record.LoginId,
    planID: record.PlanID,
    planName: record.PlanName,
    betNumber: record.TextNumber || record.Number,
    betTypeCode: record.BetTypeCode,
    betTypeName: record.BetTypeName,
    count: record.Count,
    order: record.Order,
    isExpired: record.IsExpired,
    position: record.Position ?? '',
    history: [...(record.History ?? [])]
      .reverse()
      .map((entry) => ({ ...entry, stateStr: stateMarks[entry.State] ?? '等待' })),
  }
}

export type BetPlanDetail = ReturnType<typeof betPlanFormat>

/** Under what players know a plan room. */
export const isPlanName = (text: string) => /^ZQ\d{7}$/.test(text)

/** Nothing when there is no room of that name. */
export async function loadPlanDetail(planName: string) {
  const record = await postJSON<BetPlanRecord | null>(path`/api/ZQBetPlan/Detail/${planName}`)
  return record ? betPlanFormat(record) : undefined
}
