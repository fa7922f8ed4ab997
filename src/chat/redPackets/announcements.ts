import { shallowReactive } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import type { RedPackActivityContent } from '../core/content'

const { local, keys } = AppStorage

/** The red packets that are paid, but that no message has brought into their room yet, by room. */
export const unannounced = shallowReactive(new Map<string, RedPackActivityContent>())

const key = () => keys.UNANNOUNCED_PACKETS + store.state.userinfo.userName
/** Who has paid and meets a broken line may well close the app. */
const keep = () => local.set(key(), [...unannounced])

/** Brings back what an earlier run of the app has left. */
export function recallPackets() {
  for (const [roomId, packet] of local.get<[string, RedPackActivityContent][]>(key()) ?? []) {
    unannounced.set(roomId, packet)
  }
}

/** Sends the message by which the members open the packet; whether the room has taken it. */
export async function announcePacket(roomId: string, packet: RedPackActivityContent) {
  unannounced.set(roomId, packet)
  keep()
  const isSent = await store.dispatch('CHAT_SEND_MESSAGE', {
    roomId,
    type: ChatConstants.messageType.RED_PACK_ACTIVITY,
    content: JSON.stringify(packet),
  })
  if (isSent) {
    unannounced.delete(roomId)
    keep()
  }
  return isSent
}
