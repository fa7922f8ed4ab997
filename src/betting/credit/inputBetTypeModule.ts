/*
 * Keeps the chosen credit board in the store together with the stake that a tap puts on a cell.
 * Choosing and pricing plays is handed to the functions of the play store, while cells are changed
 * here, on the very objects that the play holds. A change of a stake ends in the play's recount(),
 * so that the count and sum that the getters read fit the cells.
 */
import type { StoreModule } from '@/core/store'
import type { InputNumberCell, InputPlay } from '@/plays/model/inputPlay'
import type { LotteryTicket } from '@/plays/model/ticket'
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
 * Handed to both showPlays and choosePlay, so that the two work with the same key.
 */
const LAST = 'BET_INPUTBETTYPE_LASTSELECTED'

interface InputBetTypeState extends PlayState<InputPlay> {
  /** The stake on every picked cell. */
  fastMultiple: Multiple
}

declare module '@/core/store' {
  interface StoreModules {
    inputBetType?: {
      state: InputBetTypeState
      getters: { BET_INPUT_BETTYPE_COUNT: number; BET_INPUT_BETTYPE_SUM: number }
      mutations: { BET_INPUT_BETTYPE_CLEAR_SELECT(): void }
      actions: {
        /** Returns false if the game has no credit plays. */
        BET_INPUT_BETTYPE_SET_CATEGORY(payload: PlaysUpdate<InputPlay>): boolean
        BET_INPUT_BETTYPE_SET_BETTYPE(payload: { obj?: PlayChoice }): void
        BET_INPUT_BETTYPE_SET_RETURN_RATE(payload: { returnRate: number }): void
        BET_INPUT_BETTYPE_NUMBER_SELECT(payload: { number: InputNumberCell }): void
        /** For wide screens: sets the stake on a single cell. An empty stake or 0 clears the cell. */
        BET_INPUT_BETTYPE_SET_MULTIPLE(payload: { number: InputNumberCell; multiple: Multiple }): void
        BET_INPUT_BETTYPE_FAST_MULTIPLE(payload: { fastMultiple: Multiple }): void
        BET_INPUT_BETTYPE_CREATE_TICKET(): LotteryTicket[]
      }
    }
  }
}

/**
 * Writes pick and stake together, so a cell that isn't picked is left with an empty stake. A
 * disabled cell stays as it is, and nothing is recounted.
 */
function stake(play: InputPlay | null, number: InputNumberCell, selected: boolean, multiple: Multiple) {
  if (number.disabled) return
  number.selected = selected
  number.multiple = selected ? multiple : ''
  play?.recount()
}

/** The credit boards of the open game and the player's stakes. */
export function inputBetTypeModule(): StoreModule<'inputBetType'> {
  return {
    state: { ...noPlays, unit: 1, returnRate: 0, fastMultiple: 1 },

    getters: {
      BET_INPUT_BETTYPE_COUNT: ({ currentBetType }) => currentBetType?.count ?? 0,
      BET_INPUT_BETTYPE_SUM: ({ currentBetType }) => currentBetType?.sum ?? 0,
    },

    mutations: {
      BET_INPUT_BETTYPE_CLEAR_SELECT: ({ currentBetType }) => currentBetType?.clearSelect(),
    },

    actions: {
      BET_INPUT_BETTYPE_SET_CATEGORY: ({ state }, update) => showPlays(state, update, LAST),
      BET_INPUT_BETTYPE_SET_BETTYPE: ({ state }, { obj }) => choosePlay(state, obj, LAST),
      BET_INPUT_BETTYPE_SET_RETURN_RATE: ({ state }, { returnRate }) => setReturnRate(state, returnRate),
      BET_INPUT_BETTYPE_NUMBER_SELECT({ state: { currentBetType, fastMultiple } }, { number }) {
        // A tap toggles: a picked cell is cleared, and an unpicked one takes the current fast
        // stake.
        stake(currentBetType, number, !number.selected, fastMultiple)
      },
      BET_INPUT_BETTYPE_SET_MULTIPLE({ state: { currentBetType } }, { number, multiple }) {
        // Number('') is 0 and text that isn't a number gives NaN, so both clear the cell, while 5
        // picks it and becomes its stake.
        stake(currentBetType, number, Number(multiple) > 0, multiple)
      },
      BET_INPUT_BETTYPE_FAST_MULTIPLE({ state }, { fastMultiple }) {
        // Stored first so that later taps use it as well. With no play chosen, storing it is all
        // that happens.
        state.fastMultiple = fastMultiple
        state.currentBetType?.setFastMultiple(fastMultiple)
        state.currentBetType?.recount()
      },
      // Without a chosen play the result is an empty list, not undefined.
      BET_INPUT_BETTYPE_CREATE_TICKET: ({ state: { currentBetType: play, unit, returnRate } }) =>
        play?.createTickets({ unit, returnRate }) ?? [],
    },
  }
}
