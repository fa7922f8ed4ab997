import { markRaw } from 'vue'
import type { StoreModule } from '@/core/store'
import type { IssueStatisticInfo } from '@/lottery/issueStatistic'
import type { HotMiss } from '@/plays/model/hotMiss'

interface IssueStatisticState extends HotMiss {
  /** The game that the figures belong to. */
  gameId: number
}

declare module '@/core/store' {
  interface StoreModules {
    issueStatistic?: {
      state: IssueStatisticState
      mutations: { ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC(info: IssueStatisticInfo): void }
    }
  }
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
