import dayjs, { type ConfigType } from 'dayjs'
import { computed, reactive, ref, shallowRef } from 'vue'
import { getJSON } from '@/core/server/request'
import { DateHelper } from '@/core/values/dates'

const { dateType } = DateHelper

export interface DateRangeOptions {
  /** The range carries hours: it then runs from one business day's start to another's. */
  withHour?: boolean
  /** The quick ranges under which days that were picked by hand may be found; all unless given. */
  types?: readonly number[]
}

/** The days that a record page searches, as the texts that the server reads, with their quick ranges. */
export function useDateRange({ withHour = false, types = Object.values(dateType) }: DateRangeOptions = {}) {
  const format = withHour ? DateHelper.formatDateTimeNoSeconds : DateHelper.formatDateTimeWithoutHour
  const bounds = reactive({ start: '', end: '' })
  /** The quick range that is marked. */
  const active = ref<number>(dateType.today)
  /** How far back the server searches; until it has said so, only today can be picked. */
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

  /**
   * Brings the marked quick range up to date, since the page may have stood open overnight. Gives a promise when the
   * platform has yet to say at which hour its days begin.
   */
  function renew() {
    pick(active.value)
    if (DateHelper.knowsFinancialDay()) return undefined
    return DateHelper.loadFinancialDayDelimitation().then(() => {
      pick(active.value)
      return true
    })
  }

  const byHand = (edge: keyof typeof bounds) =>
    computed({
      get: () => bounds[edge],
      set(text) {
        bounds[edge] = text
        active.value = types.find(isShown) ?? dateType.other
      },
    })

  /** Whether a day lies too far back to be picked. */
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
    start: byHand('start'),
    end: byHand('end'),
    active,
    pick,
    renew,
    notBeforeDate,
    getAllowSearchTime,
  }
}

export type DateRange = ReturnType<typeof useDateRange>
