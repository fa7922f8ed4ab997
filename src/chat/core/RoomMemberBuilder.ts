/*
 * Gathers the rooms and members of a group request, then turns them into the form that the server
 * takes. Rooms hold only login IDs, while user ID, role and read-only flag are kept once per
 * member and looked up when the request is built. Rooms must be added before their members, and
 * members before their details, because calls for unknown ones are ignored.
 */
import type { ServerRoomMembers } from './payloads'

interface BuiltMember {
  userId?: string
  isReadOnly?: boolean
  role?: number
}

/** Collects the rooms and members for a group request. */
export class RoomMemberBuilder {
  readonly rooms = new Map<string, { memberLoginIds: string[] }>()
  /**
   * Shared by all rooms, so a role set here goes out with every room that lists the member. Keys
   * are case-sensitive.
   */
  readonly members = new Map<string, BuiltMember>()

  addRoom(roomId: string) {
    // Adding a room again must not empty its list of members.
    if (!this.rooms.has(roomId)) this.rooms.set(roomId, { memberLoginIds: [] })
  }

  addMember(loginId: string) {
    if (!this.members.has(loginId)) this.members.set(loginId, {})
  }

  addMemberToRoom(roomId: string, loginId: string) {
    const room = this.rooms.get(roomId)
    if (!room) return
    this.addMember(loginId)
    // The list is not checked for duplicates: a login ID added twice to a room is sent twice.
    room.memberLoginIds.push(loginId)
  }

  appendMemberUserId(loginId: string, userId: string) {
    this.change(loginId, { userId })
  }

  updateMemberReadOnly(loginId: string, isReadOnly: boolean) {
    this.change(loginId, { isReadOnly })
  }

  setMemberRole(loginId: string, role: number) {
    this.change(loginId, { role })
  }

  getAllMemberLoginIds() {
    return [...this.members.keys()]
  }

  getRoomIds() {
    return [...this.rooms.keys()]
  }

  getRoomMember(roomId: string) {
    const loginIds = this.getRoomMemberLoingIds(roomId) ?? []
    return loginIds.map((loginId) => ({ loginId, userId: this.members.get(loginId)?.userId }))
  }

  getRoomMemberLoingIds(roomId: string) {
    return this.rooms.get(roomId)?.memberLoginIds
  }

  toServerFormat(): ServerRoomMembers[] {
    return Array.from(this.rooms, ([RoomId, { memberLoginIds }]) => ({
      RoomId,
      Members: memberLoginIds.map((LoginId) => {
        // Details that were never set stay undefined.
        const { userId, isReadOnly, role } = this.members.get(LoginId) ?? {}
        return { LoginId, HashUserId: userId, IsReadOnly: isReadOnly, Role: role }
      }),
    }))
  }

  /**
   * Merges the changes into what is known, so setting a role keeps the user ID.
   */
  private change(loginId: string, changes: BuiltMember) {
    const member = this.members.get(loginId)
    if (member) Object.assign(member, changes)
  }
}
