import { RoomMemberBuilder } from '../core/RoomMemberBuilder'
import type { Room } from '../core/records'

/** Wraps members of a group in the form that the member actions expect. */
export function membersOf({ id }: Room, loginIds: readonly string[]) {
  const builder = new RoomMemberBuilder()
  builder.addRoom(id)
  for (const loginId of loginIds) builder.addMemberToRoom(id, loginId)
  return builder
}
