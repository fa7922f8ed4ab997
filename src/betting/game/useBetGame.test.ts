/*
 * Tests how a game is opened and followed, with fake timers, a mocked hub and mocked requests, but
 * with the real store. Each test starts in game 1 at time 0, while issue 1001 runs for the first
 * minute, 1002 to 1005 are to come and 1000 is drawn. The variables offers and issues hold what
 * the server answers, so a test changes them to change later replies. Draws and reconnections are
 * played by calling the handlers that the page gave to usePageHub.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { LottoCategory } from '@/core/constants'
import { hubManager, usePageHub } from '@/core/hub'
import { getJSON, postForm, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import type { BetIssueInfo } from '@/lottery/issues/gameIssues'
import { $dialog } from '@/ui/dialogs'
import { loadMiaoMiaoComponent } from '../instantDraw/instantDraw'
import { useBetGame } from './useBetGame'

// The hub only records: its handlers are read back by hub(), and its join calls by groups().
vi.mock('@/core/hub', () => ({
  usePageHub: vi.fn(),
  hubManager: { isInitialized: true, betServer: { join: vi.fn(async () => {}) } },
}))
// Spying keeps the real functions in place, until beforeEach replaces the three that send
// requests.
vi.mock('@/core/server/request', { spy: true })
vi.mock('../instantDraw/instantDraw', () => ({ loadMiaoMiaoComponent: vi.fn() }))

const MINUTE = 60_000
/**
 * The start is in minutes and an issue lasts one, so issue(1002, 1) runs from 60,000 to 120,000.
 */
const issue = (serial: number, start: number) => ({
  SerialNumber: String(serial),
  StartTimeStamp: start * MINUTE,
  CloseTimeStamp: (start + 1) * MINUTE,
})

/** The server's settings by game. Other games can't be loaded. */
let offers: Record<string, object>
/**
 * Read anew on each request, so a value assigned during a test shows in the next reply.
 */
let issues: BetIssueInfo

/**
 * Keeps what follows the last slash, so a path that ends in /2 gives '2'.
 */
