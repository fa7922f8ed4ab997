/*
 * Makes the changes to the chat state: connection flags, the map of rooms, and each room's
 * messages, unread number and window. Mutations for hub pushes are generated from `hubChanges` and
 * the rest are written out here. Incoming messages become frozen records with a sender and a time,
 * and are then merged into the room's list by time. A room has no list until its container is
 * added, and messages added before that are dropped.
 */
import dayjs from 'dayjs'
import type { StoreModule } from '@/core/store'
import { sorted } from '@/core/values/lists'
import type { NewMessage } from './chatModule'
import { ChatConstants } from './constants'
import { type HubMutations, hubChanges } from './hubChanges'
import { senderOf } from './naming'
import { ChatTransformer, type HubRoom } from './payloads'
import { type ChatState, type Room, type RoomMessage, setMessages } from './records'

const { roomType, messageType } = ChatConstants
const { transformRoom, transformRoomMessage } = ChatTransformer

/** Removes players who are denied chat, together with their private rooms. */
function withoutDenied(room: HubRoom) {
  // The result is a list for `flatMap`: an empty one drops the room, a single entry keeps it.
  if (room.Type === roomType.DESCENDANT && room.Members?.[0]?.IsChatDenied) return []
  if (room.Type !== roomType.DESCENDANT_GROUP) return [room]
  // Copies the room, so the server's reply stays as it was. Missing members stay undefined, which
  // `CHAT_INIT_DATA` needs in order to keep those it already has.
  return [{ ...room, Members: room.Members?.filter(({ IsChatDenied }) => !IsChatDenied) }]
}

const toDate = (time: string | number) => dayjs(time).toDate()

/** Adds the sender to a message. Without a valid time it is placed right after the last one. */
function toRecord(state: ChatState, room: Room, message: NewMessage, last?: RoomMessage): RoomMessage {
  const { messageId = '', userId = '', type, content, timestamp } = message
  // `dayjs(undefined)` would be the present time by the phone's clock, whereas `dayjs(null)` is
  // invalid and leads to the fallback below.
  const time = dayjs(timestamp ?? null)
  // Records are frozen, so a message can be replaced but not edited. The fallback time is one
  // millisecond after `last`, or the start of 1970 if there is none.
  return Object.freeze({
    messageId,
    userId,
    type,
    content,
    timestamp: time.isValid() ? time.toDate() : new Date(last ? last.timestamp.getTime() + 1 : 0),
    ...senderOf(state, room, userId, message),
  })
}

const byTime = (one: RoomMessage, other: RoomMessage) => one.timestamp.getTime() - other.timestamp.getTime()

/** Inserts messages in the order of their times, and skips those whose id is already there. */
function addMessages(state: ChatState, room: Room, added: readonly NewMessage[]) {
  const { messages } = room
  if (!messages) return
  const ids = new Set(added.map(({ messageId }) => messageId))
  const known = new Set(
    messages.filter(({ messageId }) => ids.has(messageId)).map(({ messageId }) => messageId),
  )
  // Follows the newest message, including those of this batch. If the list ends at 1000, two
  // notices without a time get 1001 and 1002 and keep their order. An older message with a time of
  // its own doesn't move it back.
  let last = messages[messages.length - 1]
  const records: RoomMessage[] = []
  for (const message of added) {
    const { messageId, content } = message
    // Messages without an id are never taken for duplicates, so the same notice can appear
    // repeatedly.
    if (!content || (messageId && known.has(messageId))) continue
    const record = toRecord(state, room, message, last)
    if (!last || byTime(last, record) <= 0) last = record
    // Also catches an id that occurs twice within the batch.
    if (messageId) known.add(messageId)
    records.push(record)
  }
  const [first, ...others] = sorted(records, byTime)
  if (!first) return

  // new messages usually belong at the end
  let place = messages.length
  // Relies on the list being in order. With times 10, 20, 30 and a first record of 15, `place`
  // goes from 3 to 1. At equal times the existing message stays in front.
  while (place > 0 && byTime(messages[place - 1] as RoomMessage, first) > 0) place--
  const all = [...messages.slice(0, place), first]
  for (const record of others) {
    // Copies the existing messages that come before this record. In the example, a second record
    // of 25 first takes over 20, and 30 is appended at the end. As the records are sorted, `place`
    // only moves forward and one pass is enough.
    for (let next = messages[place]; next && byTime(next, record) <= 0; next = messages[place]) {
      all.push(next)
      place++
    }
    all.push(record)
  }
  setMessages(room, all.concat(messages.slice(place)))
}

/** Applies a change to the room that the payload names. */
const inRoom =
  <P extends { roomId: string }>(change: (room: Room, payload: P, state: ChatState) => void) =>
  (state: ChatState, payload: P) => {
    const room = state.rooms.get(payload.roomId)
    if (room) change(room, payload, state)
  }

type Mutations = NonNullable<StoreModule<'chat'>['mutations']>

/**
 * A change takes the state and the push, just as a mutation does, so it can be used directly.
 * `Object.fromEntries` loses the exact names, hence the cast below.
 */
const byHub = Object.values(hubChanges).map(({ mutation, change }) => [mutation, change])

