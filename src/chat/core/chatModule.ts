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

/** What the client itself puts into a room has neither sender nor time, and stands last. */
export type NewMessage = Pick<RoomMessage, 'type' | 'content'> &
  Partial<Omit<RoomMessage, 'timestamp'>> & { timestamp?: Time }

/** All that changes the state. What is told of a room that the player hasn't got changes nothing. */
interface ChatMutations extends HubMutations {
  /** Takes the place of the rooms that are there. */
  CHAT_INIT_DATA(data: InitialData): void
  CHAT_SET_CONNECTION_STATE(payload: { isConnected: boolean }): void
  CHAT_SET_MULTICASTING(payload: { isMulticasting: boolean }): void
  CHAT_SET_ANONYMITY_STATE(payload: { isAnonymity: boolean }): void
  CHAT_SET_CUSTOMER_SERVICE_SESSION_ID(rating: ChatState['customerServiceRating']): void

  /** Sets the number to `count`, or adds `increment`. */
  CHAT_INCREMENT_UNREAD_NUMBER(payload: InRoom & { count?: number; increment?: number }): void

  CHAT_OPEN_ROOM_WINDOW(payload: InRoom): void
  CHAT_COLSE_ROOM_WINDOW(payload: InRoom): void
  /** Of the window that is shown on a wide screen. */
  CHAT_SET_ROOM_WINDOW_SIZE(size: { width: string; height: string }): void
  CHAT_UPDATE_ROOM_ON_TALK_STATE(payload: InRoom & { onTalkTime?: Date }): void

  CHAT_ADD_ROOM_MESSAGE_CONTAINER(payload: InRoom): void
  CHAT_REMOVE_ROOM_MESSAGE_CONTAINER(payload: InRoom): void
  CHAT_SET_HISTORY_STATE(payload: InRoom & Pick<Room, 'history'>): void
  CHAT_ADD_ROOM_MESSAGE(message: InRoom & NewMessage): void
  /** A whole history at once. */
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
  /** The player leaves a group by removing himself. */
  CHAT_REMOVE_GROUP_ROOM_MEMBER: OfMembers
  CHAT_UPDATE_GROUP_ROOM_READONLY: InRoom & { isReadOnly: boolean }
  /** In the first room of the builder only, like the next one. */
  CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY: OfMembers
  CHAT_SET_GROUP_ROOM_MEMBER_ROLE: OfMembers
  CHAT_SET_GROUP_ROOM_ANNOUNCEMENT: { roomIds: string[]; announcement: string }
  /** For wide screens, where announcements are lists of entries, like the next one. */
  CHAT_ADD_JSON_GROUP_ROOM_ANNOUNCEMENT: InRoom & { content: string }
  CHAT_REMOVE_JSON_GROUP_ROOM_ANNOUNCEMENT: InRoom & { removeIds: number[] }
}

/** What is done to groups. Each gives the reason back when it was not done; what was done shows when the hub tells it. */
export type GroupActions = {
  [Name in keyof GroupPayloads]: (payload: GroupPayloads[Name]) => Promise<string | undefined>
}

/** A failure is told in the room that it happened in, unless a text is given back for the caller to show. */
interface ChatActions extends GroupActions {
  CHAT_SIGNALR_STATE_CHANGED(payload: { oldState: boolean; newState: boolean }): Promise<void>

  CHAT_OPEN_ROOM_WINDOW(payload: InRoom & { isAddCustomerServiceWaiting?: boolean }): Promise<void>
  CHAT_CLOSE_ROOM_WINDOW(payload: InRoom & { onTalkTime?: Date }): void
  CHAT_RELOAD_HISTORY_MESSAGE(payload: InRoom): Promise<void>
  CHAT_SET_HISTORY_MESSAGE_CLEAR_TIME(payload: InRoom): Promise<void>
  CHAT_RECEIVE_MESSAGE(message: HubMessage): void
  CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME(payload: InRoom & { timestamp: Time }): void
  CHAT_SYSTEM_MESSAGE(payload: InRoom): void

  /** Whether the room has taken it; when the line breaks, that is known only after the break. */
  CHAT_SEND_MESSAGE(message: InRoom & { type: number; content: string }): Promise<boolean>
  /**
   * A text for each room that has not taken it; none when all have. Those in `reached` have it already, and those that
   * take it are added.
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

/** What each action gets beside its payload. */
export type ChatContext = Parameters<Actions['CHAT_SYSTEM_MESSAGE']>[0]

/** Some of the actions, as a file of its own. */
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
