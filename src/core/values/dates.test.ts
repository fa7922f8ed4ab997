/*
 * Sets the phone's time and checks which business day and which ranges follow from it. The hour at
 * which a day begins lives in the session storage, which is emptied before each test, so 7 applies
 * unless a test stores or loads another. Dates are compared as formatted text.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { AppStorage } from '../device/storage'
import { DateHelper } from './dates'

const { dateType, formatDateTimeNoSeconds, getDateTimeStr, getFinancialDay } = DateHelper
const { session, keys } = AppStorage

beforeEach(() => {
  vi.useFakeTimers()
  sessionStorage.clear()
  return () => {
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

/**
 * Stays undefined for a type without bounds, so that a test can tell this from a wrong range.
 */
function range(type: number, withHour?: boolean) {
  const bounds = getDateTimeStr(type, withHour)
  return bounds && [bounds.startTime, bounds.endTime].map(formatDateTimeNoSeconds)
}

// The hour itself already belongs to the new day, and going back a day may cross into another
// month.
test.each([
  ['2024/03/10 06:59', '2024/03/09 07:00'],
  ['2024/03/10 07:00', '2024/03/10 07:00'],
  ['2024/03/01 00:00', '2024/02/29 07:00'],
])('at %s the business day is that of %s', (now, began) => {
  vi.setSystemTime(new Date(now))
  expect(formatDateTimeNoSeconds(getFinancialDay())).toBe(began)
})

// Each row gives the first day, the day after the last, and the last day. Three months before
// 05/31 is 02/29, since February has no 31st.
test.each([
  ['today before the hour', '2024/03/10 06:30', dateType.today, '03/09', '03/10', '03/09'],
  ['yesterday', '2024/03/01 12:00', dateType.yesterday, '02/29', '03/01', '02/29'],
  ['the week of a Sunday', '2024/03/10 12:00', dateType.week, '03/04', '03/11', '03/10'],
  ['the week before a Sunday', '2024/03/10 12:00', dateType.last_week, '02/26', '03/04', '03/03'],
  ['the week of a Monday before the hour', '2024/03/11 06:00', dateType.week, '03/04', '03/11', '03/10'],
  ['the month', '2024/02/29 12:00', dateType.month, '02/01', '03/01', '02/29'],
  ['the first half of a month', '2024/03/15 12:00', dateType.helf_month, '03/01', '03/16', '03/15'],
  ['the second half of a month', '2024/03/16 12:00', dateType.helf_month, '03/16', '04/01', '03/31'],
  ['the month before a longer one', '2024/03/31 12:00', dateType.last_month, '02/01', '03/01', '02/29'],
  ['seven days', '2024/03/03 12:00', dateType.last_7days, '02/26', '03/04', '03/03'],
  ['fifteen days', '2024/03/03 12:00', dateType.last_15days, '02/18', '03/04', '03/03'],
  ['three months back to a shorter one', '2024/05/31 12:00', dateType.last_3month, '02/29', '06/01', '05/31'],
  ['the month so far', '2024/03/31 12:00', dateType.first_today, '03/01', '04/01', '03/31'],
])('%s', (_, now, type, start, next, last) => {
  vi.setSystemTime(new Date(now))
  expect(range(type)).toEqual([`2024/${start} 07:00`, `2024/${next} 07:00`])
  // Without hours the end is the last day itself, not the day after it.
  expect(range(type, false)).toEqual([`2024/${start} 00:00`, `2024/${last} 00:00`])
})

test('a typed range has no bounds', () => {
  expect(range(dateType.other)).toBeUndefined()
})

test('the hour is 7 until the server has answered', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const fetch = vi.fn(async () => new Response('', { status: 500 }))
  vi.stubGlobal('fetch', fetch)
  // Both tries of this call get status 500, so nothing is stored.
  await DateHelper.loadFinancialDayDelimitation()
  expect(DateHelper.getFinancialTimeStr()).toBe('07:00')

  // whoever joins a request that then fails still gets the hour
  fetch.mockImplementationOnce(async () => new Response('', { status: 500 }))
  // Answers the second try, after the first has used up the failure above. The stored 3 is padded
  // to 03:00.
  fetch.mockImplementation(async () => new Response('3'))
  await DateHelper.loadFinancialDayDelimitation()
  expect(DateHelper.getFinancialTimeStr()).toBe('03:00')
  fetch.mockClear()
  // The hour is known by now, so the loop of tries isn't entered.
  await DateHelper.loadFinancialDayDelimitation()
  expect(fetch).not.toBeCalled()
})

// A stored 0 is a valid hour and must not be taken for a missing one, which would give 7.
test('a business day can begin at midnight', () => {
  session.set(keys.FINANCIAL_DAY_DELIMITATION, 0)
  vi.setSystemTime(new Date('2024/03/10 00:00'))
  expect(range(dateType.today)).toEqual(['2024/03/10 00:00', '2024/03/11 00:00'])
})

// Undefined needs its own check, as dayjs would read it as the current time.
test.each([undefined, null, '', 'rubbish', '0001-01-01T00:00:00'])(
  'the time %s is shown as an empty text',
  (time) => {
    expect(DateHelper.formatDateTime(time)).toBe('')
  },
)

// Counts from the first date to the second, so the reverse order gives a negative number.
test('whole days between two dates', () => {
  expect(DateHelper.dateDifferenceDay('2024/03/01', '2024/03/08')).toBe(7)
  expect(DateHelper.dateDifferenceDay('2024/03/08', '2024/03/01')).toBe(-7)
})
