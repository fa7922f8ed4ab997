import dayjs, { type ConfigType } from 'dayjs'
import { computed, reactive, ref, shallowRef } from 'vue'
import { getJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'

const { dateType } = DateHelper

export interface DateRangeOptions {
  /** Whether the range has hours. It then runs from the start of one business day to the start of another. */
  withHour?: boolean
  /** The quick ranges that are recognised in days picked by hand; all by default. */
  types?: readonly number[]
}

/** The date range of a search, as the texts that the server expects, and its quick ranges. */
export function useDateRange({ withHour = false, types = Object.values(dateType) }: DateRangeOptions = {}) {
  const format = withHour ? DateHelper.formatDateTimeNoSeconds : DateHelper.formatDateTimeWithoutHour
  const bounds = reactive({ start: '', end: '' })
  /** The selected quick range. */
  const active = ref<number>(dateType.today)
  /** The earliest time that the server searches. Until it is loaded only today can be picked. */
  const allowSearchTime = shallowRef(dayjs())

  function boundsOf(type: number) {
    const range = DateHelper.getDateTimeStr(type, withHour)
    return range && { start: format(range.startTime), end: format(range.endTime) }
  }

  function isShown(type: number) {
    const { start, end } = boundsOf(type) ?? {}
    return start === bounds.start && end === bounds.end
  }

  function pick(type: number) {
    active.value = type
    Object.assign(bounds, boundsOf(type))
  }

  /** Applies the selected quick range again. The day may have changed since, or the hour at which days begin. */
  async function renew() {
    pick(active.value)
    await DateHelper.loadFinancialDayDelimitation()
    pick(active.value)
    return true
  }

  /** Moves the other end along when a picked one lies beyond it, as nothing would be found between them. */
  const byHand = (edge: 'start' | 'end', other: 'start' | 'end', days: number) =>
    computed({
      get: () => bounds[edge],
      set(text) {
        bounds[edge] = text
        const isEmpty = withHour ? bounds.start >= bounds.end : bounds.start > bounds.end
        if (isEmpty) bounds[other] = format(dayjs(text).add(withHour ? days : 0, 'day'))
        active.value = types.find(isShown) ?? dateType.other
      },
    })

  /** Whether a day is too long ago to be picked. */
  function notBeforeDate(date: ConfigType) {
    return dayjs(date).isBefore(allowSearchTime.value.subtract(1, 'day'))
  }

  async function getAllowSearchTime(path = '/api/Report/AllowSearchTime') {
    try {
      const time = dayjs(await getJSON<string>(path))
      if (time.isValid()) allowSearchTime.value = time
    } catch (error) {
      console.error(error)
    }
  }

  renew()

  return {
    withHour,
    start: byHand('start', 'end', 1),
    end: byHand('end', 'start', -1),
    active,
    pick,
    renew,
    notBeforeDate,
    getAllowSearchTime,
  }
}

export type DateRange = ReturnType<typeof useDateRange>
