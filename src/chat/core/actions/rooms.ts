/*
 * Handles the life of a chat room in the store: opening and closing its window, loading its
 * members and history, receiving messages and marking them as read. Opening a room first closes
 * the open ones of the same window group, then loads what is missing through loadRoom, and last
 * resets the unread number if the window is still open. The history field of a room tells how far
 * loading has come, so that a later opening can decide whether to load again.
 */
import { AppStorage } from '@/core/device/storage'
import { hubManager } from '@/core/hub'
import { wait } from '@/core/timing/wait'
import { ChatConfig } from '../ChatConfig'
import type { ChatContext, SomeActions } from '../chatModule'
import { ChatConstants } from '../constants'
import { forbidden, hubCall } from '../hubCall'
import { addCustomerServiceQuestionList, tellRoom } from '../notices'
import { ChatTransformer } from '../payloads'
import type { Room } from '../records'

const { local, keys } = AppStorage
const { messageType, roomType } = ChatConstants
const { messages, getWindowGroupNumber } = ChatConfig

/** How many old messages are added at a time. */
const BLOCK = 500

/** Tells the server whether the player has the room open, as its new messages then count as read. */
export function updateRoomActiveTime(roomId: string, isActive: boolean) {
  // Nobody waits for the answer, and a failure is merely logged, so opening or closing a window
  // never depends on it.
  hubManager.chatServer.updateRoomActiveTime({ RoomId: roomId, IsActive: isActive }).catch(console.error)
}

async function loadGroupRoomMember({ commit, state }: ChatContext, { id: roomId, type }: Room) {
  // Undefined means no fault, so for other types of room the missing request counts as a success.
  if (type !== roomType.DESCENDANT_GROUP) return undefined
  const { text } = await hubCall({
    name: 'loadGroupRoomMember',
    operation: 'LOAD_GROUP_ROOM_MEMBER',
    texts: { FORBID: messages.GET_GROUP_ROOM_MEMBER_FORBID },
    call: () => hubManager.chatServer.getGroupRoomMember({ RoomId: roomId }),
    done({ Members }) {
      // Members who are denied chat are dropped when the state asks for it. With the flag off all
      // are kept, and a reply without a list is committed as an empty one.
      const shown = Members?.filter(({ IsChatDenied }) => !(state.excludeIsChatDenied && IsChatDenied)) ?? []
      commit('CHAT_ADD_ROOM_MEMBER', { RoomId: roomId, Members: shown })
    },
  })
  return text
}

async function loadHistoryMessage({ commit }: ChatContext, { id: roomId }: Room) {
  const { reply, text } = await hubCall({
    name: 'getHistoryMessage',
    operation: 'LOAD_HISTORY_MESSAGE',
    texts: { FORBID: forbidden('LOAD_HISTORY_MESSAGE') },
    call: () => hubManager.chatServer.getHistoryMessage({ RoomId: roomId }),
  })
  // With an error text nothing is kept, even if the reply has messages. An empty list skips the
  // loop, so nothing is committed.
  const kept = (!text && reply?.Messages) || []
  // Walks from the end of the list to its start. With 1201 messages the slices are 701 to 1201,
  // 201 to 701 and 0 to 201; Math.max keeps the last start from going below zero, which slice
  // would count from the end.
  for (let end = kept.length; end > 0; end -= BLOCK) {
    // the newest come first, and the page stays responsive in between
    if (end < kept.length) await wait(0)
    const block = kept.slice(Math.max(0, end - BLOCK), end)
    commit('CHAT_ADD_ROOM_MESSAGES', { roomId, messages: block.map(ChatTransformer.transformRoomMessage) })
  }
  return text
}

/** Loads the members and the history of a room. Messages that are already there are not duplicated. */
export async function loadRoom(context: ChatContext, room: Room) {
  const { id: roomId } = room
  // This and the next commit run before the first await. A second opening during the load thus
  // finds the message container and the state 'loading', and doesn't load again.
  context.commit('CHAT_ADD_ROOM_MESSAGE_CONTAINER', { roomId })
  context.commit('CHAT_SET_HISTORY_STATE', { roomId, history: 'loading' })
  // One after the other, and a fault with the members doesn't keep the history from being loaded.
  // Either fault marks the room as failed, so the next opening loads both again.
  const faults = [await loadGroupRoomMember(context, room), await loadHistoryMessage(context, room)]
  context.commit('CHAT_SET_HISTORY_STATE', { roomId, history: faults.some(Boolean) ? 'failed' : 'loaded' })
  // some servers keep no history for visitors, which is no failure
  if (context.state.isAnonymity) return
  for (const text of faults) tellRoom(context, roomId, text, messageType.ERROR)
}

