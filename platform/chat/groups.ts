/*
 * Carries out the changes that players ask for in chat groups and answers each with a code. Except
 * for creating a group, every request goes through one gate that finds the group among the
 * player's rooms, checks his role and then runs the given work. That work either returns a refusal
 * code or edits the group in place and returns nothing. Clients learn of changes through pushes to
 * the members.
 */
import { ChatConstants } from '@/chat/core/constants'
import type { ServerRoomMembers } from '@/chat/core/payloads'
import type { Hub } from '../hub'
import type { Player } from '../players'
import type { Team } from '../team'
import { type ChatRoom, type ChatRooms, type Group, hashOf, roleOf } from './rooms'

const { code, roomMemberRole } = ChatConstants
const { ADMIN, MANAGER } = roomMemberRole

const MOST_GROUPS = 20
const LONGEST_NAME = 30
const LONGEST_ANNOUNCEMENT = 500

/** Lets owners and managers change their groups. All members are notified at once. */
export class ChatGroups {
  constructor(
    private readonly rooms: ChatRooms,
    private readonly team: Team,
    private readonly hub: Hub,
  ) {}

  create(player: Player, name: string) {
    const refusal = this.checkName(player, name)
    if (refusal) return { Code: refusal }
    // The list also holds groups he has merely joined, so only those where he is the first member
    // count. With 19 he can make one more, with 20 he gets COUNT_EXCEED.
    const own = this.rooms.of(player).filter((room) => roleOf(room, player.userName) === ADMIN)
    if (own.length >= MOST_GROUPS) return { Code: code.COUNT_EXCEED }
    const room = this.rooms.addGroup(player.userName, [], name)
    return { Code: code.SUCCESS, Room: this.rooms.view(room, player.userName) }
  }

  rename(player: Player, roomId: string, name: string) {
    return this.change(player, roomId, [ADMIN], (room, group) => {
      const refusal = this.checkName(player, name)
      if (refusal) return refusal
      group.name = name
      this.rooms.push(room, 'ChangeRoomName', { RoomId: room.id, Name: name })
    })
  }

  dissolve(player: Player, roomId: string) {
    return this.change(player, roomId, [ADMIN], (room) => {
      this.rooms.push(room, 'RemoveRoom', { RoomId: room.id })
      this.rooms.remove(room)
    })
  }

  add(player: Player, { RoomId, Members }: ServerRoomMembers) {
    return this.change(player, RoomId, [ADMIN, MANAGER], (room) => {
      // New members must be direct members of the caller's own team, so a manager adds his
      // players, not the owner's. One other name refuses the whole request before anything
      // changes.
      const below = this.team.directMembers(player).map(({ userName }) => userName)
      const added = Members.map(({ LoginId }) => LoginId)
      if (!added.every((userName) => below.includes(userName))) return code.MEMBER_NOT_EXISTED
      // Copied because the push below changes the array in place. The copy tells who was there
      // before: they are not entered again, and they hear of the joined members through
      // AddRoomMember.
      const old = [...room.members]
      room.members.push(...added.filter((userName) => !old.includes(userName)))
      for (const userName of added) this.hub.push('AddRoom', [this.rooms.view(room, userName)], { userName })
      for (const userName of old) {
        const joined = this.rooms.members(room, userName).filter(({ LoginId }) => added.includes(LoginId))
        this.hub.push('AddRoomMember', { RoomId, Members: joined }, { userName })
      }
    })
  }

  /** All members except the owner may leave on their own. */
  removeMembers(player: Player, { RoomId, Members }: ServerRoomMembers) {
    const removed = Members.map(({ LoginId }) => LoginId)
    const leaves = removed.every((userName) => userName === player.userName)
    return this.change(player, RoomId, leaves ? undefined : [ADMIN], (room) => {
      // The first place in members marks the owner, so removing him would hand the group to the
      // next member.
      if (removed.includes(room.members[0] ?? '')) return code.FORBID
      const gone = removed.map((userName) => ({ HashUserId: hashOf(userName) }))
      // Sent while the removed players are still in room.members, since push reads that list;
      // filtering first would keep this message from them.
      this.rooms.push(room, 'RemoveRoomMember', { RoomId, Members: gone })
      for (const userName of removed) this.hub.push('RemoveRoom', { RoomId }, { userName })
      room.members = room.members.filter((userName) => !removed.includes(userName))
    })
  }

  mute(player: Player, roomId: string, isReadOnly: boolean) {
    return this.change(player, roomId, [ADMIN, MANAGER], (room, group) => {
      group.isReadOnly = isReadOnly
      this.rooms.push(room, 'UpdateRoomReadOnly', { RoomId: roomId, IsReadOnly: isReadOnly })
    })
  }

  muteMembers(player: Player, request: ServerRoomMembers) {
    return this.changeMembers(player, request, 'UpdateRoomMemberReadOnly', (group, member) => {
      if (member.IsReadOnly) group.muted.add(member.LoginId)
      else group.muted.delete(member.LoginId)
    })
  }

  setRoles(player: Player, request: ServerRoomMembers) {
    return this.changeMembers(player, request, 'SetRoomMemberRole', (group, member) => {
      // Any role other than MANAGER takes the manager role away. The owner stays ADMIN either way,
      // as roleOf looks at the first place before the managers.
      if (member.Role === MANAGER) group.managers.add(member.LoginId)
      else group.managers.delete(member.LoginId)
    })
  }

  announce(player: Player, roomId: string, announcement: string) {
    return this.change(player, roomId, [ADMIN, MANAGER], (room, group) => {
      // Tested after the role, so a plain member gets FORBID whatever the length. 500 characters
      // pass, 501 don't.
      if (announcement.length > LONGEST_ANNOUNCEMENT) return code.TEXT_LENGTH_INCORRECT
      group.announcement = announcement
      this.rooms.push(room, 'ChangeRoomAnnouncement', { RoomId: roomId, Announcement: announcement })
    })
  }

  /**
   * Looks only at rooms the player is in, so groups of other people may share a name. A match that
   * is a private room doesn't block it.
   */
  private checkName(player: Player, name: string) {
    if (!name || name.length > LONGEST_NAME) return code.TEXT_LENGTH_INCORRECT
    return this.rooms.named(player, name)?.group ? code.ALREADY_EXISTED : undefined
  }

  /** Changes a group if the player has one of the roles. Any role will do if none are given. */
  private change(
    player: Player,
    roomId: string,
    roles: number[] | undefined,
    work: (room: ChatRoom, group: Group) => number | undefined,
  ) {
    // A group he is not in gives NOT_FOUND, and so does a private room, which has no group.
    const room = this.rooms.find(player, roomId)
    if (!room?.group) return { Code: code.NOT_FOUND }
    if (roles && !roles.includes(roleOf(room, player.userName))) return { Code: code.FORBID }
    return { Code: work(room, room.group) ?? code.SUCCESS }
  }

  private changeMembers(
    player: Player,
    { RoomId, Members }: ServerRoomMembers,
    push: string,
    work: (group: Group, member: ServerRoomMembers['Members'][number]) => void,
  ) {
    return this.change(player, RoomId, [ADMIN], (room, group) => {
      for (const member of Members) work(group, member)
      const changed = Members.map(({ LoginId }) => LoginId)
      // Built after the work has run, so the pushed members carry their new roles and mutes. Names
      // that are not in the room drop out here.
      this.rooms.push(room, push, {
        RoomId,
        GroupReadOnly: group.isReadOnly,
        Members: this.rooms.members(room, '').filter(({ LoginId }) => changed.includes(LoginId)),
      })
    })
  }
}
