/*
 * Checks that a chart asks for whole days and finds a record by its day, whatever its time.
 */
import { expect, test, vi } from 'vitest'
import { DateHelper } from '@/core/values/dates'
import { getItem, getValue, useChartReportBase } from './useChartReportBase'

vi.mock('@/core/server/request', { spy: true })

test('charts ask for whole days and find the figures of each', () => {
  vi.useFakeTimers({ now: new Date('2024/03/10 12:00') })
  const { ajaxData, pick } = useChartReportBase()
  pick(DateHelper.dateType.last_7days)
  // Today is one of the seven days, so the range starts on the 4th, not the 3rd.
  expect(ajaxData).toEqual({ startTime: '2024/03/04 00:00', endTime: '2024/03/10 00:00' })

  const items = [{ RecordTime: '2024-03-09T23:59:00', Bet: 5 }]
  expect(getValue(getItem('2024/03/09', items), 'Bet')).toBe(5)
  expect(getValue(getItem('2024/03/10', items), 'Bet')).toBe(0)
  expect(getItem('2024/03/09', null)).toBeUndefined()
  vi.useRealTimers()
})
