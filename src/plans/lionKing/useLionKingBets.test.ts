/*
 * Runs the polling for bets under fake timers, with mocked replies, in effect scopes that stand
 * for the page. Only game 60 is known and its open issue is 601, so the game and issue of a mocked
 * bet decide whether it shows. One test follows the list until the page closes, the other lets the
 * polling fail.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { LottoCategory } from '@/core/constants'
import { getJSON, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { $dialog } from '@/ui/dialogs'
import { LOADING_FAILED, useLionKingBets } from './useLionKingBets'

// Spying keeps the real functions of the module, so `latest` works as usual; only those given an
// implementation below are replaced.
vi.mock('@/core/server/request', { spy: true })
const load = vi.mocked(getJSON)
const loadInfo = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')

const bet = (BetID: number, LotteryGameID: number, IssueSerialNumber: string, IsSingleType = false) => {
  return { BetID, LotteryGameID, IssueSerialNumber, Number: '123', IsSingleType, BetTypeName: '前三' }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  warning.mockResolvedValue(undefined as never)
  effectScope().run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  const data = { 60: { Name: '时时彩', Code: 'CQSSC', LotteryCategoryID: LottoCategory.ShiShiCai } }
  store.commit('SET_LOTTOGAME_DATA', { data: data as never })
  loadInfo.mockImplementation(async (path) => {
    if (path === '/api/LotteryGame/Data') return data
    // Closes a minute after the reply, which is later than either test polls.
    const issue = { SerialNumber: '601', StartTimeStamp: Date.now() - 1, CloseTimeStamp: Date.now() + 60_000 }
    return { 60: { CurrentIssue: issue, DateTimeNow: Date.now() } }
  })
  // Vitest runs a function returned here as cleanup after each test.
  return () => vi.useRealTimers()
})

const infos = () => loadInfo.mock.calls.filter(([path]) => path.endsWith('/Info'))

it('shows the bets on open issues, and looks for more only while the page is open', async () => {
  load.mockResolvedValue({ Bets: [bet(1, 60, '601', true)], LotteryGameIDs: [60] })
  const page = effectScope()
  const zone = page.run(useLionKingBets)
  await vi.advanceTimersByTimeAsync(0)
  expect(zone?.kingBets.value).toMatchObject([
    { betID: 1, gameName: '时时彩', type: 'lottery-ssc', textNumber: '123...' },
  ])
  // Loads at 0, 5 and 10 seconds make three. The issues are asked for once, as the later replies
  // hold only a bet that is already listed.
  await vi.advanceTimersByTimeAsync(10_000)
  expect([load.mock.calls.length, infos().length]).toEqual([3, 1])

  // Bet 2 is on another issue and bet 3 on an unknown game, so only bet 4 passes.
  const others = [bet(2, 60, '600'), bet(3, 61, '601'), { ...bet(4, 60, '601'), Number: '1,,,,' }]
  load.mockResolvedValue({ Bets: others, LotteryGameIDs: [60, 61] })
  await vi.advanceTimersByTimeAsync(5000)
  expect(zone?.kingBets.value.map(({ betID, textNumber }) => [betID, textNumber])).toEqual([[4, '万 1']])
  // a closed bet keeps its place while somebody may be about to tap
  document.dispatchEvent(new Event('touchstart'))
  // The bet stops being open at once, though the list shown still has it.
  zone?.handleIssueEnd(4)
  await vi.advanceTimersByTimeAsync(0)
  expect([zone?.isOpen(4), zone?.kingBets.value.length]).toEqual([false, 1])

  // Forgets the earlier loads, so that only one made after the page has closed could fail the
  // test.
  load.mockClear()
  page.stop()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(load).not.toBeCalled()
})

it('a broken line is told once, and leaves what is known', async () => {
  load.mockResolvedValue({ Bets: [bet(1, 60, '601')], LotteryGameIDs: [60] })
  const zone = effectScope().run(useLionKingBets)
  await vi.advanceTimersByTimeAsync(0)
  load.mockRejectedValue(new Error('no line'))
  // Four polls fail in this time, but only the first changes the state to failed and warns.
  await vi.advanceTimersByTimeAsync(20_000)
  expect(warning.mock.calls).toEqual([[LOADING_FAILED]])
  expect(zone?.kingBets.value).toHaveLength(1)
})
