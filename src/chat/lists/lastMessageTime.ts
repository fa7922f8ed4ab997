import { DateHelper } from '@/core/values/dates'
import type { Room } from '../core/records'

/** When something was last said: the time of a message of today, else the day. */
export function lastMessageTime({ lastMessage }: Pick<Room, 'lastMessage'>) {
  if (!lastMessage) return ''
  const { timestamp } = lastMessage
  const isToday = timestamp.getTime() > new Date().setHours(0, 0, 0, 0)
  return isToday ? DateHelper.formatTime(timestamp) : DateHelper.formatDateTimeWithoutHour(timestamp)
}
