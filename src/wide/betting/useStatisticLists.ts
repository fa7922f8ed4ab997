import { computed } from 'vue'
import { store } from '@/core/store'
import {
  buildComboDisplay,
  buildComboOptions,
  buildMissCategoryOptions,
  buildMissDisplay,
} from './statisticLists'

/** For wide screens: runs and misses of the open game by name, and what a player chooses from them. */
export function useStatisticLists() {
  const state = computed(() => store.state.issueStatistic)
  const combos = computed(() => state.value?.combos ?? {})
  const misses = computed(() => state.value?.misses ?? {})
  /** 0 while the figures are still those of the game before. */
  const categoryId = computed(() => {
    const { bet } = store.state
    return bet?.gameId === state.value?.gameId ? (bet?.categoryId ?? 0) : 0
  })
  const issueStatisticMissOptions = computed(() => buildMissCategoryOptions(categoryId.value, misses.value))

  return {
    issueStatisticCombos: computed(() => buildComboDisplay(combos.value, categoryId.value)),
    issueStatisticMisses: computed(() => buildMissDisplay(misses.value, categoryId.value)),
    issueStatisticComboOptions: computed(() => buildComboOptions(combos.value)),
    issueStatisticMissOptions,
    issueStatisticComboChosen: computed({
      get: () => state.value?.comboNumber ?? '',
      set: (count) => store.commit('ISSUE_STATISTIC_SET_COMBO_COUNT', { count }),
    }),
    /** The first one until the player chooses. */
    issueStatisticMissChosen: computed({
      get: () => state.value?.missCategory || issueStatisticMissOptions.value[0] || '',
      set: (category) => store.commit('ISSUE_STATISTIC_SET_MISS_CATEGORY', { category }),
    }),
  }
}
