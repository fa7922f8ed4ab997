import { RoomMemberBuilder } from '../core/RoomMemberBuilder'
import type { Room } from '../core/records'

/** Some members of one group, as the actions on members take them. */
export function membersOf({ id }: Room, loginIds: readonly string[]) {
  const builder = new RoomMemberBuilder()
  builder.addRoom(id)
  for (const loginId of loginIds) builder.addMemberToRoom(id, loginId)
  return builder
}
