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

/** A message as it came, with the sender as the room names him; notices of the client itself have no sender. */
export interface RoomMessage {
  readonly messageId: string
  readonly userId: string
  readonly name: string
  /** One of `messageType`. */
  readonly type: number
  /** Written by others: only `readContent` may make anything of it. */
  readonly content: string
  readonly timestamp: Date
  readonly userLevel: number
  readonly headImage: string
}

/** All that is known of one room of the player. */
export interface Room {
  id: string
  /** One of `roomType`. */
  type: number
  name: string
  unreadCount: number
  /** The player may not write here. */
  isReadOnly: boolean
  /** Nobody but the group's owner and managers may. */
  groupReadOnly: boolean
  announcement: string
  /** In a room with one other player he is the first. */
  members: RoomMember[]
  lastMessage?: RoomMessage
  /** What is older the player has cleared. */
  messageClearTime?: Date
  /** When the player last wrote here. */
  messageSendTime?: Date

  /** The oldest first. Rooms that have not been opened since the last break of the line have none. */
  messages?: readonly RoomMessage[]
  /** How the loading of the older ones goes. */
  history?: 'loading' | 'loaded' | 'failed'
  /** When the room's window was opened; nothing while it is closed. */
  showTime?: Date
  /** Since when the player has been talking here. */
  onTalkTime?: Date
  /** As the styles of the window have it, where windows can be sized. */
  windowSize?: { width: string; height: string; date: Date }
}

export const initialChatState = () => ({
  isConnected: false,
  /** A visitor talks to customer service. */
  isAnonymity: false,
  /** Who the player is in the chat; `loginId` is empty until the chat has started. */
  userId: '',
  loginId: '',
  nickName: '',
  userLevel: 0,
  headImage: '',
  customerServiceRating: { sessionId: '', isAlreadyRating: false },
  /** A broadcast takes long; lists that follow each message stand still meanwhile. */
  isMulticasting: false,
  excludeIsChatDenied: false,
  /** By their ids, in the order of the server. */
  rooms: new Map<string, Room>(),
})

export type ChatState = ReturnType<typeof initialChatState>

/** None before the chat has started. */
export const roomsOfType = (chat: ChatState | undefined, type: number) =>
  [...(chat?.rooms.values() ?? [])].filter((room) => room.type === type)

export function memberOf({ members }: Room, userId: string) {
  // many are looked up among many, which takes a slow phone seconds through the proxies of the store
  const at = toRaw(members).findIndex((member) => member.userId === userId)
  // the length changes for who follows the list when somebody joins
  return members.length ? members[at] : undefined
}

/** They come by the hundred, and none ever changes. */
export function setMessages(room: Room, messages: readonly RoomMessage[]) {
  room.messages = markRaw(messages)
}

const hasRole =
  (role: number) =>
  (room: Room, userId = '') =>
    memberOf(room, userId)?.role === role

/** Whether somebody has made the group. */
export const isRoomAdmin = hasRole(ChatConstants.roomMemberRole.ADMIN)
export const isRoomManager = hasRole(ChatConstants.roomMemberRole.MANAGER)
