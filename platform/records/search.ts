import { DAY, HOUR } from '../clock'

/** The fields that all searches for records have in common. */
export interface Search {
  Start: number
  Length: number
  WithHour?: boolean
  StartTime: string
  EndTime: string
  LoginId?: string
  State?: number | null
}

/** A date, or a date and time, as the client writes it. */
function timeOf(text: string) {
  const [date = '', hour = '00:00'] = text.split(' ')
  return Date.parse(`${date.replace(/\//g, '-')}T${hour}:00+08:00`)
}

type Range = Pick<Search, 'StartTime' | 'EndTime' | 'WithHour'>

/**
 * Returns a function that tests whether a moment is in the range. Without hours the range includes the whole last
 * day.
 */
export function within({ StartTime, EndTime, WithHour }: Range) {
  const start = timeOf(StartTime)
  const end = timeOf(EndTime) + (WithHour ? 0 : DAY)
  return (time: number) => time >= start && time < end
}

/** The same for reports, whose days are business days. */
export function withinDays({ StartTime, EndTime }: Range) {
  const isWithin = within({ StartTime, EndTime })
  return (time: number) => isWithin(time - 7 * HOUR)
}

/** One page of the results, newest first. Rows of the same moment are listed in reverse order. */
export function page<Row extends { time: number }>(
  found: readonly Row[],
  search: Search,
  show: (row: Row) => object,
) {
  const isWithin = within(search)
  const rows = found
    .filter(({ time }) => isWithin(time))
    .reverse()
    .sort((a, b) => b.time - a.time)
  return {
    data: rows.slice(search.Start, search.Start + search.Length).map(show),
    recordsTotal: rows.length,
  }
}
