/*
 * Mounts a `DrawCard` on fake time and lets three issues of 30 seconds run out, with the card's
 * own `onIssueEnd` moving `info` to the next one.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { LottoCategory } from '@/core/constants'
import { askTime } from '@/core/timing/serverClock'
import { mount } from '@/testing/mount'
import { LotteryGameInfo } from '../games/lotteryGameInfo'
import DrawCard from './DrawCard.vue'

beforeEach(() => {
  vi.useFakeTimers()
  return () => void vi.useRealTimers()
})

test('the countdown starts again for an issue as long as the one before', async () => {
  const now = Date.now()
  await askTime(async () => now, Number)
  // Issue 0 runs from 0 to 30 seconds, 1 up to 60 and 2 up to 90, without a gap between them.
  const issue = (serial: number) => ({
    SerialNumber: String(serial),
    StartTimeStamp: now + serial * 30_000,
    CloseTimeStamp: now + (serial + 1) * 30_000,
  })
  const info = reactive(
    new LotteryGameInfo({ DateTimeNow: now, CurrentIssue: issue(0), RecentIssues: [issue(1), issue(2)] }),
  )
  info.handleIssueChange()

  const card = {
    id: 60,
    name: '30秒彩',
    categoryId: LottoCategory.FenFenCai,
    itemClass: '',
    info,
    isOffline: false,
    onIssueEnd: () => info.handleIssueChange(),
  }
  const { element, unmount } = mount(DrawCard, card, (app) => app.component('RouterLink', () => null))

  // Read at 0, 30 and 60 seconds, each time just after an issue began. The value to count from is
  // the same each time, so a restart cannot rely on it changing.
  for (const left of ['00:00:30', '00:00:30', '00:00:30']) {
    expect(element.querySelector('.k-count')?.textContent).toBe(left)
    await vi.advanceTimersByTimeAsync(30_000)
  }
  // At 90 seconds no issue is left, so the count gives way to the text that betting is paused.
  expect(element.querySelector('.k-count')).toBeNull()
  expect(element.textContent).toContain('暂停下注')
  unmount()
})
