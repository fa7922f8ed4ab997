/*
 * Defines the store module that holds the statistics of one game together with what the player has
 * picked from them. One mutation takes in a whole set of figures along with its game and starts
 * some of the picks anew, while the other three each store a single pick. Nothing is loaded or
 * checked here, so callers must make sure that the figures are for the open game.
 */
import { markRaw } from 'vue'
import type { StoreModule } from '@/core/store'
import type { IssueStatisticInfo } from '@/lottery/issues/issueStatistic'
import type { HotMiss, IssueFigures } from '@/plays/model/hotMiss'

interface IssueStatisticState extends HotMiss {
  /** The game that the figures belong to. */
  gameId: number
  combos?: IssueFigures | null
  /** What the player has chosen from the statistics, or empty. */
  comboNumber: number | ''
  comboCategory: string
  missCategory: string
}

/**
 * Gives the store the types of this state and its mutations. The module is optional, so readers
 * must allow for its absence.
 */
declare module '@/core/store' {
  interface StoreModules {
    issueStatistic?: {
      state: IssueStatisticState
      mutations: {
        ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC(info: IssueStatisticInfo): void
        ISSUE_STATISTIC_SET_COMBO_COUNT(payload: { count: number | '' }): void
        ISSUE_STATISTIC_SET_COMBO_CATEGORY(payload: { category: string }): void
        ISSUE_STATISTIC_SET_MISS_CATEGORY(payload: { category: string }): void
      }
    }
  }
}

/**
 * Every call builds a new state object, so registrations don't share figures.
 */
export function issueStatisticModule(): StoreModule<'issueStatistic'> {
  return {
    state: {
      gameId: 0,
      hot: null,
      misses: null,
      combos: null,
      comboNumber: '',
      comboCategory: '',
      missCategory: '',
    },
    mutations: {
      ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC(state, { GameId, Hot, Misses, Combos }) {
        state.gameId = GameId
        // markRaw keeps Vue from making the figures deeply reactive. Views update when a whole
        // object is replaced, as here, but not when something inside it is changed. Null and
        // undefined are passed on as they are.
        state.hot = Hot && markRaw(Hot)
        state.misses = Misses && markRaw(Misses)
        state.combos = Combos && markRaw(Combos)
        state.comboNumber = 0
        state.missCategory = ''
      },
      ISSUE_STATISTIC_SET_COMBO_COUNT(state, { count }) {
        state.comboNumber = count
      },
      ISSUE_STATISTIC_SET_COMBO_CATEGORY(state, { category }) {
        state.comboCategory = category
      },
      ISSUE_STATISTIC_SET_MISS_CATEGORY(state, { category }) {
        state.missCategory = category
      },
    },
  }
}
