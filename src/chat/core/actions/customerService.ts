/*
 * Handles the player's side of customer service: queueing, the start and end of a session, its
 * rating, and the room of a visitor. Queueing and rating ask the server through `hubCall`, whose
 * result has the reply and a text for the player. Queueing shows its outcome as a notice in the
 * service room, while rating returns the text to its caller. The session ID that the start puts
 * into the store is what a later rating has to pass back.
 */
import { hubManager } from '@/core/hub'
import { ChatConfig, configOf } from '../ChatConfig'
import type { ChatContext, SomeActions } from '../chatModule'
import { ChatConstants } from '../constants'
import { hubCall } from '../hubCall'
import { addCustomerServiceQuestionList, tellRoom } from '../notices'
import { roomsOfType } from '../records'

const { code, roomType, messageType } = ChatConstants
const { messages } = ChatConfig

/**
 * Takes the first room of this type; without one the ID is an empty string.
 */
const serviceRoomId = ({ state }: ChatContext) => roomsOfType(state, roomType.CUSTOMER_SERVICE)[0]?.id ?? ''

export const customerServiceActions = {
  /** Puts the player into the queue. */
  async CHAT_ADD_CUSTOMER_SERVICE_WAITING(context, { questionType } = {}) {
    const roomId = serviceRoomId(context)
    const { reply, text } = await hubCall({
      name: 'addCustomerServiceWaiting',
      operation: 'ADD_CUSTOMER_SERVICE_WAITING',
      texts: {
        CUSTOMER_SERVICE_WAITING: '',
        CUSTOMER_SERVICE_SERVING: messages.CUSTOMER_SERVICE_SERVING,
      },
      call: () =>
        hubManager.chatServer.addCustomerServiceWaiting({ RoomId: roomId, QuestionType: questionType }),
    })
    // A reply without a text means that the player is in the queue, and Count is the place. With a
    // Count of 3 a visitor reads 等待号码 3号. The text comes from `configOf` because visitors have
    // their own wording.
    if (reply && !text) {
      const place = configOf(context.state).messages.CUSTOMER_SERVICE_WAITING(reply.Count)
      return tellRoom(context, roomId, place, messageType.CUSTOMER_SERVICE_WAITING_INFO)
    }
    // Being served already is no fault, so it is shown as information. Any other text, also one
    // without a reply, is a warning.
    const isServed = reply?.Code === code.CUSTOMER_SERVICE_SERVING
    tellRoom(context, roomId, text, isServed ? messageType.INFO : messageType.WARNING)
  },

  CHAT_START_CUSTOMER_SERVICE_SERVING: ({ commit }, rating) =>
    commit('CHAT_SET_CUSTOMER_SERVICE_SESSION_ID', rating),

  // Leaves the session ID in the store, so the session can still be rated after its end.
  CHAT_FINISH_CUSTOMER_SERVICE_SERVING(context) {
    const roomId = serviceRoomId(context)
    tellRoom(context, roomId, messages.CUSTOMER_SERVICE_SERVING_FINISH, messageType.INFO)
    addCustomerServiceQuestionList(context, roomId)
  },

  /** For wide screens. */
  async CHAT_CUSTOMER_SERVICE_RATING({ commit }, { sessionId, isAlreadyRating, content, score }) {
    const limit = ChatConfig.CUSTOMER_SERVICE_RATING_CONTENT_MAX_SIZE
    const tooLong = messages.SET_CUSTOMER_SERVICE_RATING_CONTENT_MAX_SIZE(limit)
    // These checks answer without a call to the server. The session comes first, so a missing one
    // is reported even if the content is too long as well. Content of exactly 100 units passes,
    // 101 is refused.
    if (!sessionId) return messages.SET_CUSTOMER_SERVICE_RATING_NOT_SESSION_ID
    if (isAlreadyRating) return messages.SET_CUSTOMER_SERVICE_RATING_EXISTED
    if (content.length > limit) return tooLong
    const { reply, text } = await hubCall({
      name: 'CHAT_CUSTOMER_SERVICE_RATING',
      operation: 'CUSTOMER_SERVICE_RATING',
      texts: {
        SIZE_EXCEED: tooLong,
        ALREADY_EXISTED: messages.SET_CUSTOMER_SERVICE_RATING_EXISTED,
        NOT_FOUND: messages.SET_CUSTOMER_SERVICE_RATING_NOT_EXISTED,
      },
      call: () =>
        hubManager.chatServer.setCustomerServiceRating({
          SessionId: sessionId,
          Content: content,
          Score: score,
        }),
    })
    // The session also counts as rated when the server says that it was rated before, for instance
    // on another device. The store then agrees with the server, and a caller that passes the flag
    // back is stopped by the check above.
    if (reply && (!text || reply.Code === code.ALREADY_EXISTED)) {
      commit('CHAT_SET_CUSTOMER_SERVICE_SESSION_ID', { sessionId, isAlreadyRating: true })
    }
    return text
  },

  /** Opens the only room that a visitor has. */
  CHAT_ANONYMITY_INIT(context, { roomId }) {
    // The room gets its container for messages before the welcome is put into it.
    context.commit('CHAT_ADD_ROOM_MESSAGE_CONTAINER', { roomId })
    context.commit('CHAT_OPEN_ROOM_WINDOW', { roomId })
    tellRoom(context, roomId, messages.ANONYMITY_WELCOME, messageType.INFO)
  },
} satisfies SomeActions
