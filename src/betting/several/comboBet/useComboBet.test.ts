/*
 * Runs the combo bet page logic together with its run filter under fake timers, with server
 * replies and hub pushes supplied by the tests. Each test starts from two loaded games, 60 and 7,
 * then picks runs, pushes changes or lets time pass. What it checks is the order of the runs, the
 * count and sum of the picks, and the warnings shown.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { usePageHub } from '@/core/hub'
import { postForm, postJSON } from '@/core/server/request'
import { useStoreModule } from '@/core/store'
import { wait } from '@/core/timing/wait'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { shieldContent } from '@/ui/shieldContent'
import { useComboBet } from './useComboBet'
import { lengthMenu, useRunFilter } from './useRunFilter'

// With spy, the real functions stay in place until a test gives them another result.
vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/hub')
vi.mock('@/ui/shieldContent')
const post = vi.mocked(postForm)
const warning = vi.spyOn($dialog, 'warning')

const SECOND = 1000

/** A game with the issue `serial`, which closes in `seconds`, and runs of these lengths. */
function game(id: number, serial: string, seconds: number, ...counts: number[]) {
  // Times are relative to the fake clock at the moment of the call, so a game built later in a
  // test closes later too.
  const now = Date.now()
  return {
    Issue: { SerialNumber: serial, StartTimeStamp: now, CloseTimeStamp: now + seconds * SECOND },
    Items: counts.map((Count, i) => ({
      LottoCategoryId: 1,
      LotteryGameId: id,
      BetTypeCode: 267,
      BetTypeLocaleKey: `LeaderBoardBetType__1__${2 + i}`,
      AwardLocaleKey: 'lotteryNumber_OddEven__1',
      BetTypeName: '',
      Count,
    })),
  }
}

/**
 * The options that useComboBet passed to the mocked usePageHub, so a push runs the real handler.
 */
const hub = () => vi.mocked(usePageHub).mock.lastCall?.[0]
const push = (id: number, ComboBetGameItem: ReturnType<typeof game>, DateTimeNow = Date.now()) =>
  hub()?.on?.updateComboBetGameItem?.({ LotteryID: id, ComboBetGameItem, DateTimeNow } as never)

let page: ReturnType<typeof useComboBet> & ReturnType<typeof useRunFilter>

beforeEach(async () => {
  vi.useFakeTimers()
  warning.mockReset().mockResolvedValue(undefined as never)
  vi.mocked(postJSON).mockResolvedValue({ 60: { Name: '时时彩' }, 7: { Name: '快三' } })
  // Game 7 closes after 20 seconds and game 60 after 60, so a test can pass one close without the
  // other.
  post.mockImplementation(async () => ({
    ComboBetGameItems: { 60: game(60, '601', 60, 3, 5), 7: game(7, '71', 20, 3) },
    DateTimeNow: Date.now(),
  }))
  // The scope lets the composables register their disposal, and stopping it takes followIssues off
  // the shared ticker before the next test.
  const scope = effectScope()
  scope.run(() => {
    useStoreModule('lottoinfo', lottoinfoModule())
    const filter = useRunFilter()
    page = { ...filter, ...useComboBet(filter.isWanted) }
  })
  // Advancing by 0 ms lets the promises of the first load settle, so that the games are there when
  // a test begins.
  await vi.advanceTimersByTimeAsync(0)
  return () => {
    scope.stop()
    vi.useRealTimers()
  }
})

const runs = () =>
  page.runs.value.map(({ item, isOver }) => `${item.lotteryGameId} ${item.count}${isOver ? ' over' : ''}`)
const sum = () => [page.bets.totalCount.value, page.bets.totalSum.value]

/** Picks the first outcome of a run by its place in the list. */
function pick(place: number) {
  const run = page.runs.value[place]
  if (run?.item.numbers[0]) page.selectNumber(run, run.item.numbers[0])
}

// Three picks at 5 each make 15. The third filter leaves out runs of 3, so only the pick on the
// run of 5 still counts.
it('shows the longest runs first and counts what shows as picked', () => {
  expect(runs()).toEqual(['60 5', '7 3', '60 3'])
  for (const place of [0, 1, 2]) pick(place)
  page.bets.amount.value = 5
  expect(sum()).toEqual([3, 15])
  page.selectedlength.value = lengthMenu[2]
  expect(sum()).toEqual([1, 5])
  page.selectAllGroup()
  expect(sum()).toEqual([0, 0])
})

