import { ref, watch } from 'vue'
import { usePageHub } from '@/core/hub'
import { latest } from '@/core/request'
import { store, useStoreModule } from '@/core/store'
import { type IssueStatisticInfo, loadIssueStatistic } from '@/lottery/issueStatistic'
import { issueStatisticModule } from './issueStatisticModule'

/** Keeps the hot and miss figures of the open game on the boards; without them the boards show none. */
export function useIssueStatistic() {
  useStoreModule('issueStatistic', issueStatisticModule())
  const isHotSelected = ref(false)
  const isMissSelected = ref(false)
  const newest = latest()

  function use(info: IssueStatisticInfo) {
    if (info.GameId !== store.state.bet?.gameId) return
    store.commit('ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC', info)
    store.dispatch('BET_BETTYPE_UPDATE_HOT_MISS')
  }

  async function load() {
    const GameId = store.state.bet?.gameId
    if (!GameId) return
    try {
      const info = await newest(loadIssueStatistic(GameId))
      if (info) use({ ...info, GameId })
    } catch (error) {
      console.error(error)
    }
  }

  watch(() => store.state.bet?.gameId, load, { immediate: true })
  usePageHub({ on: { UpdateStatistic: use }, reconnected: load })

  return { isHotSelected, isMissSelected }
}