const idOf = (path: string) => path.replace(/.*\//, '')

/** The hub groups that the player is in. */
function groups() {
  // Replays the join calls in order. Each leaves the group in its second argument and enters the
  // one in its first; without a first argument it only leaves.
  const joined = new Set<number>()
  for (const [to, from] of vi.mocked(hubManager.betServer.join).mock.calls) {
    joined.delete(from as number)
    if (to) joined.add(to as number)
  }
  return [...joined]
}

/**
 * Takes the handlers of the latest call, so they belong to the page that was set up last.
 */
const hub = () => vi.mocked(usePageHub).mock.lastCall?.[0] ?? {}
const draw = (LotteryID: number, SerialNumber: string) =>
  hub().on?.ReceiveWinningNumber?.({ LotteryID, SerialNumber, WinningNumber: '1,2,3,4,5' })

let page = effectScope()
let game: ReturnType<typeof useBetGame>

beforeEach(async () => {
  // Starting at 0 makes the device's clock agree with the DateTimeNow of the first reply.
  vi.useFakeTimers({ now: 0 })
  vi.clearAllMocks()
  vi.spyOn(console, 'error').mockImplementation(() => {})
  vi.spyOn($dialog, 'warning').mockResolvedValue(undefined as never)
  const offer = { CategoryId: LottoCategory.QiXingCai, BetTypeInfos: {}, FloorOdds: 1800 }
  // Both games share one object, so tests replace an entry with a changed copy instead of writing
  // into it.
  offers = { 1: offer, 2: offer }
  issues = {
    DateTimeNow: 0,
    OldIssues: [{ ...issue(1000, -1), WinningNumber: '5,4,3,2,1' }],
    CurrentIssue: issue(1001, 0),
    RecentIssues: [1002, 1003, 1004, 1005].map((serial, i) => issue(serial, i + 1)),
  }
  vi.mocked(getJSON).mockImplementation(async (path) => {
    const info = offers[idOf(path)]
    if (!info) throw new Error('no such game')
    return info
  })
  vi.mocked(postJSON).mockImplementation(async () => issues)
  vi.mocked(postForm).mockImplementation(async () => ({ UserReturnPoint: 0, IsMiaoMiao: false }))
  page = effectScope()
  page.run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  game = page.run(useBetGame) as typeof game
  await game.setGameInfo(1)
  // Vitest runs the returned function after the test. The page is stopped first, and the minute
  // has to pass before the real timers return.
  return async () => {
    page.stop()
    // ends the pause between two requests for the time
    await vi.advanceTimersByTimeAsync(MINUTE)
    vi.useRealTimers()
  }
})

it('shows the issue before the files of the first game are there, and keeps an open game until then', async () => {
  vi.mocked(postForm).mockImplementation(async () => ({ UserReturnPoint: 0, IsMiaoMiao: true }))
  // A promise that never settles plays the part of files that don't arrive.
  vi.mocked(loadMiaoMiaoComponent).mockReturnValue(new Promise(() => {}))
  game.setGameInfo(2)
  // Advancing by 0 lets pending promises go on without moving the clock.
  await vi.advanceTimersByTimeAsync(0)
  expect(store.state.bet?.gameId).toBe(1)

  // A new page has no open game to keep, so game 2 shows with its issue although the files are
  // still pending.
  page.stop()
  page = effectScope()
  page.run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  page.run(useBetGame)?.setGameInfo(2)
  await vi.advanceTimersByTimeAsync(0)
  expect(store.state.bet).toMatchObject({ gameId: 2, currentIssue: { serialNumber: '1001' } })
})

it('stays with the old game and its draws when the new one can not be loaded', async () => {
  const { plays } = game
  const before = plays.value
  // There is no offer 9, so the request for its settings throws.
  expect(await game.setGameInfo(9)).toBe(false)
  await vi.waitFor(() => expect($dialog.warning).toBeCalledWith('载入失败'))
  expect(store.state.bet?.gameId).toBe(1)
  expect(plays.value).toBe(before)
  // The player must not be left in the group of game 9, nor have lost that of game 1.
  expect(groups()).toEqual([1])
})

it('takes a reply without content for a game that can not be loaded', async () => {
  // Only the first request for issues gets null, which must count as a failure and not as a game
  // without issues.
  vi.mocked(postJSON).mockResolvedValueOnce(null)
  expect(await game.setGameInfo(2)).toBe(false)
  expect(store.state.bet?.gameId).toBe(1)
})

it('opens a game for which the server sends no plays', async () => {
  // Regular plays are enabled, yet null comes in their place. The game must open all the same,
  // with its maintenance flag in the state.
  offers[2] = { ...offers[2], BetTypeInfos: null, IsMaintain: true, EnableRegularBetType: true }
  expect(await game.setGameInfo(2)).toBe(true)
  expect(store.state.bet).toMatchObject({ gameId: 2, isMaintain: true })
})

it('opens no instant draws without the card that shows how they end', async () => {
  vi.mocked(postForm).mockResolvedValue({ UserReturnPoint: 0, IsMiaoMiao: true })
  // The settings and issues load well here; the missing card alone must keep the game from
  // opening.
  vi.mocked(loadMiaoMiaoComponent).mockRejectedValueOnce(new Error('no such file'))
  expect(await game.setGameInfo(2)).toBe(false)
  expect(store.state.bet?.gameId).toBe(1)
})

it('opens the game that was chosen last, whichever answers first', async () => {
  let answer = (_: object) => {}
  // Holds back the settings of game 1 until game 2 has opened.
  vi.mocked(getJSON).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const slow = game.setGameInfo(1)
  expect(await game.setGameInfo(2)).toBe(true)
  answer(offers[1] as object)
  // An overtaken call gives undefined, which sets it apart from false for a failed one.
  expect(await slow).toBeUndefined()
  expect(store.state.bet?.gameId).toBe(2)
  expect(groups()).toEqual([2])
})

it('misses no draw while the game is loading', async () => {
  const opened = game.setGameInfo(2)
  // Comes while the settings are still on their way, when the issues that it belongs to aren't in
  // the state yet.
  draw(2, '1001')
  await opened
  expect(store.state.bet?.oldIssues[0]).toMatchObject({ serialNumber: '1001', winningNumber: '1,2,3,4,5' })
  // a drawn issue is closed, whatever the clock says
  expect(store.state.bet?.currentIssue).toBeNull()
})

it('tells which issue has closed when its draw comes before its countdown ends', async () => {
  draw(1, '1001')
  await vi.advanceTimersByTimeAsync(0)
  expect($dialog.warning).toBeCalledWith('1001期已截止。投注时请注意期号！', { isPassing: true })
  // the next issue opens, and the player chooses another game
  await vi.advanceTimersByTimeAsync(MINUTE)
  // Issue 1002 starts at one minute, so it is the current one by now.
  store.dispatch('BET_UPDATE_ISSUE_INTERVAL')
  await vi.advanceTimersByTimeAsync(0)
  expect(store.state.bet?.currentIssue?.serialNumber).toBe('1002')
  issues = { DateTimeNow: 0, CurrentIssue: issue(2001, 0) }
  await game.setGameInfo(2)
  expect(store.state.bet?.currentIssue?.serialNumber).toBe('2001')
  // Moving from 1002 to 2001 by choosing another game must not be announced as a closed issue.
  expect($dialog.warning).toBeCalledTimes(1)
})

it('keeps its issue when the phone is set to another time, and moves on after a sleep', async () => {
  const open = async () => {
    store.dispatch('BET_UPDATE_ISSUE_INTERVAL')
    await vi.advanceTimersByTimeAsync(5000)
    store.dispatch('BET_UPDATE_ISSUE_INTERVAL')
    return store.state.bet?.currentIssue?.serialNumber
  }
  // The server says one second while the device says ten minutes. The server's time counts, so
  // 1001 stays open.
  issues = { ...issues, DateTimeNow: 1000 }
  vi.setSystemTime(10 * MINUTE)
  expect(await open()).toBe('1001')
  // Now the server's time has moved on as well. At two minutes 1003 begins, so 1002 is passed
  // over.
  issues = { ...issues, DateTimeNow: 2 * MINUTE }
  vi.setSystemTime(12 * MINUTE)
  expect(await open()).toBe('1003')
})

it('opens no closed issue again when a reply was slow', async () => {
  await vi.advanceTimersByTimeAsync(MINUTE - 1000)
  issues = { ...issues, DateTimeNow: Date.now() }
  // Asked at 59 seconds and answered at 68, the reply still names 1001 as current, although 1002
  // has opened at 60.
  vi.mocked(postJSON).mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 9000, issues)))
  hub().reconnected?.()
  await vi.advanceTimersByTimeAsync(2000)
  store.dispatch('BET_UPDATE_ISSUE_INTERVAL')
  // The first round looks at 61 seconds, before the late reply, and the second at 68, when it has
  // come. Both must find 1002.
  for (const serial of ['1002', '1002']) {
    expect(store.state.bet?.currentIssue?.serialNumber).toBe(serial)
    await vi.advanceTimersByTimeAsync(7000)
  }
  // A second warning would mean that 1001 had been opened and closed again.
  expect($dialog.warning).toBeCalledTimes(1)
})

