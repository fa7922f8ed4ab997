/*
 * Declares the changes that can be made to group rooms and turns them into store actions. A table
 * entry holds the operation, the texts for result codes, often a local check, and the hub call.
 * toAction wraps an entry so that the check runs first: if it finds a reason, that text is
 * returned and nothing is sent, otherwise hubChange makes the call. The checks on members also
 * write user ids into the builder that came with the payload, and the call then sends that same
 * builder, so the check has to come before the call.
 */
import { hubManager } from '@/core/hub'
import { ChatConfig } from '../ChatConfig'
import type { ChatContext, GroupActions, SomeActions } from '../chatModule'
import { ChatConstants } from '../constants'
import { hubChange, type Operation, type ResultTexts } from '../hubCall'
import type { RoomMemberBuilder } from '../RoomMemberBuilder'
import { type ChatState, memberOf, type RoomMember, roomsOfType } from '../records'

const { code, roomType } = ChatConstants
const { messages } = ChatConfig

/** An action on groups. Its refusal is returned as a text. */
interface GroupAction<Payload> {
  operation: Operation
  /**
   * Maps names of result codes to the text for this action. The same code can need another text
   * elsewhere: NOT_FOUND is about a room here, but its wording differs by action.
   */
  texts: ResultTexts
  /** Returns what is wrong with the request, which is then not sent. */
  check?(payload: Payload, state: ChatState): string | undefined
  /**
   * Gets the context as well as the payload, because adding a group commits the new room itself.
   */
  call(payload: Payload, context: ChatContext): Promise<{ Code: number }>
}

/**
 * Judges the trimmed name, so '  ab ' counts as 2 characters and a name of blanks counts as empty.
 * The calls that send the name trim it too, which keeps the checked and the sent name the same. A
 * name of exactly the maximum length passes, and undefined means that nothing is wrong.
 */
function checkGroupRoomNameLength({ roomName }: { roomName: string }) {
  const name = roomName.trim()
  if (!name) return messages.GROUP_ROOM_NAME_EMPTY
  if (name.length > ChatConfig.GROUP_ROOM_NAME_MAX_SIZE) return messages.GROUP_ROOM_NAME_TOO_LONG
}

/** Looks up the user ids of the members, ignoring case. Returns false if one of them is unknown. */
function appendUserIds(
  builder: RoomMemberBuilder,
  loginIds: readonly string[],
  known: readonly Pick<RoomMember, 'loginId' | 'userId'>[],
) {
  // Both sides are lower-cased, so 'TOM' finds the entry of 'Tom'. If two known entries share a
  // login id, the later one wins, as a Map keeps the last value set for a key.
  const userIds = new Map(known.map(({ loginId, userId }) => [loginId.toLowerCase(), userId]))
  // Stops at the first login id that is not known. The builder then already holds the user ids
  // found before it, which does no harm to the request because the callers refuse it. An empty
  // list of login ids gives true.
  return loginIds.every((loginId) => {
    const userId = userIds.get(loginId.toLowerCase())
    // The login id is handed on as the builder spelled it, not in lower case.
    if (userId) builder.appendMemberUserId(loginId, userId)
    return userId !== undefined
  })
}

/** Reports players who are already in the group that they should be added to. */
function checkMemberInGroupRoom({ rooms }: ChatState, builder: RoomMemberBuilder) {
  // Compares user ids, so appendUserIds must have filled the builder before. A player who is
  // already in two of the rooms is listed twice, once per room.
  const existing = builder.getRoomIds().flatMap((roomId) => {
    const room = rooms.get(roomId)
    const members = builder.getRoomMember(roomId)
    // A room that isn't in the state yields no matches here, which leaves it to the server to
    // answer NOT_FOUND.
    return members.filter(({ userId = '' }) => room && memberOf(room, userId)).map(({ loginId }) => loginId)
  })
  return existing.length ? messages.ADD_GROUP_ROOM_MEMBER_EXISTED(existing.join()) : undefined
}