export const mutations: Mutations = {
  ...(Object.fromEntries(byHub) as Pick<Mutations, keyof HubMutations>),

  // A known room keeps its object and whatever fields the new record doesn't set. Rooms that are
  // absent from the result disappear, as the map is built anew.
  CHAT_INIT_DATA(state, { result, hasChatExternalLink, excludeIsChatDenied = false }) {
    // Has to come before the rooms, because `toRecord` passes this state on to find the sender of
    // each last message.
    Object.assign(state, {
      excludeIsChatDenied,
      isConnected: true,
      userId: result.HashUserId,
      loginId: result.LoginId,
      nickName: result.NickName,
      userLevel: result.UserLevel,
      headImage: result.HeadImage,
      customerServiceRating: { sessionId: result.CustomerServiceSessionId, isAlreadyRating: false },
    })
    const hubRooms = excludeIsChatDenied ? result.Rooms.flatMap(withoutDenied) : result.Rooms
    const rooms = hubRooms.map((hubRoom) => {
      const { RoomId, Members, MessageClearTime, LastMessage } = hubRoom
      const known = state.rooms.get(RoomId)
      const record = transformRoom(hubRoom)
      // the room may be open by now, and its members were loaded then
      if (known && !Members) record.members = known.members
      const room: Room = Object.assign(known ?? {}, record)
      // Without the check, an undefined time would become the present, and null an invalid date.
      room.messageClearTime = MessageClearTime ? toDate(MessageClearTime) : undefined
      room.lastMessage = LastMessage ? toRecord(state, room, transformRoomMessage(LastMessage)) : undefined
      const isElsewhere = hasChatExternalLink && room.type === roomType.CUSTOMER_SERVICE
      // Nothing counts as unread while the room's window is open, nor in customer service if that
      // is reached by an external link.
      if (isElsewhere || room.showTime) room.unreadCount = 0
      return room
    })
    state.rooms = new Map(rooms.map((room) => [room.id, room]))
  },
  CHAT_SET_CONNECTION_STATE(state, { isConnected }) {
    state.isConnected = isConnected
  },
  CHAT_SET_MULTICASTING(state, { isMulticasting }) {
    state.isMulticasting = isMulticasting
  },
  CHAT_SET_ANONYMITY_STATE(state, { isAnonymity }) {
    state.isAnonymity = isAnonymity
  },
  CHAT_SET_CUSTOMER_SERVICE_SESSION_ID(state, rating) {
    state.customerServiceRating = rating
  },

  CHAT_INCREMENT_UNREAD_NUMBER: inRoom((room, { count, increment = 0 }) => {
    // `count` wins even if it is 0, which clears the number. Otherwise 3 unread and an increment
    // of 2 give 5, while a negative increment changes nothing.
    room.unreadCount = count ?? room.unreadCount + Math.max(0, increment)
  }),

  CHAT_OPEN_ROOM_WINDOW: inRoom((room) => {
    room.showTime = new Date()
  }),
  CHAT_COLSE_ROOM_WINDOW: inRoom((room) => {
    room.showTime = undefined
  }),
  CHAT_SET_ROOM_WINDOW_SIZE({ rooms }, size) {
    // The payload names no room, so the size goes to the first one with an open window, if there
    // is one.
    const shown = [...rooms.values()].find(({ showTime }) => showTime)
    if (shown) shown.windowSize = { ...size, date: new Date() }
  },
  CHAT_UPDATE_ROOM_ON_TALK_STATE: inRoom((room, { onTalkTime }) => {
    // The first time stays while further ones come in, and a call without a time clears it.
    room.onTalkTime = onTalkTime && (room.onTalkTime ?? onTalkTime)
  }),

  CHAT_ADD_ROOM_MESSAGE_CONTAINER: inRoom((room) => {
    // An existing list is kept, so adding the container again loses no messages.
    if (!room.messages) setMessages(room, [])
  }),
  CHAT_REMOVE_ROOM_MESSAGE_CONTAINER: inRoom((room) => {
    room.messages = undefined
  }),
  CHAT_SET_HISTORY_STATE: inRoom((room, { history }) => {
    room.history = history
    // errors of the previous attempt are out of date
    const isOver = ({ type, messageId }: RoomMessage) => type === messageType.ERROR && !messageId
    if (history === 'loading' && room.messages?.some(isOver)) {
      setMessages(
        room,
        room.messages.filter((message) => !isOver(message)),
      )
    }
  }),
  CHAT_ADD_ROOM_MESSAGE: inRoom((room, message, state) => addMessages(state, room, [message])),
  CHAT_ADD_ROOM_MESSAGES: inRoom((room, { messages }, state) => addMessages(state, room, messages)),
  CHAT_REMOVE_ROOM_MESSAGE_BY_CLEAR_TIME: inRoom((room, { timestamp }) => {
    const { messages } = room
    if (!messages) return
    const time = toDate(timestamp)
    // the button that calls customer service stays
    const prompt = messages.find(({ type }) => type === messageType.CUSTOMER_SERVICE_QUESTION_LIST)
    // A message from exactly the clear time is removed too. Only the first prompt is spared; later
    // ones go by their time.
    const kept = messages.filter((message) => message.timestamp > time || message === prompt)
    setMessages(room, kept)
  }),
  CHAT_UPDATE_MESSAGE_CLEAR_TIME: inRoom((room, { timestamp }) => {
    room.messageClearTime = toDate(timestamp)
  }),
  CHAT_UPDATE_ROOM_MESSAGE_SEND_TIME: inRoom((room, { timestamp }) => {
    room.messageSendTime = timestamp
  }),
  CHAT_UPDATE_LAST_MESSAGE: inRoom((room, message, state) => {
    // Works without a loaded list as well. `deliver` uses this time to tell newer messages from
    // older ones. No `last` is passed, so a message without a valid time gets the start of 1970.
    room.lastMessage = toRecord(state, room, message)
  }),
}
