import { computed, onActivated, onDeactivated, ref, shallowRef, watch } from 'vue'
import { usePageHub } from '@/core/hub'
import { latest, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { categoryHistoryInfos } from '@/lottery/draws/families'
import type { WinningNumberPush } from '@/lottery/games/lotteryGameInfo'
import { type IssueStatisticInfo, loadIssueStatistic } from '@/lottery/issues/issueStatistic'
import type { LoadingState } from '@/ui/forms/useLoad'
import { hasAnalysisType } from '../analysisTypes'
import type { FormulaNumberRow } from '../figures/formula'
import { drawHistoryModule } from './drawHistoryModule'
import { type IssueRecord, readRecords } from './issueRecords'

/** All windows that a player can choose are cut from one load. */
const LOADED_ISSUES = 120
/** Thirty to show, and thirty over which the hits of the newest formula numbers are counted. */
const FORMULA_ISSUES = 60

/**
 * The one owner of a game's draws, of its statistic and of its formula numbers: loads them while the panel is
 * shown, follows the hub, and drops what belongs to a game that was left. The tabs load nothing; they compute
 * their lists from `info` (the family), `issueRecords`, `lastIssueStatistic`, `formulaRows` and the choices of
 * `useDrawChoices`.
 */
export function useDrawHistory(gameId: () => number) {
  useStoreModule('drawHistory', drawHistoryModule())

  /** The game whose draws are loaded; 0 until a load has succeeded. */
  const selectedGame = ref(0)
  const hasFailed = ref(false)
  const lastIssueStatistic = shallowRef<IssueStatisticInfo>()
  const statisticState = ref<LoadingState>('loading')
  const formulaRows = shallowRef<FormulaNumberRow[]>([])

  const history = computed(() => store.state.drawHistory)
  const categoryId = computed(() => history.value?.categoryId ?? 0)
  /** Nothing for a lottery without draw history. */
  const info = computed(() => categoryHistoryInfos.find(({ id }) => id === categoryId.value)?.info)
  /** Oldest first. */
  const issueRecords = computed<IssueRecord[]>((known) =>
    readRecords(history.value?.drawRecords ?? [], known),
  )
  const isLoaded = computed(() => selectedGame.value === gameId())

  const newestStatistic = latest()
  const newestFormula = latest()
  let isShown = true
  /** The game whose first load is under way. */
  let opening: number | undefined
  /**
   * Draws may be missing, as they came while the panel was hidden or opening or the hub was down, or failed to load.
   */
  let isBehind = false
  /** The draw that a load is under way for. */
  let lastReceviceSerialNumber = ''
  /** The figures that were pushed after the draws were last asked for: the reply may not have them yet. */
  let pushed: IssueStatisticInfo | undefined

  async function getDraws() {
    const GameId = gameId()
    isBehind = false
    pushed = undefined
    try {
      const trend = await store.dispatch('DRAW_HISTORY_GET_TREND', { GameId, Issue: LOADED_ISSUES })
      if (!trend) return
      selectedGame.value = GameId
      fillMisses()
      getFormulaNumber()
    } catch (error) {
      isBehind = true
      throw error
    } finally {
      lastReceviceSerialNumber = ''
    }
    // the reply may be older than a draw that came while the game was opening
    catchUp()
  }

  async function getLastIssueStatistic() {
    const GameId = gameId()
    statisticState.value = 'loading'
    try {
      const statistic = await newestStatistic(loadIssueStatistic(GameId))
      if (!statistic || GameId !== gameId()) return
      lastIssueStatistic.value = Object.keys(statistic).length ? { ...statistic, GameId } : undefined
      statisticState.value = 'loaded'
    } catch (error) {
      statisticState.value = 'failed'
      throw error
    }
  }

  /** `statisticState` tells the outcome. */
  const showStatistic = () => getLastIssueStatistic().catch(console.error)

  async function getFormulaNumber() {
    if (!info.value || !hasAnalysisType(info.value.name, 'formulaKillNum')) return
    const request = { gameId: gameId(), count: FORMULA_ISSUES }
    const load = postJSON<FormulaNumberRow[] | null>('/api/IssueStatistic/FormulaNumber', request)
    const rows = await newestFormula(load.then((reply) => reply ?? [])).catch(console.error)
    if (rows && request.gameId === gameId()) formulaRows.value = rows
  }

  /** For the refresh button, which tells the player of a failure. */
  const getRecentIssues = () => Promise.all([getDraws(), getLastIssueStatistic()])

  /** Loads what the panel lacks; called whenever it comes into view. */
  async function showDrawHistory() {
    const game = gameId()
    if (isLoaded.value) return catchUp()
    if (opening === game) return
    opening = game
    hasFailed.value = false
    showStatistic()
    try {
      await getDraws()
    } catch (error) {
      console.error(error)
      hasFailed.value = true
    }
    if (opening === game) opening = undefined
  }

  function catchUp() {
    if (isLoaded.value && isBehind && isShown) getDraws().catch(console.error)
  }

  function receiveWinningNumber({ LotteryID, SerialNumber }: WinningNumberPush) {
    if (LotteryID !== gameId() || SerialNumber === lastReceviceSerialNumber) return
    const known = issueRecords.value.find((record) => record.SerialNumber === SerialNumber)
    if (known && !known.IsNotOpen) return
    isBehind = true
    if (isShown) lastReceviceSerialNumber = SerialNumber
    catchUp()
  }

  function updateIssueStatistic(push: IssueStatisticInfo) {
    if (push.GameId !== gameId()) return
    lastIssueStatistic.value = push
    statisticState.value = 'loaded'
    // drops an older answer that is still on its way
    newestStatistic(Promise.resolve())
    pushed = push
    fillMisses()
  }

  function fillMisses() {
    if (!isLoaded.value || !pushed?.Misses) return
    store.commit('DRAW_HISTORY_UPDATE_MISSES', { MissJson: JSON.stringify(pushed.Misses) })
  }

  watch(
    gameId,
    () => {
      selectedGame.value = 0
      store.commit('DRAW_HISTORY_UPDATE_RECORDS', { categoryId: 0, drawRecords: [] })
      lastReceviceSerialNumber = ''
      lastIssueStatistic.value = undefined
      formulaRows.value = []
      if (isShown) showDrawHistory()
    },
    { immediate: true },
  )
  onActivated(() => {
    isShown = true
    showDrawHistory()
  })
  onDeactivated(() => {
    isShown = false
  })

  usePageHub({
    on: { ReceiveWinningNumber: receiveWinningNumber, UpdateStatistic: updateIssueStatistic },
    reconnected() {
      isBehind = true
      showStatistic()
      catchUp()
    },
  })

  return {
    selectedGame,
    isLoaded,
    hasFailed,
    categoryId,
    info,
    issueRecords,
    lastIssueStatistic,
    statisticState,
    showStatistic,
    formulaRows,
    showDrawHistory,
    getRecentIssues,
    receiveWinningNumber,
    updateIssueStatistic,
  }
}
