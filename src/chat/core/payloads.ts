/*
 * Describes the data that passes between the chat and its hub, and converts what arrives into the
 * chat's own records. The hub types keep the capitalised keys of the payloads, and the declaration
 * merged into `HubCalls` gives the requests their argument and answer types. `ChatTransformer`
 * copies rooms, members and messages field by field without checking them at run time.
 * `noticeAsMessage` works on the hub's side of that border: it gives a platform notice the form of
 * a `HubMessage`, so that it can be received like one.
 */
import { ChatConstants } from './constants'
import { getRoomId } from './ids'
import { roomName } from './naming'
import type { Room, RoomMember } from './records'

/** Any form of time that `Date` can parse. */
export type HubTime = string | number

/**
 * `HashUserId` is what identifies a player: it becomes the `userId` that `memberOf` searches for.
 * `LoginId` and `NickName` serve for display.
 */
export interface HubRoomMember {
  HashUserId: string
  LoginId: string
  NickName: string
  Role: number
  IsOnline: boolean
  IsChatDenied: boolean
  UserLevel: number
  HeadImage: string
  IsReadOnly: boolean
}

export interface HubMessage {
  RoomId: string
  UserId: string
  MessageId: string
  Type: number
  Content: string
  Name: string
  Timestamp: HubTime
  HeadImage: string
  UserLevel: number
}

export interface HubRoom {
  RoomId: string
  Type: number
  Name: string
  UnreadCount: number
  IsReadOnly: boolean
  GroupReadOnly: boolean
  Announcement: string
  /** Only in the initial data. */
  MessageClearTime?: HubTime | null
  /** In private rooms the other player comes first. */
  Members?: HubRoomMember[] | null
  LastMessage?: HubMessage | null
}

export interface HubInitialData {
  HashUserId: string
  LoginId: string
  NickName: string
  UserLevel: number
  HeadImage: string
  CustomerServiceSessionId: string
  Rooms: HubRoom[]
}

/** A notice from the platform to a single player. */
export interface HubInstantMessage {
  ID: string | number
  Content: string
  Title: string
  CreateTime: HubTime
}

/** Group members in the form that requests use. */
export interface ServerRoomMembers {
  RoomId: string
  Members: { LoginId: string; HashUserId?: string; IsReadOnly?: boolean; Role?: number }[]
}

/**
 * A call can resolve and still have been refused. `sendToRooms` takes 0 as success and any other
 * number as a refusal, so callers have to look at `Code` as well as catch errors.
 */
interface Answer {
  /** One of `code`. */
  Code: number
}

interface InRoom {
  RoomId: string
}

/**
 * The part of a message that doesn't depend on the room, so a multicast can pair one copy with
 * many ids.
 */
interface Sent {
  Type: number
  Content: string
  NickName: string
}

/**
 * Callers write the methods with a small first letter, as in
 * `hubManager.chatServer.addMessageMulticast`.
 */
