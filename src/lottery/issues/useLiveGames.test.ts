/*
 * Runs `useLiveGames` on fake time with its real loading code, while the server's replies and the
 * hub are set by hand. `newPage` gives the page an effect scope, `open` loads the games through
 * `post`, and `hub` picks up the callbacks that the page gave to `usePageHub`, so that a test can
 * push a draw or a reconnect itself. What the page did is read from `gameInfos`, the ids sent with
 * each post and the calls of `multiJoin`.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { hubManager, usePageHub } from '@/core/hub'
import { postJSON } from '@/core/server/request'
import type { WinningNumberPush } from '../games/lotteryGameInfo'
import { rememberGames, useLiveGames } from './useLiveGames'

vi.mock('@/core/server/request', { spy: true })
// The automatic mock only records calls, so a page's hub callbacks run when a test calls them and
// at no other time.
vi.mock('@/core/hub')
const post = vi.mocked(postJSON)

const MINUTE = 60_000

/** The record of a game with `count` issues of a minute from now on; the last draw was the one before. */
function record(count: number) {
  // Taken anew for each record, so one that is made after the fake clock moved on counts as the
  // newer reply.
  const now = Date.now()
  const issues = Array.from({ length: count }, (_, i) => ({
    SerialNumber: String(101 + i),
    StartTimeStamp: now + i * MINUTE,
    CloseTimeStamp: now + (i + 1) * MINUTE,
  }))
  const LastIssue = { SerialNumber: '100', WinningNumber: '1,1,1,1,1' }
  // With a `count` of 3, issue 101 is current while 102 and 103 are to come; with 0 there is no
  // current issue and the list is empty.
  return { DateTimeNow: now, LastIssue, CurrentIssue: issues[0], RecentIssues: issues.slice(1) }
}

const reply = (count: number, ...ids: number[]) =>
  Object.fromEntries((ids.length ? ids : [60]).map((id) => [id, record(count)]))

const draw = (): WinningNumberPush => ({ LotteryID: 60, SerialNumber: '101', WinningNumber: '3,4,5,7,9' })

/**
 * Fresh memory by default, so a reload limit used up by one page does not hold back the next.
 */
function newPage(memory = rememberGames()) {
  // The scope stands in for a component: the timers and the `active` check hang on it, and
  // stopping it is leaving the page.
  const page = effectScope()
  return { ...(page.run(() => useLiveGames(memory)) as ReturnType<typeof useLiveGames>), page }
}

async function openPage() {
  const games = newPage()
  await games.open([60])
  return games
}

/** What the page does with the hub. */
const hub = () => vi.mocked(usePageHub).mock.lastCall?.[0]
const push = (drawn: WinningNumberPush) => hub()?.on?.ReceiveWinningNumber?.(drawn)

/**
 * Has to return a promise, as `moveGroups` calls `catch` on the result.
 */
const multiJoin = vi.fn(async () => {})

beforeEach(() => {
  vi.useFakeTimers()
  post.mockReset()
  Object.assign(hubManager, { isConnected: true, betServer: { multiJoin } })
  return () => void vi.useRealTimers()
})

test('a draw moves its game on, also past a reply that was sent before it', async () => {
  post.mockResolvedValue(reply(3))
  const { gameInfos } = await openPage()
  expect(gameInfos[60]).toMatchObject({ waitingIssue: false, currentIssue: { serialNumber: '101' } })

  // two issues are left, so the game is loaded again; the reply does not know of the draw yet
  push(draw())
  await vi.advanceTimersByTimeAsync(0)
  expect(post).toHaveBeenCalledTimes(2)
  expect(gameInfos[60]).toMatchObject({
    waitingIssue: true,
    lastIssue: { serialNumber: '101', winningNumber: '3,4,5,7,9' },
    recentIssues: [{ serialNumber: '102' }, { serialNumber: '103' }],
  })
  // Game 7 is not on the page, so its draw is put aside in `earlyDraws` and must not add an entry.
  push({ ...draw(), LotteryID: 7 })
  expect(Object.keys(gameInfos)).toEqual(['60'])
})

test('a draw during the first load is not lost', async () => {
  post.mockResolvedValue(reply(9))
  const { gameInfos, open } = newPage()
  const opened = open([60])
  // `open` registers with the hub before it loads, so the callback is there already; the draw
  // waits in `earlyDraws` until `merge` joins it with the reply.
  push(draw())
  await opened
  expect(gameInfos[60]).toMatchObject({ waitingIssue: true, lastIssue: { winningNumber: '3,4,5,7,9' } })
})

