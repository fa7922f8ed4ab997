/*
 * Holds what the bet page knows about the open game: its settings, the player's own values, the
 * issues and the countdown. Mutations copy server replies into the state and leave the issue logic
 * to the functions of gameIssues; actions add the requests around them. A drawn number is stored
 * and then closes its issue, which moves the interval on, and if few issues are left by then, new
 * ones are loaded.
 */
import { markRaw } from 'vue'
import type { StoreModule } from '@/core/store'
import { serverNow } from '@/core/timing/serverClock'
import {
  type BetIssueInfo,
  loadIssueInfo,
  noIssues,
  takeDraw,
  takeIssueInfo,
  updateIssueInterval,
} from '@/lottery/issues/gameIssues'
import { FEW_ISSUES, type IssueSetting, LotteryIssue, type ServerIssue } from '@/lottery/issues/issues'
import type { BetTypeInfos } from '@/plays/model/types'

/** The settings of a game as the server sends them. */
export interface BetGameInfo {
  GameName: string
  Code: string
  CategoryId: number
  IsMaintain: boolean
  IsOfficialOffline: boolean
  /** The most issues that a chase can include. */
  NumberOfSchedulableIssue: number
  FloorOdds: number
  /**
   * Kept as an empty string in the state if the server sends none.
   */
  OfficialURL?: string
  MaxPrizePerIssue: number
  MaxPrizePerDanTiao: number
  MaxPrizePerLongHuDanTiao: number
  DanTiaoProbability: number
  EnableReturnPoint: boolean
  EnableCancelBet: boolean
  EnableBetFee: boolean
  BetFeePercentage: number
  /**
   * Taken as 0 if the server leaves it out.
   */
  WinningNumberFormatterType?: number
  EnableRegularBetType: boolean
  EnableInputBetType: boolean
  BetTypeInfos: BetTypeInfos
}

export interface UserGameInfo {
  UserReturnPoint: number
  IsMiaoMiao: boolean
  /** The winning numbers of the player's latest instant draws, newest first. */
  MiaoMiaoHistories?: string[] | null
}

/**
 * Each part has a mutation below that takes it: the settings together with the id, the issues, and
 * the player's values.
 */
export interface OpenedGame {
  gameId: number
  gameInfo: BetGameInfo
  issueInfo: BetIssueInfo
  userGameInfo: UserGameInfo
}

/**
 * Applies when a draw is added: the eleventh pushes out the oldest. A list from the server is
 * stored at whatever length it has.
 */
const MOST_HISTORIES = 10

/**
 * Builds a new object on each call, so that two modules never share the list of histories. The
 * casts give the empty values their types, which couldn't be inferred from [] and {}.
 */
const initialState = () => ({
  /** 0 until a game has loaded. */
  gameId: 0,
  gameName: '',
  gameCode: '',
  categoryId: 0,
  isMaintain: false,
  isOfficialOffline: false,
  numberOfSchedulableIssue: 0,
  floorOdds: 0,
  officialURL: '',
  userReturnPoint: 0,
  maxPrizePerIssue: 0,
  maxPrizePerDanTiao: 0,
  maxPrizePerLongHuDanTiao: 0,
  /** In percent. A bet counts as a single pick, with a capped win, if its chance is no higher. */
  danTiaoProbability: 1,
  isMiaoMiao: false,
  miaomiaoHistories: [] as string[],
  ...noIssues(),
  enableReturnPoint: false,
  enableCancelBet: true,
  enableBetFee: false,
  betFeePercentage: 0,
  winningNumberFormatterType: 0,
  /** The server's settings of every play, by its code. */
  betTypeInfos: {} as BetTypeInfos,
})

/**
 * Derived from the initial state, so a new field has to be added only there.
 */
export type BetState = ReturnType<typeof initialState>

declare module '@/core/store' {
  interface StoreModules {
    bet?: {
      state: BetState
      getters: { BET_COUNTDOWN_LENGTH: number }
      mutations: {
        BET_UPDATE_GAME_INFO(payload: { gameId: number; gameInfo: BetGameInfo }): void
        BET_GET_USER_GAME_INFO(info: UserGameInfo): void
        BET_UPDATE_ISSUE_INFO(payload: { issueInfo: BetIssueInfo }): void
        BET_UPDATE_ISSUE_INTERVAL(payload?: { closeIssue?: string }): void
        BET_RECEIVE_WINNING_NUMBER(payload: { issue: LotteryIssue }): void
        BET_ADD_MIAOMIAO_HISTORIES(payload: { winningNumber: string }): void
        BET_UPDATE_ISSUE_SETTING(setting: IssueSetting): void
      }
      actions: {
        BET_GET_ISSUE_INFO(): Promise<void>
        /**
         * Shares its name with a mutation. A commit only moves the interval, while a dispatch also
         * loads issues if few are left.
         */
        BET_UPDATE_ISSUE_INTERVAL(payload?: { closeIssue?: string }): void
        BET_RECEIVE_WINNING_NUMBER(payload: { issue?: ServerIssue | null }): void
      }
    }
  }
}

