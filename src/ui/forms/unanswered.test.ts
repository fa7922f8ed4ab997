/*
 * Checks what a later page learns about money whose outcome was unknown. Each `openPage` loads
 * fresh modules over the same `localStorage`, so requests of an earlier page count as left over. A
 * page tells them only while it opens, and the fake clock decides which of them still make a form
 * wait.
 */
import { beforeEach, expect, test, vi } from 'vitest'

beforeEach(() => {
  vi.useFakeTimers()
  localStorage.clear()
  return () => void vi.useRealTimers()
})

/** Starts the app anew; all pages share the storage of the device. */
async function openPage(userName: string) {
  // Otherwise the set of own ids would carry over, and the new page would take the old requests
  // for its own.
  vi.resetModules()
  const { openUserInfo } = await import('@/testing/userInfo')
  const { $dialog } = await import('../dialogs')
  const { markSent, markAnswered, isUnanswered, tellUnanswered } = await import('./unanswered')
  openUserInfo({ userName })
  const told: string[] = []
  let read = () => {}
  const isRead = new Promise<never>((resolve) => {
    read = () => resolve({} as never)
  })
  vi.spyOn($dialog, 'warning').mockImplementation((text) => {
    told.push(text)
    return isRead
  })
  tellUnanswered()
  return {
    told,
    markSent: (form: string, text: string, subject?: string) => markSent({ form, text, subject }),
    markAnswered,
    isUnanswered,
    async read() {
      read()
      // `tellUnanswered` attached its callback earlier, so the text is already removed from the
      // storage when this wait ends.
      await isRead
    },
  }
}

test('only the player who sent the money is told, until he has read it; for a minute the form waits', async () => {
  const sending = await openPage('anna')
  sending.markSent('withdrawal', '结果未知', '提现')
  expect(sending.isUnanswered('withdrawal')).toBe(false)
  const others = await openPage('berta')
  expect([others.told, others.isUnanswered('withdrawal')]).toEqual([[], false])

  expect((await openPage('anna')).told).toEqual(['提现:结果未知'])
  const page = await openPage('anna')
  expect(page.told).toEqual(['提现:结果未知'])
  await page.read()
  const next = await openPage('anna')
  // Reading removed only the text; the entry is less than a minute old and still holds the form
  // back.
  expect([next.told, next.isUnanswered('withdrawal')]).toEqual([[], true])
  expect(next.isUnanswered('deposit')).toBe(false)
  vi.advanceTimersByTime(61_000)
  expect(next.isUnanswered('withdrawal')).toBe(false)
})

test('money is not forgotten over night, nor when another tab gets its answer', async () => {
  const [one, other] = [await openPage('anna'), await openPage('anna')]
  const answered = one.markSent('withdrawal', '结果未知', '提现')
  other.markSent('bet', '投注结果未知', '时时彩')
  // Rereads the storage and removes one id, so the bet that the other tab added later stays.
  answered()
  vi.advanceTimersByTime(9 * 3_600_000)
  const page = await openPage('anna')
  expect([page.told, page.isUnanswered('bet')]).toEqual([['时时彩:投注结果未知'], false])
})

test('a phone whose time is set back takes new payments after a minute', async () => {
  const { markSent } = await openPage('anna')
  markSent('withdrawal', '结果未知')
  vi.setSystemTime(Date.now() - 3_600_000)
  // The entry now lies 3,539,000 ms ahead. `isRecent` takes the absolute difference, which is over
  // 60,000, so the form is free.
  vi.advanceTimersByTime(61_000)
  expect((await openPage('anna')).isUnanswered('withdrawal')).toBe(false)
})

test('a form waits no longer once the server shows what became of its money', async () => {
  const { markSent } = await openPage('anna')
  markSent('deposit', '结果未知')
  const page = await openPage('anna')
  page.markAnswered('deposit')
  expect(page.isUnanswered('deposit')).toBe(false)
  expect((await openPage('anna')).told).toEqual([])
})