test('games that could not be loaded after a break are tried again', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  post.mockResolvedValue(reply(9))
  const { gameInfos } = await openPage()
  post.mockRejectedValueOnce(new Error('down')).mockResolvedValue({ 60: { ...record(9), IsMaintain: true } })
  hub()?.reconnected?.()
  // 30 seconds are past the retry at 10 but short of the poll at 60, so the third post can only be
  // the retry.
  await vi.advanceTimersByTimeAsync(MINUTE / 2)
  expect(gameInfos[60]?.isMaintain).toBe(true)
  expect(post).toHaveBeenCalledTimes(3)
})

test('a game without issues is asked for again until it has some', async () => {
  post.mockResolvedValueOnce({ ...reply(9, 7), 60: record(0) }).mockResolvedValueOnce({ 60: record(0) })
  const { gameInfos, open } = newPage()
  await open([60, 7])
  await vi.advanceTimersByTimeAsync(MINUTE)
  post.mockResolvedValue({ 60: record(9) })
  // The poll at two minutes brings the issues; those at three and four find the game open and ask
  // for nothing, which leaves three posts.
  await vi.advanceTimersByTimeAsync(3 * MINUTE)
  expect(gameInfos[60]?.waitingIssue).toBe(false)
  expect(post.mock.calls.map(([, wanted]) => wanted)).toMatchObject([
    { GameIdList: [60, 7] },
    { GameIdList: [60] },
    { GameIdList: [60] },
  ])
})

test('when issues run short only the games that lack them are loaded', async () => {
  post.mockResolvedValue({ ...reply(3), ...reply(9, 7), 8: { ...record(0), IsMiaoMiao: true } })
  const { open } = newPage()
  await open([60, 7, 8])
  // Game 60 is left with two issues and 7 still has eight; 8 has none, but `reloadIf` passes over
  // a game with `isMiaoMiao`.
  push(draw())
  expect(post.mock.lastCall?.[1]).toMatchObject({ GameIdList: [60] })
})

test('a page may go over to other games', async () => {
  post.mockResolvedValueOnce(reply(9, 60, 7)).mockResolvedValue(reply(9, 7, 8))
  const { gameInfos, open } = newPage()
  // The second `open` starts before the first reply is in. `merge` goes by the ids of that moment,
  // so game 60 in the first reply is ignored.
  await Promise.all([open([60, 7]), open([7, 8])])
  expect(Object.keys(gameInfos)).toEqual(['7', '8'])
  expect(multiJoin.mock.calls).toEqual([[[8], [60]]])
  // `leave` reads the ids when it is called, so it names 7 and 8 and not the games the page began
  // with.
  hub()?.leave?.()
  expect(multiJoin).toHaveBeenLastCalledWith(null, [7, 8])
})

test('a hub that connects late costs no second load, but for games that were drawn meanwhile', async () => {
  hubManager.isConnected = false
  post.mockResolvedValue(reply(9, 60, 7))
  const { open } = newPage()
  await open([60, 7])
  hub()?.reconnected?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(post).toHaveBeenCalledTimes(1)

  const other = newPage()
  await other.open([60, 7])
  // the first issue of both is over, and one of them has been drawn
  vi.advanceTimersByTime(MINUTE)
  // Game 7 now has its number, while the ended issue of 60 has an empty one, which is what
  // `loadMissedDraws` looks for.
  push({ ...draw(), LotteryID: 7 })
  hub()?.reconnected?.()
  await vi.advanceTimersByTimeAsync(0)
  expect(post.mock.lastCall?.[1]).toMatchObject({ GameIdList: [60] })
})

test('a page that is opened again shows its games before they are loaded', async () => {
  post.mockResolvedValue(reply(9))
  const memory = rememberGames()
  const first = newPage(memory)
  await first.open([60])
  first.page.stop()
  vi.advanceTimersByTime(1.5 * MINUTE)
  const { gameInfos, open } = newPage(memory)
  const opened = open([60])
  // After 90 seconds issue 101 is over and 102 runs until 120. The check comes before the load is
  // awaited, so the game is from `memory`.
  expect(gameInfos[60]?.currentIssue?.serialNumber).toBe('102')
  await opened
})

test('an older reply that comes late is dropped', async () => {
  const older = reply(3)
  vi.advanceTimersByTime(1000)
  // The reply made a second earlier is handed out last; only the newer one has `IsMaintain`, so
  // that flag tells whose data was kept.
  post.mockResolvedValueOnce({ 60: { ...record(3), IsMaintain: true } }).mockResolvedValue(older)
  const { gameInfos, open } = await openPage()
  await open([60])
  expect(gameInfos[60]?.isMaintain).toBe(true)
})

test('a page that was left loads nothing more', async () => {
  post.mockResolvedValue(reply(2))
  const { handleIssueChange, page } = await openPage()
  handleIssueChange(60)
  // The load of the first call is still running, so this one asks for nothing: the two posts are
  // those of `open` and the first call.
  handleIssueChange(60)
  page.stop()
  await vi.advanceTimersByTimeAsync(2 * MINUTE)
  expect(post).toHaveBeenCalledTimes(2)
})
