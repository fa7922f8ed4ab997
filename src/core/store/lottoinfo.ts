import { markRaw } from 'vue'
import type { LottoCategory } from '../constants'
import type { StoreModule } from './index'

/** One lottery as the server describes it. */
export interface LotteryGameData {
  Code: string
  Name: string
  LotteryCategoryID: LottoCategory
  LogoPath: string
  /** The game is offline and cannot be opened for betting. */
  Offline: boolean
  NumberOfIssuePerDay: number
}

type Games = Record<string, LotteryGameData>

interface LottoInfoState {
  /** False until `data` holds the games. */
  initialized: boolean
  data: Games
}

declare module './index' {
  interface StoreModules {
    lottoinfo: {
      state: LottoInfoState
      mutations: { SET_LOTTOGAME_DATA(payload: { data: Games }): void }
      actions: { LOTTOGAME_DATA(): Promise<void> }
    }
  }
}

/** The lotteries of the platform; `load` is the catalogue's own cached request. */
export function lottoInfoModule(load: () => Promise<Games>): StoreModule<'lottoinfo'> {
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
        try {
          commit('SET_LOTTOGAME_DATA', { data: await load() })
        } catch (error) {
          console.error(error)
        }
      },
    },
  }
}
