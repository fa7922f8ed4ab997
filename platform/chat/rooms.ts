import { createHash, randomUUID } from 'node:crypto'
import { ChatConstants } from '@/chat/core/constants'
import type { HubMessage, HubRoom, HubRoomMember } from '@/chat/core/payloads'
import type { Clock } from '../clock'
import type { Audience, Hub } from '../hub'
import type { Player, Players } from '../players'
import type { Team } from '../team'

const { messageType, roomMemberRole, roomType, serverRoomType } = ChatConstants

export interface Group {
  name: string
  announcement: string
  isReadOnly: boolean
  /** By user name; the owner is the first member. */
  managers: Set<string>
  muted: Set<string>
}

export interface ChatRoom {
  id: string
  type: number
  /** User names. In private rooms the agent comes first. Visitors have no name, so their rooms have no members. */
  members: string[]
  messages: HubMessage[]
  group?: Group
  /** How many messages each member has read. */
  read: Map<string, number>
  /** When each member last cleared the messages. */
  cleared: Map<string, number>
}

interface Sender {
  userId: string
  name: string
}

/** The id of a player in the chat. */
export const hashOf = (userName: string) => createHash('sha1').update(userName).digest('hex').slice(0, 12)

const timeOf = ({ Timestamp }: HubMessage) => Date.parse(String(Timestamp))

/** The rooms of the chat and their messages. */
export class ChatRooms {
  private readonly rooms = new Map<string, ChatRoom>()

  constructor(
    private readonly players: Players,
    private readonly team: Team,
    private readonly hub: Hub,
    private readonly clock: Clock,
  ) {}

  /** All rooms of a player: notices, customer service, his agent, his own players and his groups. */
  of(player: Player) {
    const { userName, agent } = player
    const pairs = this.team.directMembers(player).map((member) => [userName, member.userName])
    if (agent) pairs.unshift([agent, userName])
    return [
      this.open(serverRoomType.SYSTEM, [userName]),
      this.open(serverRoomType.CUSTOMER_SERVICE, [userName]),
      ...pairs.map((pair) => this.open(serverRoomType.USER, pair)),
      ...[...this.rooms.values()].filter(({ group, members }) => group && members.includes(userName)),
    ]
  }

  /** Finds a room by id, if the player is in it. */
  find(player: Player, roomId: string) {
    return this.of(player).find(({ id }) => id === roomId)
  }

  addGroup(owner: string, members: string[], name: string) {
    const room = this.add(`${serverRoomType.GROUP}_${randomUUID()}`, serverRoomType.GROUP, [
      owner,
      ...members,
    ])
    const group: Group = {
      name,
      announcement: '',
      isReadOnly: false,
      managers: new Set(),
      muted: new Set(),
    }
    return Object.assign(room, { group })
  }

  remove({ id }: ChatRoom) {
    this.rooms.delete(id)
  }

  /** Finds the player's private room with somebody, or his group, by name. */
  named(player: Player, name: string) {
    return this.of(player).find(
      ({ type, group, members }) =>
        group?.name === name || (type === serverRoomType.USER && members.includes(name)),
    )
  }

  addVisitorRoom(id: string) {
    return this.rooms.get(id) ?? this.add(id, serverRoomType.ANONYMITY, [])
  }

  /** Adds a message to a room and pushes it to the members. */
  say(room: ChatRoom, { userId, name }: Sender, content: string, type: number = messageType.TEXT) {
    const message: HubMessage = {
      RoomId: room.id,
      UserId: userId,
      MessageId: randomUUID(),
      Type: type,
      Content: content,
      Name: name,
      Timestamp: new Date(this.clock.now()).toISOString(),
      HeadImage: '',
      UserLevel: 1,
    }
    room.messages.push(message)
    this.push(room, 'ReceiveMessage', message)
  }

  sayAs({ userName, nickName }: Player, room: ChatRoom, content: string, type?: number) {
    this.say(room, { userId: hashOf(userName), name: nickName || userName }, content, type)
    this.markRead(room, userName)
  }

  push(room: ChatRoom, method: string, payload: unknown) {
    const audiences: Audience[] = room.members.map((userName) => ({ userName }))
    if (!audiences.length) audiences.push({ group: room.id })
    for (const audience of audiences) this.hub.push(method, payload, audience)
  }

