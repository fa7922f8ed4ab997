import { path } from '@/core/server/address'
import { postJSON } from '@/core/server/request'

/** A plan in the lists of the plan room. */
export interface BetPlanSummary {
  PlanName: string
  /** The rank of the plan, starting at 0. */
  Order: number
  UserID: string | number
}

/** A run of a plan over several issues. */
interface BetPlanHistoryEntry {
  Start: string
  End: string
  IssueCount: number
  /** The latest issue of the run. */
  Last: string
  State: string
}

/** An agent's plan in the form that the server sends. */
export interface BetPlanRecord {
  LotteryGameID: number
  LotteryGameName: string
  LoginId: string
  /** 0 when no plan is running. */
  PlanID: number
  PlanName: string
  /** The numbers of plays with typed entries. Empty for other plays. */
  TextNumber?: string | null
  Number: string
  BetTypeCode: number
  BetTypeName: string
  /** The number of bets for each play code. */
  Count: number
  Order: number
  IsExpired: boolean
  Position?: string | null
  /** The oldest first. */
  History?: BetPlanHistoryEntry[] | null
}

const stateMarks: Record<string, string> = { CANCEL: '和', NOPRIZE: '挂', WIN: '中' }

/** Converts the server's record to what pages show, with the newest run first. */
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

/** Whether the text has the form of a plan room's name. */
export const isPlanName = (text: string) => /^ZQ\d{7}$/.test(text)

/** Resolves to undefined if there is no such plan room. */
export async function loadPlanDetail(planName: string) {
  const record = await postJSON<BetPlanRecord | null>(path`/api/ZQBetPlan/Detail/${planName}`)
  return record ? betPlanFormat(record) : undefined
}
