import { postJSON } from '@/core/server/request'

export interface RankingRow {
  Ranking: number
  /** Empty while the rank has no winner. */
  Account: string
  Earn: number
  /** The game of his last bet; 0 for the lottery of another platform. */
  LastGameID: number
  LastGameName: string
  LastBetTypeName: string
  /** The reward of the rank. */
  Bonus: string
}

export interface Contest {
  Enabled: boolean
  /** The month's winners are not known yet. */
  InProgress: boolean
  Monthly: RankingRow[]
  Daily: RankingRow[]
  /** Texts with markup. */
  Time?: string
  Content?: string
  Rule?: string
  LionKingHint?: string
  /** In percent of what others win with the bets of the month's winner. */
  LionKingCommissionRate?: number
}

export async function getContest(): Promise<Contest> {
  const contest = await postJSON<Contest>('/api/LionKingContest/ActivityDetial')
  // a contest that is not on may have none
  return { ...contest, Monthly: contest.Monthly ?? [], Daily: contest.Daily ?? [] }
}
