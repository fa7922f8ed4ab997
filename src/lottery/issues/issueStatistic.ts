import { postJSON } from '@/core/server/request'
import type { IssueFigures } from '@/plays/model/hotMiss'

/** The running figures of a game's draws. */
export interface IssueStatisticInfo {
  GameId: number
  CategoryId?: number
  /** In how many of the last issues each outcome came. */
  Hot?: IssueFigures | null
  /** For how many issues each outcome has stayed away. */
  Misses?: IssueFigures | null
  /** For how many issues in a row it has come. */
  Combos?: IssueFigures | null
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    UpdateStatistic: IssueStatisticInfo
  }
}

/** An object without figures stands for a game that has none. */
export async function loadIssueStatistic(gameId: number) {
  const path = `/api/IssueStatistic/IssueInfo/${gameId}`
  const statistic = await postJSON<Partial<IssueStatisticInfo> | null>(path)
  return statistic ?? {}
}
