import { onScopeDispose, shallowRef, watch } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import { holdsNothing } from '@/core/server/holdsNothing'
import { getJSON, latest, postForm } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { serverNow } from '@/core/timing/serverClock'
import { throttle } from '@/core/timing/throttle'
import type { WinningNumberPush } from '@/lottery/games/lotteryGameInfo'
import { loadIssueInfo, noIssues } from '@/lottery/issues/gameIssues'
import { isBefore, type LotteryIssue } from '@/lottery/issues/issues'
import { type PlayKind, type Plays, preloadPlays } from '@/plays/loadPlaySet'
import { $dialog } from '@/ui/dialogs'
import { tellFailedLoad } from '@/ui/loadPart'
import { loadMiaoMiaoComponent } from '../instantDraw/instantDraw'
import { loadOpenPlays, type OpenPlays } from '../playStore'
import { type BetGameInfo, betModule, type OpenedGame, type UserGameInfo } from './betModule'

/** The open plays of a game by kind. */
export type GamePlays = { [Kind in PlayKind]: OpenPlays<Plays[Kind]> | null } & { gameId: number }

const none: GamePlays = { gameId: 0, official: null, input: null, exclude: null, luzhu: null }

const POLL = 10_000
const MAINTENANCE_POLL = 60_000

/** Most draws come sooner after an issue has closed. If one doesn't, its push may have got lost. */
const DRAW_PATIENCE = 30_000
const isOverdue = ({ winningNumber, closeTimeStamp }: LotteryIssue) =>
  !winningNumber && closeTimeStamp + DRAW_PATIENCE < serverNow()

/** Limits how long the page waits for a game. */
const limits = { timeout: 20_000 }

async function loadPlays({ gameId, gameInfo }: OpenedGame): Promise<GamePlays> {
  const { CategoryId, BetTypeInfos: infos, ...game } = gameInfo
  const load = <Kind extends PlayKind>(kind: Kind) => loadOpenPlays(kind, CategoryId, infos)
  const [official, input, exclude, luzhu] = await Promise.all([
    game.EnableRegularBetType ? load('official') : null,
    game.EnableInputBetType ? load('input') : null,
    load('exclude'),
    load('luzhu'),
  ])
  return { gameId, official, input, exclude, luzhu }
}

async function loadGame(gameId: number): Promise<OpenedGame> {
  const [gameInfo, issueInfo, userGameInfo] = await Promise.all([
    getJSON<BetGameInfo>(`/api/Bet/GameInfo/${gameId}`, {}, limits),
    loadIssueInfo(gameId, (store.state.bet ?? noIssues()).issueSetting),
    postForm<UserGameInfo>(`/api/Bet/UserGameInfo/${gameId}`, {}, limits),
  ])
  if (holdsNothing(gameInfo) || !issueInfo || !userGameInfo)
    throw new Error(`nothing came for game ${gameId}`)
  // missing for some games under maintenance
  const BetTypeInfos = gameInfo.BetTypeInfos ?? {}
  return { gameId, gameInfo: { ...gameInfo, BetTypeInfos }, issueInfo, userGameInfo }
}

/** The game that was requested before the page had loaded. */
let ahead: { gameId: number; game: Promise<OpenedGame> } | undefined

/** Requests a game while the page that will open it is still loading. */
export function loadGameAhead(gameId: number) {
  const game = loadGame(gameId)
  // the page reports a failure when it opens the game
  game.catch(() => {})
  ahead = { gameId, game }
}

function takeGame(gameId: number) {
  const game = ahead?.gameId === gameId ? ahead.game : loadGame(gameId)
  ahead = undefined
  return game
}

/** Loads a game with all files that a bet on it needs, because without one the result might not show. */
async function loadWhole(gameId: number, announce: (game: OpenedGame) => void) {
  const asked = takeGame(gameId)
  preloadPlays(store.state.lottoinfo.data[gameId]?.LotteryCategoryID ?? 0)
  const game = await asked
  announce(game)
  const [itsPlays] = await Promise.all([
    loadPlays(game),
    game.userGameInfo.IsMiaoMiao ? loadMiaoMiaoComponent() : undefined,
  ])
  return { game, itsPlays }
}

/** A text that changes whenever a play or a prize of the game does. */
function termsOf({ gameInfo, userGameInfo }: OpenedGame) {
  return JSON.stringify([gameInfo.BetTypeInfos, gameInfo.FloorOdds, userGameInfo.UserReturnPoint])
}

/**
 * Loads the game of the bet page and keeps it up to date. If several are chosen in a row, only the last one opens.
 * `plays` changes with the game, or when the operator changes its plays.
 */
