import { sorted } from '@/core/values/lists'
import type { Room } from '../core/records'

/** Sorts rooms by name. */
export const slotRoom = (rooms: readonly Room[]) =>
  sorted(rooms, (a, b) => (a.name < b.name ? -1 : Number(a.name > b.name)))

/** Sorts rooms by their last message, the newest first. Rooms without messages come last. */
export const slotRoomBylastMsgTime = (rooms: readonly Room[]) =>
  sorted(rooms, (a, b) => lastTime(b) - lastTime(a))

const lastTime = ({ lastMessage }: Room) => lastMessage?.timestamp.getTime() ?? 0

/** Finds the rooms whose name contains the text, ignoring case. */
export function searchRooms(rooms: readonly Room[], text: string) {
  return rooms.filter(({ name }) => name.toLowerCase().includes(text.toLowerCase()))
}
