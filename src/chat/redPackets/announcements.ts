import { shallowReactive } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import type { RedPackActivityContent } from '../core/content'
import { findArrived } from '../core/findArrived'
import { keepEntries } from './keepEntries'

/** The red packets that are paid for but not announced in their room yet, by room. */
export const unannounced = shallowReactive(new Map<string, RedPackActivityContent>())

// a player who loses the connection after paying may well close the app
const { keep, recall } = keepEntries(unannounced, AppStorage.keys.UNANNOUNCED_PACKETS)
export const recallPackets = recall

async function announce(roomId: string, packet: RedPackActivityContent) {
  const type = ChatConstants.messageType.RED_PACK_ACTIVITY
  const content = JSON.stringify(packet)
  // an earlier attempt may have arrived, even one from before a restart
  const wasTried = unannounced.has(roomId)
  unannounced.set(roomId, packet)
  keep()
  const isThere = wasTried && (await findArrived([roomId], { Type: type, Content: content })).get(roomId)
  const isSent = isThere || (await store.dispatch('CHAT_SEND_MESSAGE', { roomId, type, content }))
  if (isSent) {
    unannounced.delete(roomId)
    keep()
  }
  return isSent
}

const underWay = new Map<string, Promise<boolean>>()

/**
 * Sends the message that lets the members open the packet, unless the room has it already. Resolves to whether it is
 * there. Calls made while one is under way share its result.
 */
export function announcePacket(roomId: string, packet: RedPackActivityContent) {
  const announced = underWay.get(roomId) ?? announce(roomId, packet).finally(() => underWay.delete(roomId))
  underWay.set(roomId, announced)
  return announced
}
