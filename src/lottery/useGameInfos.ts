import { getCurrentScope, reactive } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import type { throttle } from '@/core/throttle'
import {
  type GameInfos,
  loadLotteryGameInfo,
  refreshGameIssue,
  setIssueWinningNumber,
  type WinningNumberPush,
} from './gameInfo'
import { isUpTo } from './issues'

/** With fewer issues to come than this a game needs new ones. */
const FEW_ISSUES = 3

/**
 * The issues of many games for as long as a page shows them: loaded together, moved on by every draw, and
 * loaded again when they run short. `limitReload` outlives the page, so that reopening it does not reload more.
 */
export function useGameInfos(
  limitReload: ReturnType<typeof throttle>,
  options: { lastDrawIssue?: boolean } = {},
) {
  const page = getCurrentScope()
  const gameInfos = reactive<GameInfos>({})
  let gameIds: number[] = []
  let newest = 0

  function merge(batch: GameInfos) {
    for (const [id, info] of Object.entries(batch)) {
      // the reply may have been on its way when a draw was pushed
      const last = gameInfos[id]?.lastIssue
      if (last && isUpTo(info.lastIssue.serialNumber, last.serialNumber)) {
        info.setWinningNumber(last.serialNumber, last.winningNumber)
        info.handleIssueChange()
      }
      gameInfos[id] = info
    }
  }

  async function load() {
    const mine = ++newest
    await loadLotteryGameInfo(
      (batch) => {
        if (mine === newest && page?.active) merge(batch)
      },
      { ...options, gameIds, state: true, countdown: true, oldIssues: 20 },
    )
  }

  function reload() {
    if (page?.active) load().catch(console.error)
  }

  /** To be called when a game's countdown ends. */
  function handleIssueChange(gameId: number, closeIssue?: string) {
    const info = refreshGameIssue(gameInfos, gameId, closeIssue)
    if (info && info.recentIssues.length < FEW_ISSUES) limitReload(reload)
  }

  function receiveDraw({ LotteryID, SerialNumber, WinningNumber }: WinningNumberPush) {
    setIssueWinningNumber(gameInfos, LotteryID, SerialNumber, WinningNumber ?? '')
    handleIssueChange(LotteryID, SerialNumber)
  }

  /** Loads the games and follows their draws. */
  async function open(ids: number[]) {
    gameIds = ids
    await load()
    if (!page?.active) return
    page.run(() =>
      usePageHub({
        on: { ReceiveWinningNumber: receiveDraw },
        join: () => hubManager.betServer.multiJoin(gameIds, null),
        leave: () => hubManager.betServer.multiJoin(null, gameIds),
        reconnected: reload,
      }),
    )
  }

  return { gameInfos, open, handleIssueChange }
}
