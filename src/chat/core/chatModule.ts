import type { StoreModule } from '@/core/store'
import { connectionActions } from './actions/connection'
import { customerServiceActions } from './actions/customerService'
import { groupActions } from './actions/groups'
import { roomActions } from './actions/rooms'
import { sendingActions } from './actions/sending'
import type { HubMutations } from './hubChanges'
import { mutations } from './mutations'
import type { HubInitialData, HubMessage } from './payloads'
import type { RoomMemberBuilder } from './RoomMemberBuilder'
import { type ChatState, initialChatState, type Room, type RoomMessage } from './records'

interface InRoom {
  roomId: string
}

interface InitialData {
  result: HubInitialData
  hasChatExternalLink?: boolean
  excludeIsChatDenied?: boolean
}

type Time = string | number

/** Notices from the client have neither sender nor time, and are placed last. */
export type NewMessage = Pick<RoomMessage, 'type' | 'content'> &
  Partial<Omit<RoomMessage, 'timestamp'>> & { timestamp?: Time }

/** Mutations for rooms that the player isn't in are ignored. */
interface ChatMutations extends HubMutations {
  /** Replaces all rooms. */
  CHAT_INIT_DATA(data: InitialData): void
  CHAT_SET_CONNECTION_STATE(payload: { isConnected: boolean }): void
  CHAT_SET_MULTICASTING(payload: { isMulticasting: boolean }): void
  CHAT_SET_ANONYMITY_STATE(payload: { isAnonymity: boolean }): void
  CHAT_SET_CUSTOMER_SERVICE_SESSION_ID(rating: ChatState['customerServiceRating']): void

  /** Sets the number to `count`, or adds `increment`. */
  CHAT_INCREMENT_UNREAD_NUMBER(payload: InRoom & { count?: number; increment?: number }): void

  CHAT_OPEN_ROOM_WINDOW(payload: InRoom): void
  CHAT_COLSE_ROOM_WINDOW(payload: InRoom): void
  /** For the open window on wide screens. */
  CHAT_SET_ROOM_WINDOW_SIZE(size: { width: string; height: string }): void
  CHAT_UPDATE_ROOM_ON_TALK_STATE(payload: InRoom & { onTalkTime?: Date }): void

  CHAT_ADD_ROOM_MESSAGE_CONTAINER(payload: InRoom): void
  CHAT_REMOVE_ROOM_MESSAGE_CONTAINER(payload: InRoom): void
  CHAT_SET_HISTORY_STATE(payload: InRoom & Pick<Room, 'history'>): void
  CHAT_ADD_ROOM_MESSAGE(message: InRoom & NewMessage): void
  /** Adds a whole history at once. */
  CHAT_ADD_ROOM_MESSAGES(payload: InRoom & { messages: readonly NewMessage[] }): void
  CHAT_REMOVE_ROOM_MESSAGE_BY_CLEAR_TIME(payload: InRoom & { timestamp: Time }): void
  CHAT_UPDATE_MESSAGE_CLEAR_TIME(payload: InRoom & { timestamp: Time }): void
  CHAT_UPDATE_ROOM_MESSAGE_SEND_TIME(payload: InRoom & { timestamp: Date }): void
  CHAT_UPDATE_LAST_MESSAGE(message: InRoom & NewMessage): void
}

interface OfMembers {
  builder: RoomMemberBuilder
}

