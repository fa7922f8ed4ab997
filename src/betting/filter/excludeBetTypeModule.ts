/*
 * Holds the chosen number filter, its stake and the numbers generated from it. A stored result is
 * paired with a JSON copy of the selection at that moment, from which others can tell whether the
 * filters have changed since. Taps on options change the filters and leave the numbers alone,
 * whereas a switch to another play empties them.
 */
import { markRaw } from 'vue'
import type { StoreModule } from '@/core/store'
import type { ExcludePlay } from '@/plays/filters/excludePlay'
import type { ExcludeOption } from '@/plays/filters/filterPanels'
import type { LotteryTicket } from '@/plays/model/ticket'
import type { Multiple } from '@/ui/forms/multiple'
import {
  choosePlay,
  noPlays,
  type PlayChoice,
  type PlayState,
  type PlaysUpdate,
  priceChosenPlay,
  showPlays,
} from '../playStore'

interface ExcludeBetTypeState extends PlayState<ExcludePlay> {
  multiple: Multiple
  /** The generated numbers. Not reactive inside, because there may be 100,000 of them. */
  excludeGenerateResult: readonly string[]
  /** The filters with which they were generated, as JSON. */
  generatedWith: string
}

declare module '@/core/store' {
  interface StoreModules {
    excludeBetType?: {
      state: ExcludeBetTypeState
      mutations: {
        BET_EXCLUDE_BETTYPE_SET_RESULT(payload: { result: readonly string[] }): void
        BET_EXCLUDE_BETTYPE_CLEAR_SELECT(): void
        BET_EXCLUDE_BETTYPE_NUMBER_SELECT(payload: { number: ExcludeOption }): void
        BET_EXCLUDE_BETTYPE_MULTIPLE(payload: { Multiple: Multiple }): void
      }
      actions: {
        /** Returns false if the game has no number filters. */
        BET_EXCLUDE_BETTYPE_SET_CATEGORY(payload: PlaysUpdate<ExcludePlay>): boolean
        BET_EXCLUDE_BETTYPE_SET_BETTYPE(payload: { obj?: PlayChoice }): void
        BET_EXCLUDE_BETTYPE_SET_UNIT(payload: { unit: number }): void
        BET_EXCLUDE_BETTYPE_CALCULATE_PRIZE(): void
        BET_EXCLUDE_CREATE_TICKET(payload: { number: readonly string[] }): LotteryTicket[]
      }
    }
  }
}

/** The number filters of the open game and the generated numbers. */
export function excludeBetTypeModule(): StoreModule<'excludeBetType'> {
  // Stores numbers and selection in one step, since comparing them later makes sense only if they
  // belong together. As the array is marked raw, a new result has to replace it: pushing into it
  // would update no view.
  function setResult(state: ExcludeBetTypeState, result: readonly string[]) {
    state.excludeGenerateResult = markRaw(result)
    state.generatedWith = JSON.stringify(state.currentBetType?.selection)
  }

  return {
    state: {
      ...noPlays,
      multiple: 1,
      unit: 2,
      returnRate: 0,
      excludeGenerateResult: markRaw([]),
      generatedWith: '',
    },

    mutations: {
      BET_EXCLUDE_BETTYPE_SET_RESULT: (state, { result }) => setResult(state, result),
      // Leaves the generated numbers in place; they go only when another result is set.
      BET_EXCLUDE_BETTYPE_CLEAR_SELECT: ({ currentBetType }) => currentBetType?.createNumber(),
      BET_EXCLUDE_BETTYPE_NUMBER_SELECT(_, { number }) {
        // Flips the option itself, so callers must pass the object that the play holds, not a
        // copy.
        number.selected = !number.selected
      },
      BET_EXCLUDE_BETTYPE_MULTIPLE(state, { Multiple }) {
        state.multiple = Multiple
      },
    },

    actions: {
      BET_EXCLUDE_BETTYPE_SET_CATEGORY({ state }, update) {
        // Compared by identity: if the update keeps the same play object, its numbers stay, and if
        // another object takes its place, they are emptied.
        const before = state.currentBetType
        const isOpen = showPlays(state, update)
        if (state.currentBetType !== before) setResult(state, [])
        return isOpen
      },
      BET_EXCLUDE_BETTYPE_SET_BETTYPE({ state }, { obj }) {
        const before = state.currentBetType
        choosePlay(state, obj)
        // Choosing the play that is already open must not cost the player the numbers.
        if (state.currentBetType !== before) setResult(state, [])
      },
      BET_EXCLUDE_BETTYPE_SET_UNIT({ state, dispatch }, { unit }) {
        // The unit has to be stored before the prize is calculated, because priceChosenPlay gets
        // nothing but the state.
        state.unit = unit
        dispatch('BET_EXCLUDE_BETTYPE_CALCULATE_PRIZE')
      },
      BET_EXCLUDE_BETTYPE_CALCULATE_PRIZE: ({ state }) => priceChosenPlay(state),
      // tickets with multiple 0 are refused when they are bet or added to the cart
      BET_EXCLUDE_CREATE_TICKET: (
        { state: { currentBetType: play, unit, multiple, returnRate } },
        { number },
      ) => play?.createTickets(number, { unit, multiple: multiple || 0, returnRate }) ?? [],
    },
  }
}