/** The game on the bet page, with its settings, issues and countdown. */
export function betModule(): StoreModule<'bet'> {
  return {
    state: initialState(),

    getters: {
      // Stays at 0 once the end has passed. It counts by the server's clock, so a wrong time on
      // the device doesn't shift it: an end of 60,000 at server time 45,000 gives 15,000.
      BET_COUNTDOWN_LENGTH: ({ countdown }) => Math.max(0, countdown.endTimestamp - serverNow()),
    },

    mutations: {
      // Replaces all settings at once, so none of the former game's remain. The player's values
      // and the issues aren't touched. The plays are marked raw, which means that changes inside
      // them update no view and they have to be replaced as a whole.
      BET_UPDATE_GAME_INFO(state, { gameId, gameInfo }) {
        Object.assign(state, {
          gameId,
          gameName: gameInfo.GameName,
          gameCode: gameInfo.Code,
          categoryId: gameInfo.CategoryId,
          isMaintain: gameInfo.IsMaintain,
          isOfficialOffline: gameInfo.IsOfficialOffline,
          numberOfSchedulableIssue: gameInfo.NumberOfSchedulableIssue,
          floorOdds: gameInfo.FloorOdds,
          officialURL: gameInfo.OfficialURL ?? '',
          maxPrizePerIssue: gameInfo.MaxPrizePerIssue,
          maxPrizePerDanTiao: gameInfo.MaxPrizePerDanTiao,
          maxPrizePerLongHuDanTiao: gameInfo.MaxPrizePerLongHuDanTiao,
          danTiaoProbability: gameInfo.DanTiaoProbability,
          enableReturnPoint: gameInfo.EnableReturnPoint,
          enableCancelBet: gameInfo.EnableCancelBet,
          enableBetFee: gameInfo.EnableBetFee,
          betFeePercentage: gameInfo.BetFeePercentage,
          winningNumberFormatterType: gameInfo.WinningNumberFormatterType ?? 0,
          betTypeInfos: markRaw(gameInfo.BetTypeInfos),
        })
      },
      BET_GET_USER_GAME_INFO(state, { UserReturnPoint, IsMiaoMiao, MiaoMiaoHistories }) {
        state.userReturnPoint = UserReturnPoint
        state.isMiaoMiao = IsMiaoMiao
        // A missing or null list becomes an empty one, so that a draw can be added without a
        // check.
        state.miaomiaoHistories = MiaoMiaoHistories ?? []
      },
      BET_UPDATE_ISSUE_INFO: (state, { issueInfo }) => takeIssueInfo(state, issueInfo),
      // The default allows a commit without a payload, in which case no issue is named as closed.
      BET_UPDATE_ISSUE_INTERVAL: (state, { closeIssue } = {}) => updateIssueInterval(state, closeIssue),
      BET_RECEIVE_WINNING_NUMBER: (state, { issue }) => takeDraw(state, issue),
      BET_ADD_MIAOMIAO_HISTORIES(state, { winningNumber }) {
        state.miaomiaoHistories = [winningNumber, ...state.miaomiaoHistories].slice(0, MOST_HISTORIES)
      },
      BET_UPDATE_ISSUE_SETTING(state, setting) {
        // Only stored here; the next load of issues passes it on.
        state.issueSetting = setting
      },
    },

    actions: {
      async BET_GET_ISSUE_INFO({ state, commit }) {
        // Remembered before the wait, because another game may be opened in the meantime. Its
        // issues would be overwritten if this reply were still taken.
        const { gameId } = state
        const issueInfo = await loadIssueInfo(gameId, state.issueSetting)
        if (gameId !== state.gameId) return
        // The issues must be in the state before the interval is worked out from them. The commit
        // below is deliberate: dispatching the action of that name would load again after a reply
        // with few issues, and so on without end.
        commit('BET_UPDATE_ISSUE_INFO', { issueInfo })
        commit('BET_UPDATE_ISSUE_INTERVAL')
      },
      BET_UPDATE_ISSUE_INTERVAL({ state, commit, dispatch }, payload) {
        commit('BET_UPDATE_ISSUE_INTERVAL', payload)
        // Looks at the list as the commit has left it. The load isn't awaited, and a failure is
        // only logged, so callers don't notice it.
        if (state.recentIssues.length < FEW_ISSUES) dispatch('BET_GET_ISSUE_INFO').catch(console.error)
      },
      BET_RECEIVE_WINNING_NUMBER({ commit, dispatch }, { issue }) {
        if (!issue) return
        // The number is stored first; then the interval moves on with this issue named as closed,
        // even if its countdown is still running.
        commit('BET_RECEIVE_WINNING_NUMBER', { issue: new LotteryIssue(issue) })
        dispatch('BET_UPDATE_ISSUE_INTERVAL', { closeIssue: issue.SerialNumber })
      },
    },
  }
}
