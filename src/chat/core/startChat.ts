import { type EffectScope, effectScope } from 'vue'
import { hubManager } from '@/core/hub'
import { sharedRequest } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { chatModule } from './chatModule'
import { useChatHub } from './useChatHub'

let chat: EffectScope | undefined

/** Waits for the hub without a time limit. */
const loadRooms = sharedRequest(async () => {
  await new Promise<void>((isUp) => hubManager.addWorkOnConnected(isUp))
  const result = await hubManager.chatServer.getInitialData()
  const { hasChatExternalLink } = store.state.userinfo
  store.commit('CHAT_INIT_DATA', { result, hasChatExternalLink, excludeIsChatDenied: true })
})

/** Starts the player's chat, or reloads its rooms if it is running. */
export async function startChat() {
  if (!store.state.chat) {
    chat = effectScope(true)
    chat.run(() => {
      useStoreModule('chat', chatModule())
      // the chat learns of a reconnect only after this, so it still counts as disconnected
      useChatHub(() => {
        if (!store.state.chat?.isConnected) loadRooms().catch(console.error)
      })
    })
  }
  await loadRooms()
}

/** Stops the player's chat if it is running. */
export function closeChat() {
  chat?.stop()
  chat = undefined
}
