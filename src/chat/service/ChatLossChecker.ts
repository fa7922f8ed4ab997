/*
 * Compares once a minute how many customer service messages the server counts with how many are
 * held here, and reloads the history when some are lacking. What a reload cannot bring is
 * remembered by room, so that the same gap raises no alarm in the next round.
 */
import { hubManager } from '@/core/hub'
import { store } from '@/core/store'
import { repeat } from '@/core/timing/repeat'
import { ChatConstants } from '../core/constants'
import { type Room, roomsOfType } from '../core/records'

const { code, messageType, roomType } = ChatConstants

const INTERVAL = 60_000

/** The message types that the server counts. */
const counted: number[] = [messageType.TEXT, messageType.IMAGE, messageType.EMOTION]

/** How many messages of a room the server counts but never returns. */
const unreachable = new Map<string, number>()

async function checkMessageCount(room: Room, since: Date, serverCount: number) {
  const { id: roomId } = room
  // A function, because the reload changes the result.
  const lacking = () =>
    serverCount -
    (room.messages ?? []).filter(({ type, timestamp }) => counted.includes(type) && timestamp >= since).length
  const diffCount = lacking() - (unreachable.get(roomId) ?? 0)
  if (diffCount <= 0) return
  const before = lacking()
  await store.dispatch('CHAT_RELOAD_HISTORY_MESSAGE', { roomId })
  // Until the history is fully loaded the rest may still come, so it is not written off. A
  // negative value would look like a loss in the next round.
  if (room.history === 'loaded') unreachable.set(roomId, Math.max(0, lacking()))
  if (!room.showTime) {
    // Grows by what the reload really brought, which can be less than `diffCount`.
    store.commit('CHAT_INCREMENT_UNREAD_NUMBER', { roomId, increment: before - lacking() })
  }
  await hubManager.chatServer.addBrowserLog(`found loss chat message, diffCount=${diffCount}`)
}

/** Checks whether messages from customer service were lost, and loads them. */
export const ChatLossChecker = repeat(INTERVAL, async () => {
  const { chat } = store.state
  if (!chat?.isConnected) return
  // Rooms without a message list have nothing to compare.
  const room = roomsOfType(chat, roomType.CUSTOMER_SERVICE).find(({ messages }) => messages)
  if (!room) return
  const { Code, Count, StartTime } = await hubManager.chatServer.getHistoryMessageCount({
    RoomId: room.id,
    StartTime: room.messageClearTime?.toISOString(),
  })
  if (Code === code.SUCCESS) await checkMessageCount(room, new Date(StartTime), Count)
})
