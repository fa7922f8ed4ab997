import { markRaw, toRaw } from 'vue'
import { ChatConstants } from './constants'

export interface RoomMember {
  userId: string
  nickName: string
  loginId: string
  isOnline: boolean
  isChatDenied: boolean
  /** One of `roomMemberRole`. */
  role: number
  userLevel: number
  headImage: string
  isReadOnly: boolean
}

/** A message with its sender as the room shows him. Notices from the client have no sender. */
export interface RoomMessage {
  readonly messageId: string
  readonly userId: string
  readonly name: string
  /** One of `messageType`. */
  readonly type: number
  /** Untrusted input that only `readContent` may parse. */
  readonly content: string
  readonly timestamp: Date
  readonly userLevel: number
  readonly headImage: string
}

/** A room that the player is in. */
export interface Room {
  id: string
  /** One of `roomType`. */
  type: number
  name: string
  unreadCount: number
  /** The player may not write here. */
  isReadOnly: boolean
  /** Only the group's owner and managers may write. */
  groupReadOnly: boolean
  announcement: string
  /** In private rooms the other player comes first. */
  members: RoomMember[]
  lastMessage?: RoomMessage
  /** The player has cleared everything before this. */
  messageClearTime?: Date
  /** When the player last wrote here. */
  messageSendTime?: Date

  /** The oldest first. Missing until the room is opened, and again after a reconnect. */
  messages?: readonly RoomMessage[]
  /** Whether the older messages are loaded. */
  history?: 'loading' | 'loaded' | 'failed'
  /** When the room was opened. Undefined while it is closed. */
  showTime?: Date
  /** Since when the player has been talking here. */
  onTalkTime?: Date
  /** In CSS units, for wide screens where windows can be resized. */
  windowSize?: { width: string; height: string; date: Date }
}

export const initialChatState = () => ({
  isConnected: false,
  /** The user is a visitor who talks to customer service. */
  isAnonymity: false,
  /** The player's own identity. `loginId` is empty until the chat has started. */
  userId: '',
  loginId: '',
  nickName: '',
  userLevel: 0,
  headImage: '',
  customerServiceRating: { sessionId: '', isAlreadyRating: false },
  /** A long broadcast is under way, and the room lists don't update for each of its messages. */
  isMulticasting: false,
  excludeIsChatDenied: false,
  /** By id, in the server's order. */
  rooms: new Map<string, Room>(),
})

export type ChatState = ReturnType<typeof initialChatState>

/** Returns an empty list before the chat has started. */
export const roomsOfType = (chat: ChatState | undefined, type: number) =>
  [...(chat?.rooms.values() ?? [])].filter((room) => room.type === type)

export function memberOf({ members }: Room, userId: string) {
  // searching large groups through the store's proxies takes seconds on slow phones
  const at = toRaw(members).findIndex((member) => member.userId === userId)
  // reading the length keeps the result reactive when members join
  return members.length ? members[at] : undefined
}

/** Messages never change, so there is no need to make hundreds of them reactive. */
export function setMessages(room: Room, messages: readonly RoomMessage[]) {
  room.messages = markRaw(messages)
}

const hasRole =
  (role: number) =>
  (room: Room, userId = '') =>
    memberOf(room, userId)?.role === role

/** Whether the user owns the group. */
export const isRoomAdmin = hasRole(ChatConstants.roomMemberRole.ADMIN)
export const isRoomManager = hasRole(ChatConstants.roomMemberRole.MANAGER)