it('keeps a drawn number when an older reply comes after it, but not that of another game', async () => {
  const late = issues
  // This reply knows nothing of the draw of 1001, which is pushed while it is on its way.
  vi.mocked(postJSON).mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 4000, late)))
  hub().reconnected?.()
  draw(1, '1001')
  await vi.advanceTimersByTimeAsync(4000)
  expect(store.state.bet?.oldIssues[0]).toMatchObject({ serialNumber: '1001', winningNumber: '1,2,3,4,5' })
  await game.setGameInfo(2)
  // Game 2 uses the same serial number, so a draw remembered by serial alone would show up here.
  expect(store.state.bet?.currentIssue).toMatchObject({ serialNumber: '1001', winningNumber: '' })
})

it('counts down from when the issues were told, however long the files of the game take', async () => {
  vi.mocked(postForm).mockResolvedValue({ UserReturnPoint: 0, IsMiaoMiao: true })
  vi.mocked(loadMiaoMiaoComponent).mockReturnValueOnce(new Promise((resolve) => setTimeout(resolve, 5000)))
  const opened = game.setGameInfo(2)
  await vi.advanceTimersByTimeAsync(5000)
  await opened
  // The issue ends at 60,000. Had the countdown been started only when the files were there, it
  // would end at 65,000.
  expect(store.state.bet?.countdown.endTimestamp).toBe(MINUTE)
})

it('keeps the plays after a break of the connection unless the server has changed them', async () => {
  const before = game.plays.value
  // Only the issues differ, so the plays must remain the very same object.
  issues = { ...issues, CurrentIssue: issue(1002, 0), RecentIssues: [issue(1003, 1)] }
  await hub().reconnected?.()
  expect(store.state.bet?.currentIssue?.serialNumber).toBe('1002')
  expect(game.plays.value).toBe(before)

  // A changed setting has to lead to new plays.
  offers[1] = { ...offers[1], FloorOdds: 1960 }
  await hub().reconnected?.()
  expect(game.plays.value).not.toBe(before)
})

