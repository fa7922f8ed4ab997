import dayjs, { type ConfigType, type Dayjs } from 'dayjs'
import 'dayjs/locale/zh-cn'
import { AppStorage } from '../device/storage'
import { getJSON, sharedRequest } from '../server/request'

const { session, keys } = AppStorage

// the whole client counts weeks from Monday
dayjs.locale('zh-cn')

const FALLBACK_HOUR = 7

/** The quick ranges; `other` stands for one that the player typed. */
const dateType = {
  today: 1,
  yesterday: 2,
  week: 3,
  month: 4,
  last_week: 5,
  helf_month: 6,
  last_month: 7,
  last_7days: 8,
  first_today: 9,
  last_15days: 10,
  last_3month: 11,
  other: -1,
} as const

function storedHour() {
  return Number.parseInt(String(session.get(keys.FINANCIAL_DAY_DELIMITATION)), 10)
}

const isHourKnown = () => !Number.isNaN(storedHour())

const askHour = sharedRequest(async () => {
  try {
    const hour = await getJSON<number>('/api/Report/GetFinancialDelimitation', {}, { ownFailure: true })
    session.set(keys.FINANCIAL_DAY_DELIMITATION, hour)
  } catch (error) {
    console.error(error)
  }
})

/**
 * Loads the hour at which the platform's business day begins, unless it is known. Await this before using the dates
 * below for anything but display, because they assume 7 until then.
 */
async function loadFinancialDayDelimitation() {
  // twice, as the first failure may be that of a request that began earlier
  for (let tries = 0; tries < 2 && !isHourKnown(); tries++) await askHour()
}

function getFinancialDayDelimitation() {
  const hour = storedHour()
  return Number.isNaN(hour) ? FALLBACK_HOUR : hour
}

function getFinancialTimeStr() {
  return `${String(getFinancialDayDelimitation()).padStart(2, '0')}:00`
}

/** The start of the current business day. */
function getFinancialDay() {
  const hour = getFinancialDayDelimitation()
  const now = dayjs()
  const today = now.startOf('day').hour(hour)
  return now.hour() < hour ? today.subtract(1, 'day') : today
}

/** The first and last day of a quick range, counted from `day`. */
function daysOf(type: number, day: Dayjs): [Dayjs, Dayjs] | undefined {
  const week = (of: Dayjs): [Dayjs, Dayjs] => [of.startOf('week'), of.endOf('week')]
  const month = (of: Dayjs): [Dayjs, Dayjs] => [of.startOf('month'), of.endOf('month')]
  switch (type) {
    case dateType.today:
      return [day, day]
    case dateType.yesterday:
      return [day.subtract(1, 'day'), day.subtract(1, 'day')]
    case dateType.week:
      return week(day)
    case dateType.last_week:
      return week(day.subtract(7, 'day'))
    case dateType.month:
      return month(day)
    case dateType.helf_month:
      return day.date() > 15 ? [day.date(16), day.endOf('month')] : [day.startOf('month'), day.date(15)]
    case dateType.last_month:
      return month(day.subtract(1, 'month'))
    case dateType.last_7days:
      return [day.subtract(6, 'day'), day]
    case dateType.last_15days:
      return [day.subtract(14, 'day'), day]
    case dateType.last_3month:
      return [day.subtract(3, 'month'), day]
    case dateType.first_today:
      return [day.startOf('month'), day]
  }
}

/**
 * The bounds of a quick range. With hours it ends where the business day after its last one starts; without them it
 * consists of its first and last day, which the server reads as whole days.
 */
function getDateTimeStr(type: number, withHour?: boolean) {
  const days = daysOf(type, getFinancialDay())
  if (!days) return undefined
  const [first, last] = days.map((day) => day.startOf('day')) as [Dayjs, Dayjs]
  if (withHour === false) return { startTime: first, endTime: last }
  const hour = getFinancialDayDelimitation()
  return { startTime: first.hour(hour), endTime: last.add(1, 'day').hour(hour) }
}

/** Servers omit a time that isn't set, or send a day in the year 1. */
const isSet = (value: ConfigType) => value != null && value !== '' && !String(value).startsWith('0001-')

/** Returns an empty text for a time that isn't set or can't be read. */
const format = (pattern: string) => (value: ConfigType) => {
  const time = dayjs(value)
  return isSet(value) && time.isValid() ? time.format(pattern) : ''
}

function dateDifferenceDay(from: ConfigType, to: ConfigType) {
  return Math.round(dayjs(to).diff(from, 'day', true)) || 0
}

export const DateHelper = {
  dateType,
  loadFinancialDayDelimitation,
  getFinancialDayDelimitation,
  getFinancialTimeStr,
  getFinancialDay,
  getDateTimeStr,
  formatDateTime: format('YYYY/MM/DD HH:mm:ss'),
  formatDateTimeNoSeconds: format('YYYY/MM/DD HH:mm'),
  formatDateTimeWithoutHour: format('YYYY/MM/DD'),
  formatTime: format('HH:mm'),
  dateDifferenceDay,
}
