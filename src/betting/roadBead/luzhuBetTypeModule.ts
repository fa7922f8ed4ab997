/*
 * Keeps the road plays of the open game, the chosen play with its picks, and their stake. Opening
 * plays, choosing one and setting the rebate are left to the shared functions of `playStore`,
 * which change this state in place. A pick changes the play and is then counted; the getters
 * derive number and cost from that count, and tickets are made from the same play and stake.
 */
import type { StoreModule } from '@/core/store'
import type { Play } from '@/plays/model/play'
import type { LotteryTicket } from '@/plays/model/ticket'
import { costOf } from '@/plays/model/ticket'
import type { NumberCell } from '@/plays/model/types'
import type { Multiple } from '@/ui/forms/multiple'
import {
  choosePlay,
  noPlays,
  type PlayChoice,
  type PlayState,
  type PlaysUpdate,
  setReturnRate,
  showPlays,
} from '../playStore'

/**
 * Has its own key, so the play remembered here doesn't replace the one remembered for the official
 * board.
 */
const LAST = 'BET_LUZHUBETTYPE_LASTSELECTED'

interface LuzhuBetTypeState extends PlayState<Play> {
  /** The stake on every pick. */
  multiple: Multiple
}

declare module '@/core/store' {
  interface StoreModules {
    luzhuBetType?: {
      state: LuzhuBetTypeState
      getters: { BET_LUZHU_BETTYPE_COUNT: number; BET_LUZHU_BETTYPE_SUM: number }
      mutations: { BET_LUZHU_BETTYPE_CLEAR_SELECT(): void }
      actions: {
        /** Returns false if the game has no road plays. */
        BET_LUZHU_BETTYPE_SET_CATEGORY(payload: PlaysUpdate<Play>): boolean
        BET_LUZHU_BETTYPE_SET_BETTYPE(payload: { obj?: PlayChoice }): void
        BET_LUZHU_BETTYPE_SET_RETURN_RATE(payload: { returnRate: number }): void
        BET_LUZHU_BETTYPE_SET_MULTIPLE(payload: { multiple: Multiple }): void
        BET_LUZHU_BETTYPE_NUMBER_SELECT(payload: { number: NumberCell }): void
        BET_LUZHU_BETTYPE_CREATE_TICKET(): LotteryTicket[]
      }
    }
  }
}

/** The road plays of the open game and the player's picks. */
export function luzhuBetTypeModule(): StoreModule<'luzhuBetType'> {
  // No action here changes `unit`, so prizes, sum and tickets are based on 1 throughout.
  return {
    state: { ...noPlays, multiple: 1, unit: 1, returnRate: 0 },

    getters: {
      // Reads the count that the play itself holds, so it is right only if `recount` has followed
      // each change of the picks.
      BET_LUZHU_BETTYPE_COUNT: ({ currentBetType }) => currentBetType?.count ?? 0,
      BET_LUZHU_BETTYPE_SUM: ({ currentBetType, unit, multiple }) =>
        costOf({ count: currentBetType?.count ?? 0, unit, multiple }),
    },

    mutations: {
      BET_LUZHU_BETTYPE_CLEAR_SELECT: ({ currentBetType }) => currentBetType?.clearSelect(),
    },

    actions: {
      // With `isSameGame` the board and its picks survive if the terms of the chosen play are
      // unchanged. Otherwise a new board is made.
      BET_LUZHU_BETTYPE_SET_CATEGORY: ({ state }, update) => showPlays(state, update, LAST),
      BET_LUZHU_BETTYPE_SET_BETTYPE: ({ state }, { obj }) => choosePlay(state, obj, LAST),
      BET_LUZHU_BETTYPE_SET_RETURN_RATE: ({ state }, { returnRate }) => setReturnRate(state, returnRate),
      // Needs no new prices, because `prizeSetting` uses the unit and the rebate but not the
      // multiple.
      BET_LUZHU_BETTYPE_SET_MULTIPLE({ state }, { multiple }) {
        state.multiple = multiple
      },
      BET_LUZHU_BETTYPE_NUMBER_SELECT({ state: { currentBetType: play } }, { number }) {
        // The rule gets the first row as the cells that belong with the pick, or an empty row if
        // the play has none.
        play?.selectNumberRule(number, play.numbers[0] ?? [])
        // Must come after the rule has changed the selection, or the count and the sum would lag
        // one pick behind.
        play?.recount()
      },
      // An emptied multiple becomes 0 and still yields tickets, so it is up to the sender to
      // refuse them. Without a play the list is empty.
      BET_LUZHU_BETTYPE_CREATE_TICKET: ({ state: { currentBetType: play, unit, multiple, returnRate } }) =>
        play?.createTickets({ unit, multiple: multiple || 0, returnRate }) ?? [],
    },
  }
}