/** Agents can only add their own direct players. */
function checkNewMembers({ builder }: { builder: RoomMemberBuilder }, state: ChatState) {
  // The direct players are taken from the members of the DESCENDANT rooms, so someone without such
  // a room counts as unknown and the whole request is refused.
  const descendants = roomsOfType(state, roomType.DESCENDANT).flatMap(({ members }) => members)
  if (!appendUserIds(builder, builder.getAllMemberLoginIds(), descendants)) {
    return messages.ADD_GROUP_ROOM_MEMBER_MEMBER_NOT_EXISTED
  }
  // Comes last because it needs the user ids that the step above has just added.
  return checkMemberInGroupRoom(state, builder)
}

/** The player counts as a member even if the room doesn't list him. */
const checkMembers =
  (notExisted: string) =>
  ({ builder }: { builder: RoomMemberBuilder }, state: ChatState) => {
    // Stops at the first room with an unknown member. Login ids are looked up per room, so a
    // player known in one room is still refused in another that doesn't list him.
    const areKnown = builder.getRoomIds().every((roomId) => {
      // Without the room in the state, the player himself is the one known person, and anybody
      // else in the request makes the check fail.
      const members = state.rooms.get(roomId)?.members ?? []
      // The state carries the player's own loginId and userId, so it can stand in the list like a
      // member. Being last, it also wins over an entry for him in the room.
      return appendUserIds(builder, builder.getRoomMemberLoingIds(roomId) ?? [], [...members, state])
    })
    return areKnown ? undefined : notExisted
  }

/**
 * Unlike a room name, the text is not trimmed, neither here nor when it is sent, so blanks count
 * towards the limit and a text of blanks is not empty. A length equal to the limit passes.
 */
function checkAnnouncement({ announcement }: { announcement: string }) {
  const { ANNOUNCEMENT_MAX_SIZE: limit } = ChatConfig
  if (!announcement) return messages.SET_GROUP_ROOM_ANNOUNCEMENT_EMPTY
  if (announcement.length > limit) return messages.SET_GROUP_ROOM_ANNOUNCEMENT_MAX_SIZE(limit)
}

/**
 * The mapped type demands an entry for each name in GroupActions and takes the payload type from
 * that action's first parameter. A new action therefore doesn't compile until it has its entry
 * here.
 */
