import { getCurrentScope, reactive } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import type { RequestOptions } from '@/core/request'
import type { throttle } from '@/core/throttle'
import {
  type GameInfos,
  LotteryGameInfo,
  loadLotteryGameInfo,
  refreshGameIssue,
  setIssueWinningNumber,
  type WinningNumberPush,
} from './lotteryGameInfo'

/** With fewer issues to come than this a game needs new ones. */
const FEW_ISSUES = 3
const RETRY_AFTER = 10_000

/**
 * The issues of many games for as long as a page shows them: loaded together, moved on by every draw, and
 * loaded again when they run short. `limitReload` outlives the page, so that reopening it does not reload more.
 */
export function useLiveGames(limitReload: ReturnType<typeof throttle>) {
  const page = getCurrentScope()
  const gameInfos = reactive<GameInfos>({})
  /** What was drawn of games that are still being loaded. */
  const earlyDraws: GameInfos = {}
  let gameIds: number[] = []
  let isFollowing = false
  let retry: ReturnType<typeof setTimeout> | undefined

  function merge(batch: GameInfos) {
    for (const id of gameIds) {
      const info = batch[id]
      const known = gameInfos[id] ?? earlyDraws[id]
      if (info) gameInfos[id] = known?.renewedBy(info) ?? info
    }
  }

  function load(request?: RequestOptions) {
    const wanted = { gameIds, state: true, lastDrawIssue: true, countdown: true, oldIssues: 20 }
    return loadLotteryGameInfo(merge, wanted, request)
  }

  /** In the background: when it fails, what is known stays, the player is not led away, and it is tried again. */
  async function reload() {
    if (!page?.active) return
    try {
      await load({ ownFailure: true })
    } catch (error) {
      console.error(error)
      clearTimeout(retry)
      retry = setTimeout(reload, RETRY_AFTER)
    }
  }

  /** To be called when a game's countdown ends. */
  function handleIssueChange(gameId: number, closeIssue?: string) {
    const info = refreshGameIssue(gameInfos, gameId, closeIssue)
    if (info && info.recentIssues.length < FEW_ISSUES) limitReload(reload)
  }

  function receiveDraw(draw: WinningNumberPush) {
    const { LotteryID, SerialNumber, WinningNumber, OriginalWinningNumber } = draw
    const numbers = [WinningNumber ?? '', OriginalWinningNumber ?? ''] as const
    if (setIssueWinningNumber(gameInfos, LotteryID, SerialNumber, ...numbers)) {
      handleIssueChange(LotteryID, SerialNumber)
    } else {
      earlyDraws[LotteryID] = new LotteryGameInfo({ DateTimeNow: 0, LastIssue: draw })
    }
  }

  function followDraws() {
    usePageHub({
      on: { ReceiveWinningNumber: receiveDraw },
      join: () => hubManager.betServer.multiJoin(gameIds, null),
      leave: () => hubManager.betServer.multiJoin(null, gameIds),
      reconnected: reload,
    })
  }

  /** Before the first connection there is nothing to move: `followDraws` then joins the games of that moment. */
  function moveGroups(join: number[], leave: number[]) {
    if (!hubManager.isConnected || !(join.length || leave.length)) return
    const orNull = (ids: number[]) => (ids.length ? ids : null)
    hubManager.betServer.multiJoin(orNull(join), orNull(leave)).catch(console.error)
  }

  /**
   * Loads games and follows their draws, in place of those that the page showed before; to be called again when
   * it fails.
   */
  async function open(ids: number[]) {
    const left = gameIds.filter((id) => !ids.includes(id))
    const joined = ids.filter((id) => !gameIds.includes(id))
    gameIds = ids
    for (const id of left) delete gameInfos[id]
    // joined before the games are loaded, or the draws in between would be missed
    if (isFollowing) moveGroups(joined, left)
    else if (page?.active) {
      isFollowing = true
      page.run(followDraws)
    }
    await load()
  }

  return { gameInfos, open, handleIssueChange }
}
