import { DateHelper } from '@/core/values/dates'
import type { Room } from '../core/records'

/** The time of the last message if it was sent today, otherwise its date. */
export function lastMessageTime({ lastMessage }: Pick<Room, 'lastMessage'>) {
  if (!lastMessage) return ''
  const { timestamp } = lastMessage
  const isToday = timestamp.getTime() > new Date().setHours(0, 0, 0, 0)
  return isToday ? DateHelper.formatTime(timestamp) : DateHelper.formatDateTimeWithoutHour(timestamp)
}
