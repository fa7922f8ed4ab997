/*
 * Keeps one entry for each game, filled by loading and then changed by hub pushes and by a tick
 * every second. Loads and pushes both go through take, which lets only real news replace an entry.
 * The picks live on the number objects inside the entries, so replacing an entry loses them;
 * dropPicks therefore runs first, while the old entry can still be read. The bets are made from
 * the runs on show, so a pick hidden by the filter is not counted.
 */
import { onScopeDispose, type Ref, reactive, watch } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import { store } from '@/core/store'
import { serverNow } from '@/core/timing/serverClock'
import { betSent } from '@/placing/placeBet'
import { sharedTicker } from '@/ui/countdown/ticker'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { linesOf } from '../multiConfirm'
import { useSeveralBets } from '../useSeveralBets'
import {
  type ComboBetGameEntry,
  type ComboBetGames,
  type ComboBetItem,
  type ComboBetNumber,
  type ComboBetPush,
  gameEntry,
  isNews,
  loadComboBet,
} from './comboBet'
import { canBet, type PlacedRun, useRunPlaces } from './useRunPlaces'

/** Follows the runs of all games from issue to issue, and holds what is picked on them. */
export function useComboBet(isWanted: Ref<(item: ComboBetItem) => boolean>) {
  const games = reactive<ComboBetGames>({})
  const { runs, renew } = useRunPlaces(games, isWanted)
  let picks = 0

  function selectNumber(run: PlacedRun, number: ComboBetNumber) {
    if (!canBet(run)) return
    number.selected = !number.selected
    // The counter only grows, so a number picked again moves to the end of the order.
    number.selectedOrder = ++picks
  }

  /** In the order in which they were picked. */
  const picked = () =>
    runs.value
      .flatMap(({ item: { lotteryGameId, betTypeCode, betTypeName, numbers } }) =>
        numbers
          .filter(({ selected }) => selected)
          .map(({ value: number, selectedOrder }) => ({
            lotteryGameId,
            betTypeCode,
            betTypeName,
            number,
            selectedOrder,
          })),
      )
      .sort((a, b) => a.selectedOrder - b.selectedOrder)

  function clear(gameIds: readonly (number | string)[] = Object.keys(games)) {
    for (const id of gameIds) {
      for (const { numbers } of games[id]?.items ?? []) for (const number of numbers) number.selected = false
    }
  }

  /** Clears the picks of games whose issue or runs have changed, and tells the player unless he has just bet them. */
  function dropPicks(gameIds: string[], reason: (game: ComboBetGameEntry) => string) {
    // The texts are gathered before clear, which would erase the very picks that decide whether a
    // game is mentioned.
    const texts = gameIds.flatMap((id) => {
      const game = games[id]
      const isPicked = game?.items.some(({ numbers }) => numbers.some(({ selected }) => selected))
      return game && isPicked ? [[id, `${reason(game)}，所选号码已取消`]] : []
    })
    clear(gameIds)
    if (texts.length && !betSent.value) $dialog.warning(linesOf(Object.fromEntries(texts)))
  }

  /** Shows what is new of some games. */
  function take(entries: ComboBetGames) {
    const changed = Object.entries(entries).filter(([id, entry]) => isNews(entry, games[id]))
    const gameIds = changed.map(([id]) => id)
    // Must come before the assignment, as the new entries start with nothing selected and the
    // player would get no warning.
    dropPicks(gameIds, () => '长龙已更新')
    Object.assign(games, Object.fromEntries(changed))
    renew()
  }

  /** Runs every second, like the countdowns: closes issues, and opens those that were still to come. */
  function followIssues() {
    const due = Object.keys(games).filter((id) => {
      const { endTimestamp = 0 } = games[id]?.issueInfo ?? {}
      // An end of 0 means there is nothing to wait for, so such a game is never due.
      return endTimestamp > 0 && endTimestamp <= serverNow()
    })
    // Comes before handleIssueChange, because the message names the issue that is closing.
    dropPicks(due, ({ issueInfo }) => `${issueInfo.currentIssue?.serialNumber}期已截止`)
    for (const id of due) games[id]?.issueInfo.handleIssueChange()
    if (due.length) renew()
  }

  const ticker = sharedTicker(1000)
  ticker.add(followIssues)
  onScopeDispose(() => ticker.remove(followIssues))

  const { state, load } = useLoad(
    () => Promise.all([loadComboBet(), store.dispatch('LOTTOGAME_DATA')]),
    ([loaded]) => {
      // Games absent from the new reply are removed here, since take only adds or replaces
      // entries.
      const gone = Object.keys(games).filter((id) => !loaded[id])
      dropPicks(gone, () => '暂停下注')
      for (const id of gone) delete games[id]
      take(loaded)
    },
  )
  watch(state, () => {
    // A failed reload stays silent while earlier games are still on the page.
    if (state.value === 'failed' && !Object.keys(games).length) $dialog.warning('载入失败')
  })

  /** Ignores games that have not been loaded, as a push doesn't tell their closed plays. */
  function applyComboBetItemUpdate({ LotteryID, ComboBetGameItem, DateTimeNow }: ComboBetPush) {
    const known = games[LotteryID]
    if (!known) return
    // The known codes overwrite those of the push, so the plays closed at loading stay left out.
    const record = { ...ComboBetGameItem, DisableBetTypeCodes: known.disableBetTypeCodes }
    take({ [LotteryID]: gameEntry(record, DateTimeNow) })
  }

  // Pushes sent while the connection was down are made up for by loading everything again.
  usePageHub({
    on: { updateComboBetGameItem: applyComboBetItemUpdate },
    join: () => hubManager.betServer.joinComboBet(true),
    leave: () => hubManager.betServer.joinComboBet(false),
    reconnected: load,
  })

  const bets = useSeveralBets({
    picked,
    infoOf: (gameId) => games[gameId]?.issueInfo,
    clear,
    firstAmount: 1,
  })

  return { runs, selectNumber, state, load, bets }
}
