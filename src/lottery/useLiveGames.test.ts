/*
 * Drives `useLiveGames` with a mocked hub, fake time and replies set through `post`. `openPage`
 * opens game 60 in an effect scope and hands back the draw callback that the page registered, so
 * that tests can push draws and count the posts that follow.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { usePageHub } from '@/core/hub'
import { postJSON } from '@/core/request'
import { throttle } from '@/core/throttle'
import type { WinningNumberPush } from './lotteryGameInfo'
import { useLiveGames } from './useLiveGames'

vi.mock('@/core/request', { spy: true })
vi.mock('@/core/hub')
const post = vi.mocked(postJSON)

const MINUTE = 60_000

/** The reply for a game with `count` issues of a minute from now on; the last draw was the one before. */
function reply(count: number, now = Date.now()) {
  // The issues join without a gap: with a `count` of 3, 101 is current from now, and 102 starts a
  // minute later.
  const issues = Array.from({ length: count }, (_, i) => ({
    SerialNumber: String(101 + i),
    StartTimeStamp: now + i * MINUTE,
    CloseTimeStamp: now + (i + 1) * MINUTE,
  }))
  const LastIssue = { SerialNumber: '100', WinningNumber: '1,1,1,1,1' }
  return { 60: { DateTimeNow: now, LastIssue, CurrentIssue: issues[0], RecentIssues: issues.slice(1) } }
}

const draw = (): WinningNumberPush => ({ LotteryID: 60, SerialNumber: '101', WinningNumber: '3,4,5,7,9' })

async function openPage() {
  const page = effectScope()
  // Each page gets a throttle of its own, so reloads in one test do not use up the limit of
  // another.
  const games = page.run(() => useLiveGames(throttle(MINUTE))) as ReturnType<typeof useLiveGames>
  await games.open([60])
  // Read after `open` has finished, when the page has registered with the hub.
  const push = vi.mocked(usePageHub).mock.lastCall?.[0].on?.ReceiveWinningNumber
  return { ...games, page, push: push as (push: WinningNumberPush) => void }
}

beforeEach(() => {
  vi.useFakeTimers()
  post.mockReset()
  return () => void vi.useRealTimers()
})

test('a draw moves its game on, also past a reply that was sent before it', async () => {
  post.mockResolvedValue(reply(3))
  const { gameInfos, push } = await openPage()
  expect(gameInfos[60]).toMatchObject({ waitingIssue: false, currentIssue: { serialNumber: '101' } })

  // two issues are left, so the game is loaded again; the reply does not know of the draw yet
  push(draw())
  await vi.advanceTimersByTimeAsync(0)
  expect(post).toHaveBeenCalledTimes(2)
  // in the background, where a failure leads the player nowhere
  expect(post.mock.lastCall?.[2]).toEqual({ ownFailure: true })
  expect(gameInfos[60]).toMatchObject({
    waitingIssue: true,
    lastIssue: { serialNumber: '101', winningNumber: '3,4,5,7,9' },
    recentIssues: [{ serialNumber: '102' }, { serialNumber: '103' }],
  })
  // A draw of a game that the page does not show must not add an entry.
  push({ ...draw(), LotteryID: 7 })
  expect(Object.keys(gameInfos)).toEqual(['60'])
})

test('an older reply that comes late is dropped', async () => {
  const older = reply(3)
  vi.advanceTimersByTime(1000)
  // The first load gets the newer reply and the second the one made 1000 ms before; `IsMaintain`
  // is set in the newer alone, so it shows which was kept.
  post.mockResolvedValueOnce({ 60: { ...reply(3)[60], IsMaintain: true } }).mockResolvedValue(older)
  const { gameInfos, open } = await openPage()
  await open([60])
  expect(gameInfos[60]?.isMaintain).toBe(true)
})

test('a page that was left loads nothing more', async () => {
  post.mockResolvedValue(reply(2))
  const { handleIssueChange, page } = await openPage()
  handleIssueChange(60)
  handleIssueChange(60)
  page.stop()
  // Two minutes outlast the throttle's one. The posts stay at two, one from `open` and one for
  // both issue changes together, so nothing was put off until after the page was left.
  await vi.advanceTimersByTimeAsync(2 * MINUTE)
  expect(post).toHaveBeenCalledTimes(2)
})