  markRead(room: ChatRoom, userName: string) {
    room.read.set(userName, room.messages.length)
  }

  clear(room: ChatRoom, userName: string) {
    const time = this.clock.now()
    room.cleared.set(userName, time)
    const push = { RoomId: room.id, Timestamp: new Date(time).toISOString() }
    this.hub.push('ClearHistoryMessage', push, { userName })
  }

  /** The messages that a member has not cleared. */
  history({ messages, cleared }: ChatRoom, userName: string) {
    return messages.filter((message) => timeOf(message) > (cleared.get(userName) ?? 0))
  }

  unreadCount(room: ChatRoom, userName: string) {
    if (this.hub.hasMembers(readers(room, userName))) return 0
    const { messages, read, cleared } = room
    const unread = messages.slice(read.get(userName)).filter((message) => {
      return message.UserId !== hashOf(userName) && timeOf(message) > (cleared.get(userName) ?? 0)
    })
    return unread.length
  }

  /** The owner and the managers of a group can't be muted. */
  isMuted(room: ChatRoom, userName: string) {
    const { group } = room
    if (!group || roleOf(room, userName) !== roomMemberRole.MEMBER) return false
    return group.isReadOnly || group.muted.has(userName)
  }

  /** The room as one of its members sees it. */
  view(room: ChatRoom, userName: string): HubRoom {
    const { id, group, cleared } = room
    const history = this.history(room, userName)
    const clearTime = cleared.get(userName)
    return {
      RoomId: id,
      Type: this.typeFor(room, userName),
      Name: group?.name ?? '',
      UnreadCount: this.unreadCount(room, userName),
      IsReadOnly: room.type === serverRoomType.SYSTEM || this.isMuted(room, userName),
      GroupReadOnly: group?.isReadOnly ?? false,
      Announcement: group?.announcement ?? '',
      MessageClearTime: clearTime ? new Date(clearTime).toISOString() : null,
      Members: this.members(room, userName),
      LastMessage: history[history.length - 1] ?? null,
    }
  }

  /** All members of a group, or the other player in a private room. */
  members(room: ChatRoom, userName: string): HubRoomMember[] {
    const shown = room.group ? room.members : room.members.filter((member) => member !== userName)
    return shown.flatMap((name) => this.players.find(name) ?? []).map((player) => this.member(player, room))
  }

  /** The stand-in answers for agents who are offline. */
  isPlayed = ({ userName, isAgent }: Player) => isAgent && !this.hub.isOnline(userName)

  private member(player: Player, room: ChatRoom): HubRoomMember {
    const { userName, nickName } = player
    return {
      HashUserId: hashOf(userName),
      LoginId: userName,
      NickName: nickName,
      Role: roleOf(room, userName),
      IsOnline: this.hub.isOnline(userName) || this.isPlayed(player),
      IsChatDenied: false,
      UserLevel: 1,
      HeadImage: '',
      IsReadOnly: room.group?.muted.has(userName) ?? false,
    }
  }

  private typeFor({ type, members }: ChatRoom, userName: string) {
    switch (type) {
      case serverRoomType.SYSTEM:
        return roomType.SYSTEM
      case serverRoomType.USER:
        return members[0] === userName ? roomType.DESCENDANT : roomType.ANCESTOR
      case serverRoomType.GROUP:
        return roomType.DESCENDANT_GROUP
      default:
        return roomType.CUSTOMER_SERVICE
    }
  }

  private open(type: number, members: string[]) {
    const id = `${type}_${members.map(hashOf).join('')}`
    return this.rooms.get(id) ?? this.add(id, type, members)
  }

  private add(id: string, type: number, members: string[]) {
    const room: ChatRoom = { id, type, members, messages: [], read: new Map(), cleared: new Map() }
    this.rooms.set(id, room)
    return room
  }
}

export function roleOf({ group, members }: ChatRoom, userName: string) {
  if (!group) return roomMemberRole.NONE
  if (members[0] === userName) return roomMemberRole.ADMIN
  return group.managers.has(userName) ? roomMemberRole.MANAGER : roomMemberRole.MEMBER
}

/** The hub group of a member's connections that have the room open. */
export const readers = ({ id }: ChatRoom, userName: string) => `${userName} reads ${id}`