declare module '@/core/hub/adapters' {
  interface HubCalls {
    GetInitialData(): HubInitialData
    GetInitialDataAnonymity(): HubInitialData
    AddMessage(message: InRoom & Sent): Answer
    /**
     * Each result carries its own `Code`, so one call can succeed in part. With 0 for tom and 2
     * for eva, `sendToRooms` marks tom as reached and returns eva as refused.
     */
    AddMessageMulticast(message: { RoomIds: string[] } & Sent): { roomResults: (InRoom & Answer)[] }
    AddMessageAnonymity(message: InRoom & Omit<Sent, 'NickName'>): Answer
    GetHistoryMessage(room: InRoom): Answer & { Messages?: HubMessage[] | null }
    GetHistoryMessageCount(
      since: InRoom & { StartTime?: string },
    ): Answer & { Count: number; StartTime: HubTime }
    GetRoomUnreadCount(): { Rooms?: (InRoom & { UnreadCount: number })[] | null }
    UpdateRoomActiveTime(room: InRoom & { IsActive: boolean }): unknown
    SetHistoryMessageClearTime(room: InRoom): Answer
    AddCustomerServiceWaiting(request: InRoom & { QuestionType?: number }): Answer & { Count: number }
    setCustomerServiceRating(rating: { SessionId: string; Content: string; Score: number }): Answer
    GetGroupRoomMember(room: InRoom): Answer & { Members?: HubRoomMember[] | null }
    AddGroupRoom(room: { Name: string }): Answer & { Room: HubRoom }
    RemoveGroupRoom(room: InRoom): Answer
    setGroupRoomName(room: InRoom & { Name: string }): Answer
    AddGroupRoomMember(members: { Rooms: ServerRoomMembers[] }): Answer
    RemoveGroupRoomMember(members: { Rooms: ServerRoomMembers[] }): Answer
    UpdateGroupRoomReadOnly(room: InRoom & { IsReadOnly: boolean }): Answer
    UpdateGroupRoomMemberReadOnly(members: { Room?: ServerRoomMembers }): Answer
    SetGroupRoomMemberRole(members: { Room?: ServerRoomMembers }): Answer
    setGroupRoomAnnouncement(announcement: { RoomIds: string[]; Announcement: string }): Answer
    AddGroupRoomAnnouncementByJSON(announcement: InRoom & { Content: string }): Answer
    RemoveGroupRoomAnnouncementByJSON(announcement: InRoom & { RemoveIds: number[] }): Answer
    AddBrowserLog(text: string): unknown
  }
}

/** Converts the hub's payloads to the records of the chat. */
export const ChatTransformer = {
  // `LastMessage` and `MessageClearTime` are not carried over, so code that needs them must take
  // them from the payload itself.
  transformRoom(room: HubRoom): Room {
    // A missing or null list becomes an empty one, as `Room` requires an array. The members are
    // converted first because `roomName` reads the first of them: a descendant with login tom and
    // nickname Tommy gives "tom (Tommy)", while a room without members falls back to `Name`.
    const members = room.Members?.map(ChatTransformer.transformRoomMember) ?? []
    return {
      id: room.RoomId,
      type: room.Type,
      name: roomName({ type: room.Type, name: room.Name, members }),
      unreadCount: room.UnreadCount,
      isReadOnly: room.IsReadOnly,
      groupReadOnly: room.GroupReadOnly,
      announcement: room.Announcement,
      members,
    }
  },

  transformRoomMember: (member: HubRoomMember): RoomMember => ({
    userId: member.HashUserId,
    loginId: member.LoginId,
    nickName: member.NickName,
    role: member.Role,
    isOnline: member.IsOnline,
    isChatDenied: member.IsChatDenied,
    userLevel: member.UserLevel,
    headImage: member.HeadImage,
    isReadOnly: member.IsReadOnly,
  }),

  // The result is not yet a `RoomMessage`: its `timestamp` is still the hub's string or number
  // instead of a `Date`, and it has a `roomId` besides.
  transformRoomMessage: (message: HubMessage) => ({
    roomId: message.RoomId,
    userId: message.UserId,
    messageId: message.MessageId,
    type: message.Type,
    content: message.Content,
    name: message.Name,
    timestamp: message.Timestamp,
    headImage: message.HeadImage,
    userLevel: message.UserLevel,
  }),
}

/** Turns a platform notice into a message in the player's system room. */
export function noticeAsMessage({ ID, Content, Title, CreateTime }: HubInstantMessage, userId: string) {
  // The system room's id is derived from the player's id, so the caller must pass the id of the
  // current player. The notice's own id may be a number, but message ids are strings, so 7 becomes
  // "7".
  const { serverRoomType, messageType } = ChatConstants
  return {
    RoomId: getRoomId(serverRoomType.SYSTEM, userId),
    MessageId: String(ID),
    Type: messageType.TEXT,
    Content,
    Name: Title,
    Timestamp: CreateTime,
    UserId: '',
    HeadImage: '',
    UserLevel: 0,
  } satisfies HubMessage
}
