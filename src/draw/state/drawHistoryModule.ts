/*
 * Keeps the games, draw records and issue timing of the draw history in the store and refreshes
 * them from the server. Actions load and then commit, mutations change the state, and getters hand
 * it out. A pushed draw is first put into the issues, then the interval is updated, and that loads
 * new issue info when few recent issues are left. Loads of issue info that name no game use the
 * game id kept in the state, while a trend request brings its own.
 */
import { markRaw } from 'vue'
import { latest, postForm, postJSON } from '@/core/server/request'
import type { StoreModule } from '@/core/store'
import { serverNow } from '@/core/timing/serverClock'
import type { WinningNumberPush } from '@/lottery/games/lotteryGameInfo'
import {
  type BetIssueInfo,
  loadIssueInfo,
  noIssues,
  takeDraw,
  takeIssueInfo,
  updateIssueInterval,
} from '@/lottery/issues/gameIssues'
import { FEW_ISSUES, type IssueSetting, LotteryIssue } from '@/lottery/issues/issues'
import type { DrawRecord } from './issueRecords'

export interface LotteryGame {
  Id: number
  Name: string
  LotteryCategoryID: number
}

interface DrawTrend {
  categoryId: number
  /** Newest first. */
  drawRecords?: DrawRecord[] | null
}

interface TrendRequest {
  GameId: number
  Issue: number
  Day?: number
}

/**
 * A function, so that each module made gets a state of its own. The blank currentIssue comes after
 * the spread and so wins over a value of that name in it.
 */
const initialState = () => ({
  /** The game whose issues are loaded. */
  gameId: 0,
  lotteryGames: [] as LotteryGame[],
  /** The category of the records; it comes with them, so that no draw is read as one of another family. */
  categoryId: 0,
  /** Oldest first. */
  drawRecords: [] as DrawRecord[],
  ...noIssues(),
  currentIssue: new LotteryIssue() as LotteryIssue | null,
})

type DrawHistoryState = ReturnType<typeof initialState>

declare module '@/core/store' {
  interface StoreModules {
    drawHistory?: {
      state: DrawHistoryState
      getters: {
        DRAW_HISTORY_GAMES: LotteryGame[]
        DRAW_HISTORY_RECORDS: DrawRecord[]
        DRAW_HISTORY_COUNTDOWN_LENGTH: number
        DRAW_HISTORY_CURRENT_ISSUE: LotteryIssue | null
        DRAW_HISTORY_OLD_ISSUES: LotteryIssue[]
        DRAW_HISTORY_COUNT_DOWN: DrawHistoryState['countdown']
      }
      mutations: {
        DRAW_HISTORY_UPDATE_RECORDS(reply: DrawTrend): void
        DRAW_HISTORY_UPDATE_GAMES(payload: { lotteryGames: LotteryGame[] }): void
        DRAW_HISTORY_UPDATE_MISSES(payload: { MissJson: string }): void
        DRAW_HISTORY_UPDATE_ISSUE_INFO(payload: { issueInfo: BetIssueInfo }): void
        DRAW_HISTORY_UPDATE_ISSUE_INTERVAL(payload?: { closeIssue?: string }): void
        DRAW_HISTORY_RECEIVE_WINNING_NUMBER(payload: { issue: LotteryIssue }): void
        DRAW_HISTORY_SET_GAME_ID(payload?: { gameId?: number }): void
        DRAW_HISTORY_UPDATE_ISSUE_SETTING(setting: IssueSetting): void
      }
      actions: {
        /** Resolves to undefined if a newer load has replaced this one. */
        DRAW_HISTORY_GET_TREND(request: TrendRequest): Promise<DrawTrend | undefined>
        DRAW_HISTORY_GET_GAMES(): Promise<LotteryGame[] | undefined>
        DRAW_HISTORY_GET_ISSUE_INFO(payload?: { gameId?: number }): Promise<BetIssueInfo | undefined>
        DRAW_HISTORY_UPDATE_ISSUE_INTERVAL(payload?: { closeIssue?: string }): Promise<unknown>
        DRAW_HISTORY_RECEIVE_WINNING_NUMBER(payload: { issue?: WinningNumberPush }): Promise<unknown>
      }
    }
  }
}

