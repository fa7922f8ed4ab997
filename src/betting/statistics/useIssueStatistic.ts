/*
 * Loads the statistics of the open game when the game changes or the hub reconnects, and also
 * takes those that the hub pushes. Both ways end in the same function, which stores the figures
 * and then has the regular board update its own.
 */
import { ref, watch } from 'vue'
import { usePageHub } from '@/core/hub'
import { store, useStoreModule } from '@/core/store'
import { type IssueStatisticInfo, loadIssueStatistic } from '@/lottery/issues/issueStatistic'
import { useLoad } from '@/ui/forms/useLoad'
import { issueStatisticModule } from './issueStatisticModule'

/** Keeps the hot and miss figures on the boards up to date. */
export function useIssueStatistic() {
  useStoreModule('issueStatistic', issueStatisticModule())
  const isHotSelected = ref(false)
  const isMissSelected = ref(false)
  const gameId = () => store.state.bet?.gameId ?? 0

  async function request() {
    const GameId = gameId()
    // GameId comes after the spread, so the game that was asked for wins over any in the answer.
    return GameId ? { ...(await loadIssueStatistic(GameId)), GameId } : undefined
  }

  function use(info?: IssueStatisticInfo) {
    // Drops figures for a game that the player has left meanwhile, and the undefined that a
    // request without a game yields.
    if (info?.GameId !== gameId()) return
    store.commit('ISSUE_STATISTIC_UPDATE_ISSUE_STATISTIC', info)
    store.dispatch('BET_BETTYPE_UPDATE_HOT_MISS')
  }

  const { load } = useLoad(request, use)
  watch(gameId, load)
  usePageHub({ on: { UpdateStatistic: use }, reconnected: load })

  return { isHotSelected, isMissSelected }
}