interface GroupPayloads {
  CHAT_ADD_GROUP_ROOM: { roomName: string }
  CHAT_REMOVE_GROUP_ROOM: InRoom
  CHAT_SET_GROUP_ROOM_NAME: InRoom & { roomName: string }
  CHAT_ADD_GROUP_ROOM_MEMBER: OfMembers
  /** Players leave a group by removing themselves. */
  CHAT_REMOVE_GROUP_ROOM_MEMBER: OfMembers
  CHAT_UPDATE_GROUP_ROOM_READONLY: InRoom & { isReadOnly: boolean }
  /** This and the next one only use the first room of the builder. */
  CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY: OfMembers
  CHAT_SET_GROUP_ROOM_MEMBER_ROLE: OfMembers
  CHAT_SET_GROUP_ROOM_ANNOUNCEMENT: { roomIds: string[]; announcement: string }
  /** This and the next one are for wide screens, where announcements are lists of entries. */
  CHAT_ADD_JSON_GROUP_ROOM_ANNOUNCEMENT: InRoom & { content: string }
  CHAT_REMOVE_JSON_GROUP_ROOM_ANNOUNCEMENT: InRoom & { removeIds: number[] }
}

/**
 * Actions on groups resolve to the reason if they fail, and reject if nobody knows whether they did. The state changes
 * once the hub pushes the result.
 */
export type GroupActions = {
  [Name in keyof GroupPayloads]: (payload: GroupPayloads[Name]) => Promise<string | undefined>
}

/** Failures are reported in their room, unless the action returns a text for the caller to show. */
interface ChatActions extends GroupActions {
  CHAT_SIGNALR_STATE_CHANGED(payload: { oldState: boolean; newState: boolean }): Promise<void>

  CHAT_OPEN_ROOM_WINDOW(payload: InRoom & { isAddCustomerServiceWaiting?: boolean }): Promise<void>
  CHAT_CLOSE_ROOM_WINDOW(payload: InRoom & { onTalkTime?: Date }): void
  CHAT_RELOAD_HISTORY_MESSAGE(payload: InRoom): Promise<void>
  CHAT_SET_HISTORY_MESSAGE_CLEAR_TIME(payload: InRoom): Promise<void>
  CHAT_RECEIVE_MESSAGE(message: HubMessage): void
  CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME(payload: InRoom & { timestamp: Time }): void
  CHAT_SYSTEM_MESSAGE(payload: InRoom): void

  /** Resolves to whether the message was delivered. After a lost connection that takes until the reconnect. */
  CHAT_SEND_MESSAGE(message: InRoom & { type: number; content: string }): Promise<boolean>
  /**
   * Resolves to an error text for each room that didn't receive the message. Rooms in `reached` are skipped, and those
   * that receive it are added there.
   */
  CHAT_SEND_MESSAGE_MULTICAST(message: {
    roomIds: string[]
    type: number
    content: string
    reached?: Set<string>
  }): Promise<string[]>
  CHAT_UPLOAD_IMAGE(payload: InRoom & { files: File[] }): Promise<void>

  CHAT_ADD_CUSTOMER_SERVICE_WAITING(payload?: { questionType?: number }): Promise<void>
  CHAT_START_CUSTOMER_SERVICE_SERVING(rating: ChatState['customerServiceRating']): void
  CHAT_FINISH_CUSTOMER_SERVICE_SERVING(): void
  CHAT_CUSTOMER_SERVICE_RATING(
    rating: ChatState['customerServiceRating'] & { content: string; score: number },
  ): Promise<string | undefined>
  CHAT_ANONYMITY_INIT(payload: InRoom): void
  CHAT_ANONYMITY_SEND_MESSAGE(message: InRoom & { type: number; content: string }): Promise<boolean>
}

declare module '@/core/store' {
  interface StoreModules {
    chat?: { state: ChatState; mutations: ChatMutations; actions: ChatActions }
  }
}

type Actions = NonNullable<StoreModule<'chat'>['actions']>

/** The first argument of every action. */
export type ChatContext = Parameters<Actions['CHAT_SYSTEM_MESSAGE']>[0]

/** The actions are spread over several files. */
export type SomeActions = Partial<Actions>

export function chatModule(): StoreModule<'chat'> {
  return {
    state: initialChatState(),
    mutations,
    actions: {
      ...connectionActions,
      ...roomActions,
      ...sendingActions,
      ...groupActions,
      ...customerServiceActions,
    },
  }
}
