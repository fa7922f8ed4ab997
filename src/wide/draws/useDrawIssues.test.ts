/*
 * Runs the composable on the store module with a fake clock, a stubbed `fetch` and a mocked page
 * hub. Draws are pushed through the handler that the composable gave to the hub, and the test then
 * checks both what the page shows and which paths were asked for.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { LottoCategory } from '@/core/constants'
import { usePageHub } from '@/core/hub'
import { store, useStoreModule } from '@/core/store'
import { drawHistoryModule } from '@/draw/state/drawHistoryModule'
import { mountComposable } from '@/testing/mount'
import { useDrawIssues } from './useDrawIssues'

// Only `usePageHub` is replaced, so its mock calls reveal the handlers passed to it.
vi.mock(import('@/core/hub'), async (original) => ({ ...(await original()), usePageHub: vi.fn() }))

const MINUTE = 60_000
const now = Date.parse('2024-06-12T12:00:30')

/**
 * Issues last a minute each: 10 began 30 seconds before `now` and closes 30 seconds after it, just
 * as 11 begins.
 */
const issue = (serial: number, WinningNumber?: string) => ({
  SerialNumber: `${serial}`,
  WinningNumber,
  StartTimeStamp: now - 30_000 + (serial - 10) * MINUTE,
  CloseTimeStamp: now - 30_000 + (serial - 9) * MINUTE,
})

let asked: string[] = []
const replies: Record<string, unknown> = {
  '/api/Bet/IssueInfo/60': {
    OldIssues: [issue(9), issue(8, '1,2,3,4,5')],
    CurrentIssue: issue(10),
    RecentIssues: [issue(11), issue(12), issue(13), issue(14)],
    DateTimeNow: now,
  },
  '/api/DrawHistory/OnlineGames': [
    { Id: 60, LotteryCategoryID: LottoCategory.ShiShiCai },
    { Id: 9, LotteryCategoryID: LottoCategory.QiXingCai },
  ],
}

beforeEach(() => {
  vi.useFakeTimers({ now })
  asked = []
  vi.stubGlobal('fetch', async (path: string) => {
    asked.push(path)
    return new Response(JSON.stringify(replies[path]), { headers: { 'content-type': 'application/json' } })
  })
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('follows the issues of the game from draw to draw and asks for more when they run short', async () => {
  const page = mountComposable(() => {
    useStoreModule('drawHistory', drawHistoryModule())
    return useDrawIssues(() => 60)
  })
  await vi.advanceTimersByTimeAsync(10)
  expect(page.CurrentIssue?.serialNumber).toBe('10')
  // 10 ms of the 30 seconds left have passed.
  expect(store.getters.DRAW_HISTORY_COUNTDOWN_LENGTH).toBeGreaterThan(29_000)
  // Issue 9 leads although it has no numbers yet; the sum 15 comes from issue 8 alone.
  expect([page.lastSerialNumber, page.WinNumSum]).toEqual(['9', [15]])
  expect(page.LotteryGames.map(({ Id }) => Id)).toEqual([60])

  // Forgets the first requests, so that the next check proves that the two draws caused none.
  asked = []
  const draw = vi.mocked(usePageHub).mock.lastCall?.[0].on?.ReceiveWinningNumber
  draw?.({ LotteryID: 60, ...issue(9, '5,5,5,5,5') })
  await nextTick()
  expect(page.LastWinningNumber).toEqual(['5', '5', '5', '5', '5'])
  // the issue closes although it was drawn early
  draw?.({ LotteryID: 60, ...issue(10, '6,6,6,6,6') })
  await nextTick()
  expect(page.lastSerialNumber).toBe('10')
  expect(asked).toEqual([])

  // The clock now stands within issue 13, which leaves only 14 to come.
  vi.advanceTimersByTime(3 * MINUTE)
  draw?.({ LotteryID: 60, ...issue(12, '7,7,7,7,7') })
  await vi.advanceTimersByTimeAsync(10)
  // once for the issues, and once for the time, which the early draw has put in doubt
  expect(asked).toEqual(['/api/Bet/IssueInfo/60', '/api/Bet/IssueInfo/60'])
})
