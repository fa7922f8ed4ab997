import { hubManager } from '@/core/hub'
import { ChatConfig } from './ChatConfig'
import { deliver, LostAnswer } from './deliver'
import { systemFailed } from './hubCall'

interface Message {
  /** One of `messageType`. */
  Type: number
  Content: string
  NickName: string
}

/**
 * Sends a message to many rooms in batches. Resolves to the rooms that refused it, and to a `fault` text if a call
 * failed, after which no further batch is sent. Rooms that received the message are added to `reached`, even if that
 * turns out only later.
 */
export async function sendToRooms(
  roomIds: readonly string[],
  message: Message,
  batchSize = roomIds.length,
  reached = new Set<string>(),
) {
  const refused: { RoomId: string; Code: number }[] = []
  try {
    for (let sent = 0; sent < roomIds.length; sent += batchSize) {
      const RoomIds = roomIds.slice(sent, sent + batchSize)
      const { roomResults } = await deliver(RoomIds, message, () =>
        hubManager.chatServer.addMessageMulticast({ RoomIds, ...message }),
      )
      const left = roomResults.filter(({ Code }) => Code !== 0)
      refused.push(...left)
      const without = new Set(left.map(({ RoomId }) => RoomId))
      for (const id of RoomIds) if (!without.has(id)) reached.add(id)
    }
    return { refused }
  } catch (error) {
    console.error(error)
    if (!(error instanceof LostAnswer)) return { refused, fault: systemFailed('SEND_MESSAGE') }
    error.arrived.then((arrived) => {
      for (const [id, hasArrived] of arrived) if (hasArrived) reached.add(id)
    })
    await error.soon()
    const isDone = roomIds.every((id) => reached.has(id))
    return { refused, fault: isDone ? undefined : ChatConfig.messages.MULTICAST_UNKNOWN }
  }
}
