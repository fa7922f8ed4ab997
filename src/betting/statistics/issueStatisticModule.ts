import { markRaw } from 'vue'
import { postJSON } from '@/core/request'
import type { StoreModule } from '@/core/store'
import type { HotMiss, IssueFigures } from '@/plays/model/hotMiss'

/** The running figures of a game's draws, a list for each kind of outcome. */
export interface IssueStatisticInfo {
  GameId: number
  CategoryId?: number
  Hot?: IssueFigures | null
  /** For how many issues each outcome has stayed away. */
  Misses?: IssueFigures | null
  /** For how many issues in a row it has come. */
  Combos?: IssueFigures | null
}

interface IssueStatisticState extends HotMiss {
  /** The game that the figures belong to. */
  gameId: number
}

declare module '@/core/hub/adapters' {
  interface HubPushes {
    UpdateStatistic: IssueStatisticInfo
  }
}

declare module '@/core/store' {
  interface StoreModules {
    issueStatistic?: {
      state: IssueStatisticState
      mutations: { ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC(info: IssueStatisticInfo): void }
    }
  }
}

export function loadIssueStatistic(gameId: number) {
  return postJSON<Partial<IssueStatisticInfo>>(`/api/IssueStatistic/IssueInfo/${gameId}`, undefined, {
    background: true,
  })
}

export function issueStatisticModule(): StoreModule<'issueStatistic'> {
  return {
    state: { gameId: 0, hot: null, misses: null },
    mutations: {
      ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC(state, { GameId, Hot, Misses }) {
        state.gameId = GameId
        state.hot = Hot && markRaw(Hot)
        state.misses = Misses && markRaw(Misses)
      },
    },
  }
}