const table: { [Name in keyof GroupActions]: GroupAction<Parameters<GroupActions[Name]>[0]> } = {
  CHAT_ADD_GROUP_ROOM: {
    operation: 'ADD_GROUP_ROOM',
    texts: {
      TEXT_LENGTH_INCORRECT: messages.GROUP_ROOM_NAME_INVALID,
      ALREADY_EXISTED: messages.GROUP_ROOM_NAME_ALREADY_EXISTED,
      COUNT_EXCEED: messages.GROUP_ROOM_COUNT_EXCEED,
    },
    check: checkGroupRoomNameLength,
    // The reply is returned whatever its code is, so that hubChange can pick the text for a
    // refusal.
    async call({ roomName }, { commit }) {
      const reply = await hubManager.chatServer.addGroupRoom({ Name: roomName.trim() })
      // all other changes are made when the hub pushes them
      if (reply.Code === code.SUCCESS) commit('CHAT_ADD_ROOM', [reply.Room])
      return reply
    },
  },
  CHAT_REMOVE_GROUP_ROOM: {
    operation: 'REMOVE_GROUP_ROOM',
    texts: { NOT_FOUND: messages.REMOVE_GROUP_ROOM_NOT_FOUND },
    call: ({ roomId }) => hubManager.chatServer.removeGroupRoom({ RoomId: roomId }),
  },
  CHAT_SET_GROUP_ROOM_NAME: {
    operation: 'SET_GROUP_ROOM_NAME',
    texts: {
      TEXT_LENGTH_INCORRECT: messages.GROUP_ROOM_NAME_INVALID,
      ALREADY_EXISTED: messages.GROUP_ROOM_NAME_ALREADY_EXISTED,
      NOT_FOUND: messages.REMOVE_GROUP_ROOM_NOT_FOUND,
    },
    check: checkGroupRoomNameLength,
    call: ({ roomId, roomName }) =>
      hubManager.chatServer.setGroupRoomName({ RoomId: roomId, Name: roomName.trim() }),
  },
  CHAT_ADD_GROUP_ROOM_MEMBER: {
    operation: 'CHAT_ADD_GROUP_ROOM_MEMBER',
    texts: {
      SIZE_EXCEED: messages.ADD_GROUP_ROOM_MEMBER_MODIFIED_ROOM_COUNT_EXCEED,
      NOT_FOUND: messages.ADD_GROUP_ROOM_MEMBER_ROOM_NOT_FOUND,
      FORBID: messages.ADD_GROUP_ROOM_MEMBER_ROOM_FOBID,
      MEMBER_NOT_EXISTED: messages.ADD_GROUP_ROOM_MEMBER_MEMBER_NOT_EXISTED,
      COUNT_EXCEED: messages.ADD_GROUP_ROOM_MEMBER_MEMBER_COUNT_EXCEED,
    },
    check: checkNewMembers,
    // Sends the builder that checkNewMembers has filled with user ids, so the two must get the
    // same object.
    call: ({ builder }) => hubManager.chatServer.addGroupRoomMember({ Rooms: builder.toServerFormat() }),
  },
  CHAT_REMOVE_GROUP_ROOM_MEMBER: {
    operation: 'CHAT_REMOVE_GROUP_ROOM_MEMBER',
    texts: {
      SIZE_EXCEED: messages.REMOVE_GROUP_ROOM_MEMBER_MODIFIED_ROOM_COUNT_EXCEED,
      NOT_FOUND: messages.REMOVE_GROUP_ROOM_MEMBER_ROOM_NOT_FOUND,
      FORBID: messages.REMOVE_GROUP_ROOM_MEMBER_FOBID,
    },
    check: checkMembers(messages.REMOVE_GROUP_ROOM_MEMBER_MEMBER_NOT_EXISTED),
    call: ({ builder }) => hubManager.chatServer.removeGroupRoomMember({ Rooms: builder.toServerFormat() }),
  },
  CHAT_UPDATE_GROUP_ROOM_READONLY: {
    operation: 'CHAT_UPDATE_GROUP_ROOM_READONLY',
    texts: {
      NOT_FOUND: messages.UPDATE_GROUP_ROOM_READONLY_ROOM_NOT_FOUND,
      FORBID: messages.UPDATE_GROUP_ROOM_READONLY_FOBID,
    },
    call: ({ roomId, isReadOnly }) =>
      hubManager.chatServer.updateGroupRoomReadOnly({ RoomId: roomId, IsReadOnly: isReadOnly }),
  },
  CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY: {
    operation: 'CHAT_UPDATE_GROUP_ROOM_MEMBER_READONLY',
    texts: {
      NOT_FOUND: messages.UPDATE_GROUP_ROOM_MEMBER_READONLY_ROOM_NOT_FOUND,
      FORBID: messages.UPDATE_GROUP_ROOM_MEMBER_READONLY_FOBID,
    },
    check: checkMembers(messages.UPDATE_GROUP_ROOM_MEMBER_READONLY_MEMBER_NOT_EXISTED),
    // This request takes a single room, the first in the builder. The check still goes through all
    // rooms of the builder, so callers should put in just one.
    call: ({ builder }) =>
      hubManager.chatServer.updateGroupRoomMemberReadOnly({ Room: builder.toServerFormat()[0] }),
  },
  CHAT_SET_GROUP_ROOM_MEMBER_ROLE: {
    operation: 'CHAT_SET_GROUP_ROOM_MEMBER_ROLE',
    texts: {
      NOT_FOUND: messages.SET_GROUP_ROOM_MEMBER_ROLE_ROOM_NOT_FOUND,
      FORBID: messages.SET_GROUP_ROOM_MEMBER_ROLE_FOBID,
    },
    check: checkMembers(messages.SET_GROUP_ROOM_MEMBER_ROLE_MEMBER_NOT_EXISTED),
    // As with the read-only flag of members, one room goes out per request.
    call: ({ builder }) =>
      hubManager.chatServer.setGroupRoomMemberRole({ Room: builder.toServerFormat()[0] }),
  },
  CHAT_SET_GROUP_ROOM_ANNOUNCEMENT: {
    operation: 'CHAT_SET_GROUP_ROOM_ANNOUNCEMENT',
    texts: {
      TEXT_LENGTH_INCORRECT: messages.SET_GROUP_ROOM_ANNOUNCEMENT_TOO_LONG,
      NOT_FOUND: messages.SET_GROUP_ROOM_ANNOUNCEMENT_ROOM_NOT_FOUND,
      FORBID: messages.SET_GROUP_ROOM_ANNOUNCEMENT_FOBID,
    },
    check: checkAnnouncement,
    call: ({ roomIds, announcement }) =>
      hubManager.chatServer.setGroupRoomAnnouncement({ RoomIds: roomIds, Announcement: announcement }),
  },
  CHAT_ADD_JSON_GROUP_ROOM_ANNOUNCEMENT: {
    operation: 'CHAT_ADD_JSON_GROUP_ROOM_ANNOUNCEMENT',
    texts: {
      TEXT_LENGTH_INCORRECT: messages.SET_GROUP_ROOM_ANNOUNCEMENT_TOO_LONG,
      FORBID: messages.SET_GROUP_ROOM_ANNOUNCEMENT_FOBID,
      COUNT_EXCEED: messages.JSON_GROUP_ROOM_ANNOUNCEMENT_COUNT_EXCEED,
    },
    // The length is not checked here, so a text that is too long comes back from the server as
    // TEXT_LENGTH_INCORRECT.
    check({ roomId, content }) {
      if (!roomId) return messages.SET_GROUP_ROOM_ANNOUNCEMENT_ROOM_NOT_FOUND
      if (!content) return messages.JSON_GROUP_ROOM_ANNOUNCEMENT_EMPTY
    },
    call: ({ roomId, content }) =>
      hubManager.chatServer.addGroupRoomAnnouncementByJSON({ RoomId: roomId, Content: content }),
  },
  CHAT_REMOVE_JSON_GROUP_ROOM_ANNOUNCEMENT: {
    operation: 'CHAT_REMOVE_JSON_GROUP_ROOM_ANNOUNCEMENT',
    texts: { FORBID: messages.SET_GROUP_ROOM_ANNOUNCEMENT_FOBID },
    check({ roomId, removeIds }) {
      // Catches a missing room id. Whether the room exists is not looked up in the state.
      if (!roomId) return messages.SET_GROUP_ROOM_ANNOUNCEMENT_ROOM_NOT_FOUND
      if (!removeIds.length) return messages.JSON_GROUP_ROOM_ANNOUNCEMENT_RMOVE_ID_EMPTY
    },
    call: ({ roomId, removeIds }) =>
      hubManager.chatServer.removeGroupRoomAnnouncementByJSON({ RoomId: roomId, RemoveIds: removeIds }),
  },
}

/**
 * Takes name, check and call out of the way, so that about holds just the operation and the texts
 * for hubChange. The call given to hubChange is a closure without parameters, as the payload and
 * context are bound here.
 */
function toAction<Payload>(name: string, { check, call, ...about }: GroupAction<Payload>) {
  return async (context: ChatContext, payload: Payload) => {
    // Entries without a check go straight to the hub.
    const reason = check?.(payload, context.state)
    if (reason) return reason
    return hubChange({ name, ...about, call: () => call(payload, context) })
  }
}

/**
 * Object.entries loses the link between a name and its payload type, hence the two casts. The
 * types are still checked where the table is declared.
 */
export const groupActions = Object.fromEntries(
  Object.entries(table).map(([name, action]) => [name, toAction(name, action as GroupAction<unknown>)]),
) as Pick<Required<SomeActions>, keyof GroupActions>