function closeRoomWindow({ commit }: ChatContext, roomId: string) {
  commit('CHAT_COLSE_ROOM_WINDOW', { roomId })
  updateRoomActiveTime(roomId, false)
}

function closeActivedRoomWindow(context: ChatContext, opened: Room) {
  // Rooms of another window group stay open, so a group and a direct chat can be shown side by
  // side.
  const group = getWindowGroupNumber(opened.type)
  for (const { id, type, showTime } of context.state.rooms.values()) {
    if (showTime && id !== opened.id && getWindowGroupNumber(type) === group) closeRoomWindow(context, id)
  }
}

export const roomActions = {
  /** Shows the room at once, and resolves when it is fully loaded. */
  async CHAT_OPEN_ROOM_WINDOW(context, { roomId, isAddCustomerServiceWaiting }) {
    const { commit, dispatch, state } = context
    const room = state.rooms.get(roomId)
    // An unknown room or one that is already open is left alone, so repeated calls are harmless.
    if (!room || room.showTime) return
    // Has to be read before loadRoom, which creates the message container and would make each room
    // look old.
    const isNew = !room.messages
    closeActivedRoomWindow(context, room)
    commit('CHAT_OPEN_ROOM_WINDOW', { roomId })
    commit('CHAT_UPDATE_ROOM_ON_TALK_STATE', { roomId, onTalkTime: new Date() })
    local.set(keys.LAST_CHATROOMID, roomId)

    if (isNew || room.history === 'failed') await loadRoom(context, room)
    // Tied to the first opening, so a reload after a failure doesn't add the question list a
    // second time.
    if (isNew && room.type === roomType.CUSTOMER_SERVICE) {
      if (isAddCustomerServiceWaiting) await dispatch('CHAT_ADD_CUSTOMER_SERVICE_WAITING')
      else addCustomerServiceQuestionList(context, roomId)
    }
    // the player may have left the room meanwhile
    if (room.showTime) dispatch('CHAT_SYSTEM_MESSAGE', { roomId })
  },

  CHAT_CLOSE_ROOM_WINDOW(context, { roomId, onTalkTime }) {
    // The server is told just when the window was really open. The talk time and the stored room
    // are updated in either case.
    if (context.state.rooms.get(roomId)?.showTime) closeRoomWindow(context, roomId)
    context.commit('CHAT_UPDATE_ROOM_ON_TALK_STATE', { roomId, onTalkTime })
    local.remove(keys.LAST_CHATROOMID)
  },

  async CHAT_RELOAD_HISTORY_MESSAGE(context, { roomId }) {
    const room = context.state.rooms.get(roomId)
    if (room) await loadRoom(context, room)
  },

  /** The messages disappear once the hub confirms it. */
  async CHAT_SET_HISTORY_MESSAGE_CLEAR_TIME(context, { roomId }) {
    const { text } = await hubCall({
      name: 'CHAT_SET_HISTORY_MESSAGE_CLEAR_TIME',
      operation: 'CLEAR_HISTORY_MESSAGE',
      texts: { FORBID: forbidden('CLEAR_HISTORY_MESSAGE') },
      call: () => hubManager.chatServer.setHistoryMessageClearTime({ RoomId: roomId }),
    })
    tellRoom(context, roomId, text)
  },

  CHAT_RECEIVE_HISTORY_MESSAGE_CLEAR_TIME({ commit }, payload) {
    commit('CHAT_REMOVE_ROOM_MESSAGE_BY_CLEAR_TIME', payload)
    commit('CHAT_UPDATE_MESSAGE_CLEAR_TIME', payload)
  },

  CHAT_RECEIVE_MESSAGE({ commit, state }, hubMessage) {
    const message = ChatTransformer.transformRoomMessage(hubMessage)
    const { roomId, userId } = message
    commit('CHAT_ADD_ROOM_MESSAGE', message)
    // An unknown room has no showTime either, so the mutation is also called for rooms that the
    // state doesn't have. The player's own messages never count as unread, but they do become the
    // last message.
    if (!state.rooms.get(roomId)?.showTime && userId !== state.userId) {
      commit('CHAT_INCREMENT_UNREAD_NUMBER', { roomId, increment: 1 })
    }
    commit('CHAT_UPDATE_LAST_MESSAGE', message)
  },

  /** Marks the room as read. */
  CHAT_SYSTEM_MESSAGE({ commit }, { roomId }) {
    // count sets the number, whereas increment in CHAT_RECEIVE_MESSAGE adds to it. The reset is
    // local and doesn't wait for the server.
    commit('CHAT_INCREMENT_UNREAD_NUMBER', { roomId, count: 0 })
    updateRoomActiveTime(roomId, true)
  },
} satisfies SomeActions