export function useBetGame() {
  useStoreModule('bet', betModule())
  const plays = shallowRef(none)
  const newest = latest()
  /** The game that is loading, and its draws that the hub has pushed meanwhile. */
  let opening = 0
  let early: WinningNumberPush[] = []
  let terms = ''
  /** When to reload the game although the hub is connected, by `performance.now()`. */
  let reloadAt = Number.POSITIVE_INFINITY
  /** The games whose hub groups the client has joined. */
  let followed: number[] = []
  const limitAwards = throttle(1000)
  const limitOverdue = throttle(DRAW_PATIENCE)

  const gameId = () => store.state.bet?.gameId ?? 0

  // doesn't wait for the end of the countdown: on a phone that wakes up, a draw may move the game on before
  watch([gameId, () => store.state.bet?.currentIssue?.serialNumber ?? ''], ([id, open], [lastId, closed]) => {
    const { isMaintain, isMiaoMiao } = store.state.bet ?? {}
    if (id !== lastId || !closed || isBefore(open, closed) || isMaintain || isMiaoMiao) return
    $dialog.warning(`${closed}期已截止。投注时请注意期号！`, { isPassing: true })
  })

  function follow(...ids: number[]) {
    if (!hubManager.isInitialized) return
    const join = (to: number, from: number) =>
      hubManager.betServer.join(to, from).catch((error) => {
        console.error(error)
        followed = followed.filter((id) => id !== to)
      })
    const wanted = [...new Set(ids)].filter(Boolean)
    for (const id of wanted) if (!followed.includes(id)) join(id, 0)
    for (const id of followed) if (!wanted.includes(id)) join(0, id)
    followed = wanted
  }

  function show(game: OpenedGame) {
    const { gameId, gameInfo, issueInfo, userGameInfo } = game
    terms = termsOf(game)
    // the hub doesn't tell when maintenance ends
    reloadAt = gameInfo.IsMaintain ? performance.now() + MAINTENANCE_POLL : Number.POSITIVE_INFINITY
    store.commit('BET_UPDATE_GAME_INFO', { gameId, gameInfo })
    store.commit('BET_UPDATE_ISSUE_INFO', { issueInfo })
    store.commit('BET_UPDATE_ISSUE_INTERVAL')
    store.commit('BET_GET_USER_GAME_INFO', userGameInfo)
  }

  /** Shows the issue and its countdown before the plays have loaded, unless another game is still open. */
  function showEarly(game: OpenedGame) {
    if (!gameId() && game.gameId === opening) show(game)
  }

  /** Returns false if the game can't be loaded, and undefined if the player has chosen another one meanwhile. */
  async function setGameInfo(id: number) {
    early = []
    opening = id
    follow(gameId(), id)
    try {
      const opened = await newest(loadWhole(id, showEarly))
      if (!opened) return undefined
      opening = 0
      show(opened.game)
      plays.value = opened.itsPlays
      for (const issue of early) store.dispatch('BET_RECEIVE_WINNING_NUMBER', { issue })
      return true
    } catch (error) {
      opening = 0
      tellFailedLoad(error)
      return false
    } finally {
      follow(gameId(), opening)
    }
  }

  /** Reloads the game after the connection was lost. The plays change only if the server's have. */
  async function refresh() {
    const id = gameId()
    if (!id || opening) return
    try {
      const game = await loadGame(id)
      if (id !== gameId() || opening) return
      const itsPlays = termsOf(game) === terms ? undefined : await loadPlays(game)
      if (id !== gameId() || opening) return
      show(game)
      if (itsPlays) plays.value = itsPlays
    } catch (error) {
      console.error(error)
      reloadAt = performance.now()
    }
  }

  usePageHub({
    on: {
      ReceiveWinningNumber(issue) {
        if (issue.LotteryID === opening) early.push(issue)
        if (issue.LotteryID === gameId()) store.dispatch('BET_RECEIVE_WINNING_NUMBER', { issue })
      },
      // comes for every bet that has won
      BetAwardNotify: () => limitAwards(() => store.dispatch('USER_INFO_WALLET_AMOUNT')),
    },
    async join() {
      followed = []
      follow(gameId(), opening)
    },
    async leave() {
      opening = 0
      follow()
    },
    reconnected: refresh,
  })

  const loadIssues = () => store.dispatch('BET_GET_ISSUE_INFO').catch(console.error)

  const poll = setInterval(() => {
    // repeats what the hub has refused
    if (hubManager.isConnected) follow(gameId(), opening)
    const bet = store.state.bet
    if (performance.now() >= reloadAt) refresh()
    else if (!bet?.gameId || bet.isMiaoMiao || bet.isMaintain) return
    // the server adds issues some time after a game has run out of them
    else if (!bet.recentIssues.length) loadIssues()
    // in fast games the newest one is never overdue
    else if (bet.oldIssues.slice(0, 3).some(isOverdue)) limitOverdue(loadIssues)
  }, POLL)
  onScopeDispose(() => clearInterval(poll))

  return { plays, setGameInfo }
}
