import { getCurrentScope, onScopeDispose, reactive } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import { throttle } from '@/core/timing/throttle'
import {
  type GameInfos,
  LotteryGameInfo,
  loadLotteryGameInfo,
  refreshGameIssue,
  setIssueWinningNumber,
  type WinningNumberPush,
} from '../games/lotteryGameInfo'
import { FEW_ISSUES } from './issues'

const RETRY_AFTER = 10_000
const CLOSED_POLL = 60_000

/**
 * What a page of games keeps while it is closed: the last known games, to show them at once when it opens again, and the
 * limit on how often it reloads them.
 */
export const rememberGames = () => ({ known: {} as GameInfos, limitReload: throttle(60_000) })

/**
 * The issues of many games for as long as a page shows them: loaded together, moved on by every draw, and
 * loaded again when they run short.
 */
export function useLiveGames({ known, limitReload }: ReturnType<typeof rememberGames>) {
  const page = getCurrentScope()
  const gameInfos = reactive<GameInfos>({})
  /** What was drawn of games that are still being loaded. */
  const earlyDraws: GameInfos = {}
  let gameIds: number[] = []
  let opened: Promise<unknown> | undefined
  let runningLoads = 0
  let retry: ReturnType<typeof setTimeout> | undefined

  function merge(batch: GameInfos) {
    for (const id of gameIds) {
      const reply = batch[id]
      if (!reply) continue
      const info = (gameInfos[id] ?? earlyDraws[id])?.renewedBy(reply) ?? reply
      gameInfos[id] = info
      known[id] = info
    }
  }

  async function load(ids: number[]) {
    runningLoads++
    try {
      const wanted = { gameIds: ids, state: true, lastDrawIssue: true, countdown: true, oldIssues: 20 }
      await loadLotteryGameInfo(merge, wanted)
    } catch (error) {
      clearTimeout(retry)
      retry = setTimeout(reload, RETRY_AFTER)
      throw error
    } finally {
      runningLoads--
    }
  }

  /** A failure leaves the known games as they are. */
  function reload(ids = gameIds) {
    if (page?.active && ids.length) load(ids).catch(console.error)
  }

  /** Reloads those of the games that have issues at all and match. */
  function reloadIf(matches: (info: LotteryGameInfo) => boolean) {
    const isWanted = (info?: LotteryGameInfo) =>
      !!info && !info.isMiaoMiao && !info.isOfficialOffline && matches(info)
    reload(gameIds.filter((id) => isWanted(gameInfos[id])))
  }

  // a closed game has no countdown whose end would ask for new issues
  const isClosed = (info: LotteryGameInfo) => info.isMaintain || !info.endTimestamp
  const runsShort = (info: LotteryGameInfo) => info.recentIssues.length < FEW_ISSUES
  const poll = setInterval(() => reloadIf(isClosed), CLOSED_POLL)
  onScopeDispose(() => clearInterval(poll))

  /** To be called when a game's countdown ends. */
  function handleIssueChange(gameId: number, closeIssue?: string) {
    const info = refreshGameIssue(gameInfos, gameId, closeIssue)
    if (info && runsShort(info) && !runningLoads) limitReload(() => reloadIf(runsShort))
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

  /** Loads games that were drawn after their reply, but before the page followed the draws. */
  async function loadMissedDraws() {
    await opened?.catch(() => {})
    reload(gameIds.filter((id) => refreshGameIssue(gameInfos, id)?.oldIssues[0]?.winningNumber === ''))
  }

  function followDraws() {
    let isLate = !hubManager.isConnected
    usePageHub({
      on: { ReceiveWinningNumber: receiveDraw },
      join: () => hubManager.betServer.multiJoin(gameIds, null),
      leave: () => hubManager.betServer.multiJoin(null, gameIds),
      reconnected() {
        if (isLate) loadMissedDraws()
        else reload()
        isLate = false
      },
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
  function open(ids: number[]) {
    const left = gameIds.filter((id) => !ids.includes(id))
    const joined = ids.filter((id) => !gameIds.includes(id))
    gameIds = ids
    for (const id of left) delete gameInfos[id]
    for (const id of joined) {
      if (known[id]) gameInfos[id] = known[id]
      refreshGameIssue(gameInfos, id)
    }
    // joined before the games are loaded, or the draws in between would be missed
    if (opened) moveGroups(joined, left)
    else if (page?.active) page.run(followDraws)
    opened = load(ids)
    return opened
  }

  return { gameInfos, open, handleIssueChange }
}
