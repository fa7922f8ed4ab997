import { getCurrentScope, reactive } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import type { RequestOptions } from '@/core/request'
import type { throttle } from '@/core/throttle'
import { isBefore } from './issues'
import {
  type GameInfos,
  loadLotteryGameInfo,
  refreshGameIssue,
  setIssueWinningNumber,
  type WinningNumberPush,
} from './lotteryGameInfo'

/** With fewer issues to come than this a game needs new ones. */
const FEW_ISSUES = 3

/**
 * The issues of many games for as long as a page shows them: loaded together, moved on by every draw, and
 * loaded again when they run short. `limitReload` outlives the page, so that reopening it does not reload more.
 */
export function useLiveGames(limitReload: ReturnType<typeof throttle>) {
  const page = getCurrentScope()
  const gameInfos = reactive<GameInfos>({})
  let gameIds: number[] = []

  function merge(batch: GameInfos) {
    for (const [id, info] of Object.entries(batch)) {
      const known = gameInfos[id]
      if (known && known.serverTimestamp > info.serverTimestamp) continue
      // the reply may have been on its way when a draw was pushed
      const last = known?.lastIssue
      if (last && isBefore(info.lastIssue.serialNumber, last.serialNumber)) {
        info.setWinningNumber(last.serialNumber, last.winningNumber)
        info.handleIssueChange()
      }
      gameInfos[id] = info
    }
  }

  function load(request?: RequestOptions) {
    const wanted = { gameIds, state: true, lastDrawIssue: true, countdown: true, oldIssues: 20 }
    return loadLotteryGameInfo(merge, wanted, request)
  }

  /** In the background: when it fails, what is known stays and the player is not led away. */
  function reload() {
    if (page?.active) load({ ownFailure: true }).catch(console.error)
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

  function followDraws() {
    usePageHub({
      on: { ReceiveWinningNumber: receiveDraw },
      join: () => hubManager.betServer.multiJoin(gameIds, null),
      leave: () => hubManager.betServer.multiJoin(null, gameIds),
      reconnected: reload,
    })
  }

  /** Loads the games and follows their draws; to be called again when it fails. */
  async function open(ids: number[]) {
    const isFirst = !gameIds.length
    gameIds = ids
    // joined before the games are loaded, or the draws in between would be missed
    if (isFirst && page?.active) page.run(followDraws)
    await load()
  }

  return { gameInfos, open, handleIssueChange }
}
