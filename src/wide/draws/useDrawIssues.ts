/*
 * Loads the games and the issues of one game into the store, passes pushed draws on to it and
 * derives the panel's values from its state and getters. Issues are asked for at the call, when
 * `gameId` changes and after the hub reconnects. No issue data is kept here, so the returned
 * values follow the store.
 */
import { computed, watch } from 'vue'
import { LotteryWinNumLength, LottoCategory } from '@/core/constants'
import { usePageHub } from '@/core/hub'
import { store } from '@/core/store'
import { readDraw } from '@/lottery/draws/cells'
import { getLotteryStyle } from '@/lottery/draws/families'

const C = LottoCategory

/** Categories whose games keep no history of their draws. */
const withoutHistory: number[] = [
  C.ShaiBao,
  C.FenFenShaiBao,
  C.MiaoMiaoCai,
  C.MiaoMiaoElevenXFive,
  C.MiaoMiaoKuai3,
  C.MiaoMiaoKuaiKai,
  C.MiaoMiaoShaiBao,
  C.QiXingCai,
]

/**
 * The issues of the shown game, kept up with the draws, and the games to choose from, for a panel that has room for a
 * head. Call it beside `useDrawHistory`.
 */
export function useDrawIssues(gameId: () => number) {
  // Reads `gameId` at the time of the request, so a reconnect loads the game shown by then. A
  // failure is logged and goes no further.
  const loadIssues = () =>
    store.dispatch('DRAW_HISTORY_GET_ISSUE_INFO', { gameId: gameId() }).catch(console.error)

  store.dispatch('DRAW_HISTORY_GET_GAMES').catch(console.error)
  watch(gameId, loadIssues, { immediate: true })
  usePageHub({
    on: {
      ReceiveWinningNumber(issue) {
        // A draw of another game must not get into the issues of this one.
        if (issue.LotteryID !== gameId()) return
        store.dispatch('DRAW_HISTORY_RECEIVE_WINNING_NUMBER', { issue }).catch(console.error)
      },
    },
    reconnected: loadIssues,
  })

  const categoryId = computed(() => store.state.drawHistory?.categoryId ?? 0)
  const OldIssues = computed(() => store.getters.DRAW_HISTORY_OLD_ISSUES ?? [])
  // Leaves out issues still waiting for their numbers, so `WinNumSum` lines up with this list and
  // not with `OldIssues`.
  const OldIssuesWithWinNum = computed(() => OldIssues.value.filter(({ winningNumber }) => winningNumber))

  return {
    LotteryGames: computed(() =>
      (store.getters.DRAW_HISTORY_GAMES ?? []).filter(
        ({ LotteryCategoryID }) => !withoutHistory.includes(LotteryCategoryID),
      ),
    ),
    CurrentIssue: computed(() => store.getters.DRAW_HISTORY_CURRENT_ISSUE),
    OldIssues,
    OldIssuesWithWinNum,
    LastWinningNumber: computed(() => {
      const last = OldIssues.value[0]?.winningNumber
      // Until the latest issue is drawn, one `?` stands for each number; a category without a
      // known length gives an empty list.
      const length = LotteryWinNumLength[categoryId.value as LottoCategory] ?? 0
      return last ? last.split(',') : Array<string>(length).fill('?')
    }),
    WinNumSum: computed(() =>
      OldIssuesWithWinNum.value.map(({ winningNumber }) => readDraw(winningNumber.split(',')).sum),
    ),
    lastSerialNumber: computed(() => OldIssues.value[0]?.serialNumber ?? ''),
    winNumStyle: computed(() => getLotteryStyle(categoryId.value)),
  }
}
