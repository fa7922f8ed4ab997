/*
 * Checks the quick ranges, the days set by hand and the earliest day of useDateRange. The clock is
 * fixed, as all expected dates follow from it, and getJSON is replaced only where the server's
 * earliest day matters.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { getJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'
import { useDateRange } from './useDateRange'

vi.mock('@/core/server/request', { spy: true })
const { today, yesterday, week, month, last_7days, first_today, other } = DateHelper.dateType

beforeEach(() => {
  vi.useFakeTimers({ now: new Date('2024/03/10 12:00') })
  // Vitest runs a function returned from beforeEach after the test.
  return () => void vi.useRealTimers()
})

test('a quick range is written as the days or the hours that it covers', () => {
  const days = useDateRange()
  expect([days.start.value, days.end.value, days.active.value]).toEqual(['2024/03/10', '2024/03/10', today])
  days.pick(last_7days)
  expect([days.start.value, days.end.value]).toEqual(['2024/03/04', '2024/03/10'])

  const hours = useDateRange({ withHour: true })
  expect([hours.start.value, hours.end.value]).toEqual(['2024/03/10 07:00', '2024/03/11 07:00'])
})

test('the quick range that was tapped is marked, also on a day when two mean the same', () => {
  // a Sunday: the last seven days are the calendar week
  const range = useDateRange()
  range.pick(last_7days)
  expect(range.active.value).toBe(last_7days)

  vi.setSystemTime(new Date('2024/03/01 12:00'))
  // On the first of the month this range is just today. The dates can't tell the two apart, so
  // pick keeps the type itself.
  range.pick(first_today)
  expect(range.active.value).toBe(first_today)
})

test('days set by hand mark the quick range that has them', () => {
  const all = useDateRange()
  all.start.value = '2024/03/04'
  // The 4th to the 10th fits week and last_7days; the first match in types wins. Without week in
  // the list below, last_7days is found.
  expect(all.active.value).toBe(week)
  all.start.value = '2024/03/05'
  expect(all.active.value).toBe(other)

  const few = useDateRange({ types: [today, yesterday, last_7days] })
  few.start.value = '2024/03/04'
  expect(few.active.value).toBe(last_7days)
  // The list limits only what is recognised by hand, so pick still takes a month.
  few.pick(month)
  expect(few.end.value).toBe('2024/03/31')
})

test('a day that lies beyond the other end takes that along', () => {
  const days = useDateRange()
  days.start.value = '2024/03/25'
  expect(days.end.value).toBe('2024/03/25')
  days.end.value = '2024/03/08'
  expect(days.start.value).toBe('2024/03/08')

  // an hour needs another one to end the range
  const hours = useDateRange({ withHour: true })
  hours.start.value = '2024/03/25 07:00'
  expect(hours.end.value).toBe('2024/03/26 07:00')
  hours.end.value = '2024/03/25 12:00'
  expect(hours.start.value).toBe('2024/03/25 07:00')
  hours.end.value = '2024/03/25 07:00'
  expect(hours.start.value).toBe('2024/03/24 07:00')
})

// A day is compared by its midnight with the allowed time less one day. For 07:00 on the 10th that
// is 07:00 on the 9th, so the 9th is closed; for 00:00 it is exactly the 9th, which stays open.
test.each([
  ['2024-03-10T07:00:00', '2024/03/09', true],
  ['2024-03-10T07:00:00', '2024/03/10', false],
  ['2024-03-10T00:00:00', '2024/03/09', false],
  ['2024-03-10T00:00:00', '2024/03/08', true],
])('when the server searches back to %s, %s is closed: %s', async (allowed, day, closed) => {
  vi.mocked(getJSON).mockResolvedValueOnce(allowed)
  const range = useDateRange()
  await range.getAllowSearchTime()
  expect(range.notBeforeDate(new Date(day))).toBe(closed)
})

test('without an answer about the earliest day only today can be picked', async () => {
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  vi.mocked(getJSON).mockRejectedValueOnce(new Error())
  const range = useDateRange()
  await range.getAllowSearchTime()
  // The limit stays at noon today, and a day less is noon on the 9th, after that day's midnight.
  expect(range.notBeforeDate(new Date('2024/03/09'))).toBe(true)
  expect(range.notBeforeDate(new Date('2024/03/10'))).toBe(false)
})
