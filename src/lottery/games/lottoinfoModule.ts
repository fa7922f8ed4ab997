import { markRaw } from 'vue'
import type { StoreModule } from '@/core/store'
import { type GameMap, getLotteryGameData, type LotteryGameData } from './catalogue'

interface LottoInfoState {
  /** False until `data` holds the games. */
  initialized: boolean
  data: GameMap<LotteryGameData>
}

declare module '@/core/store' {
  interface StoreModules {
    lottoinfo: {
      state: LottoInfoState
      mutations: { SET_LOTTOGAME_DATA(payload: { data: GameMap<LotteryGameData> }): void }
      actions: {
        /** Makes sure that the games are there; every page that can't do without them asks for it. */
        LOTTOGAME_DATA(): Promise<void>
      }
    }
  }
}

/** The lotteries of the platform, for all pages. */
export function lottoinfoModule(): StoreModule<'lottoinfo'> {
  return {
    state: { initialized: false, data: {} },
    mutations: {
      SET_LOTTOGAME_DATA(state, { data }) {
        state.initialized = true
        state.data = markRaw(data)
      },
    },
    actions: {
      async LOTTOGAME_DATA({ commit }) {
        commit('SET_LOTTOGAME_DATA', { data: await getLotteryGameData() })
      },
    },
  }
}
