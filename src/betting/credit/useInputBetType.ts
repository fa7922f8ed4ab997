import { computed } from 'vue'
import { BetMode } from '@/core/constants'
import { store } from '@/core/store'
import { isMultiple, type Multiple } from '@/ui/forms/multiple'
import type { BetZone } from '../betZone'
import type { PlayChoice } from '../playStore'

const state = () => store.state.inputBetType

/** The stakes on the credit board, for the page's buttons. */
export const creditZone: BetZone = {
  get count() {
    return store.getters.BET_INPUT_BETTYPE_COUNT ?? 0
  },
  createTickets: () => store.dispatch('BET_INPUT_BETTYPE_CREATE_TICKET'),
  /** Set if cells are picked but have no stake, in which case there are no tickets. */
  get missing() {
    const { currentBetType: play, fastMultiple } = state() ?? {}
    return play?.selectedNumbers.length && !isMultiple(fastMultiple) ? '倍数必须为正整数' : undefined
  },
  clear: () => store.commit('BET_INPUT_BETTYPE_CLEAR_SELECT'),
  mode: BetMode.BETDOUBLE,
}

/** The chosen credit board and its stake, for the components that show them. */
export function useInputBetType() {
  return {
    inputBetType: computed(() => state()?.currentBetType),
    inputBetTypeMenuPath: computed(() => state()?.menuPath ?? []),
    inputBetTypeCount: computed(() => creditZone.count),
    inputBetTypeSum: computed(() => store.getters.BET_INPUT_BETTYPE_SUM ?? 0),
    inputBetTypeFastMultiple: computed({
      get: () => state()?.fastMultiple ?? 1,
      set: (fastMultiple: Multiple) => store.dispatch('BET_INPUT_BETTYPE_FAST_MULTIPLE', { fastMultiple }),
    }),
    setInputBetType: (obj: PlayChoice) => store.dispatch('BET_INPUT_BETTYPE_SET_BETTYPE', { obj }),
  }
}