/** What the server tells about the draws of one game; replies for a game that was left meanwhile are dropped. */
export function drawHistoryModule(): StoreModule<'drawHistory'> {
  // One guard for each kind of load: a newer trend replaces an older trend, but never a load of
  // games or issue info.
  const newestTrend = latest()
  const newestGames = latest()
  const newestIssueInfo = latest()

  return {
    state: initialState(),

    getters: {
      DRAW_HISTORY_GAMES: ({ lotteryGames }) => lotteryGames,
      DRAW_HISTORY_RECORDS: ({ drawRecords }) => drawRecords,
      // In the time unit of the server clock, and never below 0: an issue that has closed, or no
      // issue at all, gives 0.
      DRAW_HISTORY_COUNTDOWN_LENGTH: ({ currentIssue }) =>
        Math.max(0, (currentIssue?.closeTimeStamp ?? 0) - serverNow()),
      DRAW_HISTORY_CURRENT_ISSUE: ({ currentIssue }) => currentIssue,
      DRAW_HISTORY_OLD_ISSUES: ({ oldIssues }) => oldIssues,
      DRAW_HISTORY_COUNT_DOWN: ({ countdown }) => countdown,
    },

    mutations: {
      DRAW_HISTORY_UPDATE_RECORDS(state, { categoryId, drawRecords }) {
        // A reply without records changes nothing, not even the category, so the category in the
        // state still fits the records beside it.
        if (!drawRecords) return
        state.categoryId = categoryId
        // Reversing works in place, so it is done on a copy; the action returns the same reply to
        // its caller, who expects the newest first. Vue does not track changes inside a raw array,
        // so later changes must put a new array in its place.
        state.drawRecords = markRaw([...drawRecords].reverse())
      },
      DRAW_HISTORY_UPDATE_GAMES(state, { lotteryGames }) {
        state.lotteryGames = markRaw(lotteryGames)
      },
      DRAW_HISTORY_UPDATE_MISSES(state, { MissJson }) {
        const newest = state.drawRecords[state.drawRecords.length - 1]
        // Misses that the record already has are kept, and without records there is nothing to add
        // to.
        if (!newest || newest.MissJson) return
        // Both the array and the record are new objects. The array is raw, so Vue would not notice
        // a change inside it, and readRecords compares each record with the one it read before: a
        // record changed in place would be compared with itself and its old misses would stay.
        state.drawRecords = markRaw([...state.drawRecords.slice(0, -1), { ...newest, MissJson }])
      },
      DRAW_HISTORY_UPDATE_ISSUE_INFO: (state, { issueInfo }) => takeIssueInfo(state, issueInfo),
      DRAW_HISTORY_UPDATE_ISSUE_INTERVAL: (state, { closeIssue } = {}) =>
        updateIssueInterval(state, closeIssue),
      DRAW_HISTORY_RECEIVE_WINNING_NUMBER: (state, { issue }) => takeDraw(state, issue),
      DRAW_HISTORY_SET_GAME_ID(state, { gameId } = {}) {
        // A call without a game id keeps the present game; an id of 0 is still taken.
        if (gameId !== undefined) state.gameId = gameId
      },
      DRAW_HISTORY_UPDATE_ISSUE_SETTING(state, setting) {
        state.issueSetting = setting
      },
    },

    actions: {
      async DRAW_HISTORY_GET_TREND({ commit }, request) {
        const load = postJSON<DrawTrend | null>('/api/DrawHistory/Trend', request)
        // An empty reply becomes an object without records, which the mutation ignores. So
        // undefined is left to mean that a newer load has replaced this one.
        const reply = await newestTrend(load.then((trend) => trend ?? { categoryId: 0 }))
        if (reply) commit('DRAW_HISTORY_UPDATE_RECORDS', reply)
        return reply
      },
      async DRAW_HISTORY_GET_GAMES({ commit }) {
        const lotteryGames = await newestGames(postForm<LotteryGame[]>('/api/DrawHistory/OnlineGames'))
        if (lotteryGames) commit('DRAW_HISTORY_UPDATE_GAMES', { lotteryGames })
        return lotteryGames
      },
      async DRAW_HISTORY_GET_ISSUE_INFO({ commit, state }, payload) {
        // Must come before the load, which reads the game id from the state.
        commit('DRAW_HISTORY_SET_GAME_ID', payload)
        const issueInfo = await newestIssueInfo(loadIssueInfo(state.gameId, state.issueSetting))
        // A replaced load stops here, so that its old issues don't overwrite those of the newer
        // one.
        if (!issueInfo) return undefined
        commit('DRAW_HISTORY_UPDATE_ISSUE_INFO', { issueInfo })
        // This commits the mutation, not the action of the same name. The action would load again
        // whenever the reply itself holds fewer than FEW_ISSUES recent issues, and could go on
        // without end.
        commit('DRAW_HISTORY_UPDATE_ISSUE_INTERVAL')
        return issueInfo
      },
      async DRAW_HISTORY_UPDATE_ISSUE_INTERVAL({ commit, dispatch, state }, payload) {
        commit('DRAW_HISTORY_UPDATE_ISSUE_INTERVAL', payload)
        // Checked after the commit, so it counts the issues that the update has left. Exactly
        // FEW_ISSUES are still enough. Without a payload the load stays with the present game.
        if (state.recentIssues.length < FEW_ISSUES) await dispatch('DRAW_HISTORY_GET_ISSUE_INFO')
      },
      async DRAW_HISTORY_RECEIVE_WINNING_NUMBER({ commit, dispatch }, { issue }) {
        if (!issue) return
        commit('DRAW_HISTORY_RECEIVE_WINNING_NUMBER', { issue: new LotteryIssue(issue) })
        // The drawn issue's serial goes along as the one that closes. The promise waits for the
        // reload too, if one is needed.
        await dispatch('DRAW_HISTORY_UPDATE_ISSUE_INTERVAL', { closeIssue: issue.SerialNumber })
      },
    },
  }
}
