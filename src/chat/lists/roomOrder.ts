import { sorted } from '@/core/values/lists'
import type { Room } from '../core/records'

/** By name. */
export const slotRoom = (rooms: readonly Room[]) =>
  sorted(rooms, (a, b) => (a.name < b.name ? -1 : Number(a.name > b.name)))

/** Those with the newest message first, those without any last. */
export const slotRoomBylastMsgTime = (rooms: readonly Room[]) =>
  sorted(rooms, (a, b) => lastTime(b) - lastTime(a))

const lastTime = ({ lastMessage }: Room) => lastMessage?.timestamp.getTime() ?? 0

/** Those with the text in their names, whatever its case. */
export function searchRooms(rooms: readonly Room[], text: string) {
  return rooms.filter(({ name }) => name.toLowerCase().includes(text.toLowerCase()))
}
