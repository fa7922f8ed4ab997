import { shallowReactive } from 'vue'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import type { RedPackActivityContent } from '../core/content'

/** The red packets that are paid, but that no message has brought into their room yet, by room. */
export const unannounced = shallowReactive(new Map<string, RedPackActivityContent>())

/** Sends the message by which the members open the packet; whether the room has taken it. */
export async function announcePacket(roomId: string) {
  const { activityID, title } = unannounced.get(roomId) ?? {}
  const isSent = await store.dispatch('CHAT_SEND_MESSAGE', {
    roomId,
    type: ChatConstants.messageType.RED_PACK_ACTIVITY,
    content: JSON.stringify({ activityID, title }),
  })
  if (isSent) unannounced.delete(roomId)
  return isSent
}