it('drops the picks of an issue that closes, and says so', async () => {
  pick(0)
  pick(1)
  await vi.advanceTimersByTimeAsync(20 * SECOND)
  expect(sum()).toEqual([1, 1])
  expect(warning.mock.calls).toEqual([['快三:71期已截止，所选号码已取消']])
  // The issue of game 7 has closed, so this pick is refused and the sum stays at the one bet on
  // game 60.
  pick(1)
  expect(sum()).toEqual([1, 1])
})

it('keeps each run in its place until the page is left alone with nothing picked', async () => {
  await vi.advanceTimersByTimeAsync(20 * SECOND)
  document.dispatchEvent(new Event('touchstart'))
  // The run of 5 goes on as 6 and keeps the first place, while the new run of 9 goes to the end
  // although it is the longest.
  push(60, game(60, '602', 90, 3, 6, 9))
  push(7, { ...game(7, '72', 90), Items: [] })
  expect(runs()).toEqual(['60 6', '7 3 over', '60 3', '60 9'])
  pick(1)
  expect(sum()).toEqual([0, 0])

  pick(3)
  await vi.advanceTimersByTimeAsync(65 * SECOND)
  expect(runs()).toHaveLength(4)
  // Takes back the pick on the run of 9, which had held the order for 65 seconds; one second later
  // the list is sorted and the finished run is gone.
  pick(3)
  expect(shieldContent).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(SECOND)
  expect(runs()).toEqual(['60 9', '60 6', '60 3'])
  expect(shieldContent).toHaveBeenCalledOnce()
})

it('sorts the runs for another filter', () => {
  push(60, game(60, '602', 60, 3, 4, 9))
  expect(runs()).toEqual(['60 4', '7 3', '60 3', '60 9'])
  page.selectedlength.value = lengthMenu[2]
  expect(runs()).toEqual(['60 9', '60 4'])
})

it('says nothing of picks that close while a bet on them is on its way', async () => {
  AppStorage.local.set(AppStorage.keys.BET_EVER_VERIFIED, true)
  const closeUserInfo = openUserInfo()
  // The reply takes 25 seconds, so the issue of game 7 closes at 20 while the bet is still under
  // way.
  vi.mocked(postJSON).mockImplementation(() => wait(25 * SECOND).then(() => ({ Success: true }) as never))
  pick(1)
  const bet = page.bets.betConfirm()
  await vi.advanceTimersByTimeAsync(25 * SECOND)
  await bet
  expect(warning.mock.calls.map(([text]) => text)).toEqual(['投注成功'])
  closeUserInfo()
})

it('shows the runs of the next issue as soon as it opens', async () => {
  await vi.advanceTimersByTimeAsync(23 * SECOND)
  const next = game(7, '72', 60, 4)
  // Issue 72 opens 5 seconds after the push: its run shows at once, but can be picked only after
  // the 6 seconds below.
  next.Issue.StartTimeStamp += 5 * SECOND
  push(7, next)
  // Game 8 was not in the first load, so its push is ignored.
  push(8, game(8, '81', 60, 9))
  expect(runs()).toEqual(['60 5', '7 4', '60 3'])
  pick(1)
  expect(sum()).toEqual([0, 0])
  await vi.advanceTimersByTimeAsync(6 * SECOND)
  pick(1)
  expect(sum()).toEqual([1, 1])
})

it('drops the picks of runs that a push changes, and no others', async () => {
  pick(0)
  pick(1)
  // The first push repeats the known state and the second is a second older, so neither replaces
  // the entry that holds the picks.
  push(60, game(60, '601', 60, 3, 5))
  push(60, game(60, '600', 60, 9), Date.now() - SECOND)
  expect(sum()).toEqual([2, 2])
  push(60, game(60, '602', 60, 4))
  expect(sum()).toEqual([1, 1])
  expect(warning.mock.calls).toEqual([['时时彩:长龙已更新，所选号码已取消']])
})
