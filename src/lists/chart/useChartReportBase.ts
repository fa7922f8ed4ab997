import dayjs, { type ConfigType } from 'dayjs'
import { computed, reactive } from 'vue'
import { type DateRangeOptions, useDateRange } from '../search/useDateRange'

/** The colours of the series of a chart. */
export const colors = [
  '#19d4ae',
  '#5ab1ef',
  '#fa6e86',
  '#ffb980',
  '#0067a6',
  '#c4b4e4',
  '#d87a80',
  '#9cbbff',
  '#d9d0c7',
  '#87a997',
  '#d49ea2',
  '#5b4947',
  '#7ba3a8',
] as const

/** The date range of a page with daily figures. */
export function useChartReportBase(options: Pick<DateRangeOptions, 'types'> = {}) {
  const range = useDateRange(options)
  const ajaxData = reactive({
    startTime: computed(() => `${range.start.value} 00:00`),
    endTime: computed(() => `${range.end.value} 00:00`),
  })
  return { ...range, ajaxData }
}

/** Finds the item of a day. */
export function getItem<Item extends { RecordTime: string }>(
  day: ConfigType,
  items?: readonly Item[] | null,
) {
  return items?.find(({ RecordTime }) => dayjs(RecordTime).isSame(day, 'day'))
}

/** Returns 0 for a day without an item. */
export function getValue<Item>(item: Item | undefined, field: keyof Item) {
  return item?.[field] ?? 0
}
