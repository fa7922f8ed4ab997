import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { repeat } from '@/core/timing/repeat'

const INTERVAL = 600_000

function isChatting() {
  const rooms = [...(store.state.chat?.rooms.values() ?? [])]
  return rooms.some(({ messageSendTime }) => Date.now() - (messageSendTime?.getTime() ?? 0) < INTERVAL)
}

/** Tells the server at intervals that the player is still chatting. */
export const ChatPingKeeper = repeat(INTERVAL, async () => {
  if (isChatting()) await postJSON('/api/Chat/Ping', {})
})
