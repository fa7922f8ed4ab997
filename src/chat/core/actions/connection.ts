/*
 * Brings the chat up to date after the connection has come back. Open rooms are loaded again and
 * reported to the server as open, closed ones lose their old messages, and the unread counts are
 * fetched last.
 */
import { hubManager } from '@/core/hub'
import type { ChatContext, SomeActions } from '../chatModule'
import { loadRoom, updateRoomActiveTime } from './rooms'

async function refreshUnreadCount({ commit, state }: ChatContext) {
  try {
    const { Rooms } = await hubManager.chatServer.getRoomUnreadCount()
    for (const { RoomId, UnreadCount } of Rooms ?? []) {
      // An open room is being read, so it gets no unread count.
      const isOpen = state.rooms.get(RoomId)?.showTime
      if (!isOpen) commit('CHAT_INCREMENT_UNREAD_NUMBER', { roomId: RoomId, count: UnreadCount })
    }
  } catch (error) {
    // A failure here is only logged, so the reconnect itself still completes.
    console.error(error)
  }
}

export const connectionActions = {
  /** Reloads the open rooms after a reconnect. The others are reloaded when they are opened. */
  async CHAT_SIGNALR_STATE_CHANGED(context, { oldState, newState }) {
    const { commit, state } = context
    commit('CHAT_SET_CONNECTION_STATE', { isConnected: newState })
    // Goes on only when the state turns from disconnected to connected.
    if (oldState || !newState) return
    for (const room of state.rooms.values()) {
      // Not awaited, so the rooms load side by side and a slow one doesn't hold up the steps
      // below.
      if (room.showTime) loadRoom(context, room)
      else if (room.messages) commit('CHAT_REMOVE_ROOM_MESSAGE_CONTAINER', { roomId: room.id })
    }
    if (state.isAnonymity) return
    // the server has forgotten which rooms are open
    for (const { id, showTime } of state.rooms.values()) if (showTime) updateRoomActiveTime(id, true)
    await refreshUnreadCount(context)
  },
} satisfies SomeActions