it('reloads the game again if that fails after a break of the connection', async () => {
  // Fails the first reload only; another attempt within ten seconds gets the new issues.
  vi.mocked(postJSON).mockRejectedValueOnce(new Error('down'))
  issues = { ...issues, CurrentIssue: issue(1002, 0), RecentIssues: [issue(1003, 1)] }
  await hub().reconnected?.()
  await vi.advanceTimersByTimeAsync(10_000)
  expect(store.state.bet?.currentIssue?.serialNumber).toBe('1002')
})

it('asks for new issues every ten seconds once there are none to come', async () => {
  issues = { DateTimeNow: 0, CurrentIssue: issue(1001, 0) }
  await game.setGameInfo(2)
  vi.mocked(postJSON).mockClear()
  await vi.advanceTimersByTimeAsync(25_000)
  // One request at 10 seconds and one at 20.
  expect(postJSON).toBeCalledTimes(2)
  issues = { DateTimeNow: 30_000, CurrentIssue: issue(1001, 0), RecentIssues: [issue(1002, 1)] }
  await vi.advanceTimersByTimeAsync(60_000)
  // Still counted from the mockClear above: the third request, at 30 seconds, brings an issue to
  // come, and none follows it.
  expect(postJSON).toBeCalledTimes(3)
})

it('opens a game again when its maintenance is over', async () => {
  offers[2] = { ...offers[2], IsMaintain: true }
  await game.setGameInfo(2)
  offers[2] = { ...offers[2], IsMaintain: false }
  // Nothing but the passing of time triggers this reload, so the page has to ask again by itself
  // within a minute.
  await vi.advanceTimersByTimeAsync(MINUTE)
  expect(store.state.bet?.isMaintain).toBe(false)
})

it('follows no game once the page is left, not even one that is loading', async () => {
  const opened = game.setGameInfo(2)
  // The page goes while game 2 is still loading. When that load ends, it must not join the group
  // of the game.
  page.stop()
  await hub().leave?.()
  await opened
  expect(groups()).toEqual([])
})

it('asks for the balance when bets have won, though not for each of them', async () => {
  const dispatch = vi.spyOn(store, 'dispatch')
  for (const _ of Array(25)) hub().on?.BetAwardNotify?.(undefined)
  await vi.advanceTimersByTimeAsync(2000)
  // The burst of 25 notices leads to just two requests for the balance.
  expect(dispatch.mock.calls).toEqual([['USER_INFO_WALLET_AMOUNT'], ['USER_INFO_WALLET_AMOUNT']])
  // Gives the store its real dispatch back for the tests that follow.
  dispatch.mockRestore()
})

it.each([
  ['last', 2],
  ['last but one, as in games that draw every 30 seconds', 1.19],
])('asks for a draw whose push has got lost if it is the %s', async (_, nextEnd) => {
  // The server's time follows the fake clock here, as the test runs over more than a minute.
  vi.mocked(postJSON).mockImplementation(async () => ({ ...issues, DateTimeNow: Date.now() }))
  const next = { ...issue(1002, 1), CloseTimeStamp: nextEnd * MINUTE }
  issues = { ...issues, RecentIssues: [next, issue(1003, 2), issue(1004, 3)] }
  await game.setGameInfo(1)
  const drawn = () => store.state.bet?.oldIssues.find(({ serialNumber }) => serialNumber === '1001')
  await vi.advanceTimersByTimeAsync(1.2 * MINUTE)
  store.dispatch('BET_UPDATE_ISSUE_INTERVAL')
  // The issue has closed, but no push has brought its number.
  expect(drawn()).toMatchObject({ winningNumber: '' })
  // From here on the server knows the draw. The page has to fetch it by itself, as still no push
  // comes.
  issues.OldIssues = [{ ...issue(1001, 0), WinningNumber: '1,2,3,4,5' }]
  issues.CurrentIssue = issue(1003, 2)
  await vi.advanceTimersByTimeAsync(35_000)
  expect(drawn()).toMatchObject({ winningNumber: '1,2,3,4,5' })
})

it('keeps what it knows when an empty reply comes after a break of the connection', async () => {
  const plays = game.plays.value
  // First the issues come back empty, then the settings of the game. Neither may wipe out what is
  // shown.
  issues = {} as BetIssueInfo
  hub().reconnected?.()
  await vi.advanceTimersByTimeAsync(0)
  offers = { 1: {} }
  hub().reconnected?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(store.state.bet?.currentIssue?.serialNumber).toBe('1001')
  expect(game.plays.value).toBe(plays)
  // The player hasn't asked for this reload, so its failure brings up no warning.
  expect($dialog.warning).not.toBeCalled()
})
