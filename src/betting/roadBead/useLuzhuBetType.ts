/*
 * Gives components and the page's buttons access to the road plays in the store. Values are read
 * through computed properties and changes are dispatched or committed, so the store module remains
 * the one owner of the picks.
 */
import { computed } from 'vue'
import { store } from '@/core/store'
import type { NumberCell } from '@/plays/model/types'
import type { Multiple } from '@/ui/forms/multiple'
import type { BetZone } from '../betZone'
import type { PlayChoice } from '../playStore'

const state = () => store.state.luzhuBetType

/** The picks beside the roads, for the page's buttons. */
export const roadBeadZone: BetZone = {
  // The getter is undefined until the store module is registered, which counts as no picks.
  get count() {
    return store.getters.BET_LUZHU_BETTYPE_COUNT ?? 0
  },
  createTickets: () => store.dispatch('BET_LUZHU_BETTYPE_CREATE_TICKET'),
  clear: () => store.commit('BET_LUZHU_BETTYPE_CLEAR_SELECT'),
}

/** The chosen road play and its stake, for the components that show them. */
export function useLuzhuBetType() {
  return {
    luzhuCurrentBetType: computed(() => state()?.currentBetType ?? null),
    luzhuBetTypeMenuPath: computed(() => state()?.menuPath ?? []),
    luzhuBetTypeCount: computed(() => roadBeadZone.count),
    luzhuBetTypeSum: computed(() => store.getters.BET_LUZHU_BETTYPE_SUM ?? 0),
    luzhuBetTypeMultiple: computed({
      // Shows 1 while the module is absent. Writing, as `v-model` does, goes through the action
      // instead of changing the state directly.
      get: () => state()?.multiple ?? 1,
      set: (multiple: Multiple) => store.dispatch('BET_LUZHU_BETTYPE_SET_MULTIPLE', { multiple }),
    }),
    setLuzhuBetType: (obj: PlayChoice) => store.dispatch('BET_LUZHU_BETTYPE_SET_BETTYPE', { obj }),
    luzhuSelectNumber: (number: NumberCell) => store.dispatch('BET_LUZHU_BETTYPE_NUMBER_SELECT', { number }),
  }
}
