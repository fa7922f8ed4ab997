/*
 * Turns pushes from the hub into changes of the chat state. A single table pairs each push with a
 * mutation name and a function, and `mutations` builds its hub part from that table. Entries about
 * one existing room are wrapped so that the room is looked up by `RoomId` first. The types at the
 * end are derived from the same table, so payloads and mutation signatures follow its entries.
 */
import { ChatConstants } from './constants'
import { ChatTransformer, type HubRoom, type HubRoomMember } from './payloads'
import { type ChatState, memberOf, type Room, setMessages } from './records'

const { roomType } = ChatConstants
const { transformRoom, transformRoomMember } = ChatTransformer

interface OfMembers {
  Members: HubRoomMember[]
}

/**
 * The `const` type parameter keeps the name as a literal type. As a plain string it could not
 * serve as a key in `HubMutations`.
 */
const inChat = <const Mutation extends string, Push>(
  mutation: Mutation,
  change: (state: ChatState, push: Push) => void,
) => ({ mutation, change })

/** Ignores pushes about rooms that the player isn't in. */
const inRoom = <const Mutation extends string, Push>(
  mutation: Mutation,
  change: (room: Room, push: Push, state: ChatState) => void,
) =>
  inChat(mutation, (state, push: { RoomId: string } & Push) => {
    const room = state.rooms.get(push.RoomId)
    if (room) change(room, push, state)
  })

/**
 * The hub's pushes that only change the chat's state, by method. Each entry names its mutation and makes the change, so
 * a new push needs nothing but an entry here.
 */
export const hubChanges = {
  AddRoom: inChat('CHAT_ADD_ROOM', ({ rooms }, added: HubRoom[]) => {
    // A room that is already there keeps its object, and with it the loaded messages and the state
    // of its window.
    for (const room of added) if (!rooms.has(room.RoomId)) rooms.set(room.RoomId, transformRoom(room))
  }),
  RemoveRoom: inChat('CHAT_REMOVE_ROOM', ({ rooms }, { RoomId }: { RoomId: string }) => {
    rooms.delete(RoomId)
  }),
  ChangeRoomName: inRoom('CHAT_CHANGE_ROOM_NAME', (room, { Name }: { Name?: string | null }) => {
    room.name = Name ?? ''
  }),
  ChangeRoomAnnouncement: inRoom(
    'CHAT_CHANGE_ROOM_ANNOUNCEMENT',
    (room, { Announcement }: { Announcement: string }) => {
      room.announcement = Announcement
    },
  ),
  RemoveMessage: inRoom('CHAT_REMOVE_ROOM_MESSAGE', (room, { MessageId }: { MessageId: string }) => {
    // Without a loaded list there is nothing to remove, and the room stays without one.
    const others = room.messages?.filter(({ messageId }) => messageId !== MessageId)
    if (others) setMessages(room, others)
  }),

  ChangeOnlineState: inRoom(
    'CHAT_SET_ROOM_ONLINE_STATE',
    ({ type, members: [other] }, { IsOnline }: { IsOnline: boolean }) => {
      // The push doesn't say which member it means, so it only counts in these two types of room,
      // for their first member.
      if (other && (type === roomType.ANCESTOR || type === roomType.DESCENDANT)) other.isOnline = IsOnline
    },
  ),
  AddRoomMember: inRoom('CHAT_ADD_ROOM_MEMBER', (room, { Members }: OfMembers) => {
    for (const member of Members.map(transformRoomMember)) {
      const known = memberOf(room, member.userId)
      // The known online state is put back last, since the new record would otherwise overwrite
      // it.
      if (known) Object.assign(known, member, { isOnline: known.isOnline })
      else room.members.push(member)
    }
  }),
  RemoveRoomMember: inRoom(
    'CHAT_REMOVE_ROOM_MEMBER',
    (room, { Members }: { Members: Pick<HubRoomMember, 'HashUserId'>[] }) => {
      const gone = Members.map(({ HashUserId }) => HashUserId)
      room.members = room.members.filter(({ userId }) => !gone.includes(userId))
    },
  ),
  SetRoomMemberRole: inRoom('CHAT_SET_GROUP_ROOM_MEMBER_ROLE', (room, { Members }: OfMembers) => {
    for (const { HashUserId, Role } of Members) {
      const known = memberOf(room, HashUserId)
      if (known) known.role = Role
    }
  }),
  UpdateRoomReadOnly: inRoom(
    'CHAT_UPDATE_GROUP_ROOM_READONLY',
    (room, { IsReadOnly }: { IsReadOnly: boolean }, { userId }) => {
      room.groupReadOnly = IsReadOnly
      const player = memberOf(room, userId)
      // `room.isReadOnly` is about the player: either the whole group is read-only or the player
      // is. Unlocking the group gives false || true for a muted player, who therefore stays muted.
      if (player) room.isReadOnly = IsReadOnly || player.isReadOnly
    },
  ),
  UpdateRoomMemberReadOnly: inRoom(
    'CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY',
    (room, { GroupReadOnly, Members }: OfMembers & { GroupReadOnly: boolean }, { userId }) => {
      for (const { HashUserId, IsReadOnly } of Members) {
        const known = memberOf(room, HashUserId)
        if (!known) continue
        known.isReadOnly = IsReadOnly
        // The flag of each known member is stored, but only the player's own affects the room. In
        // a read-only group, lifting the player's mute gives true || false, so the room stays
        // read-only.
        if (HashUserId === userId) room.isReadOnly = GroupReadOnly || IsReadOnly
      }
    },
  ),
}

type HubChanges = typeof hubChanges
type Push<Method extends keyof HubChanges> = Parameters<HubChanges[Method]['change']>[1]

/** The payloads of the pushes, by method. */
export type PushedChanges = { [Method in keyof HubChanges]: Push<Method> }

/** The mutations of the pushes. */
export type HubMutations = {
  /**
   * Renames each key from the push to its mutation, so `AddRoom` becomes `CHAT_ADD_ROOM` with the
   * same payload.
   */
  [Method in keyof HubChanges as HubChanges[Method]['mutation']]: (push: Push<Method>) => void
}
