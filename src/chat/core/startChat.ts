import { type EffectScope, effectScope } from 'vue'
import { hubManager } from '@/core/hub'
import { sharedRequest } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { chatModule } from './chatModule'
import { useChatHub } from './useChatHub'

let chat: EffectScope | undefined

/** Waits for the hub as long as it takes. */
const loadRooms = sharedRequest(async () => {
  await new Promise<void>((isUp) => hubManager.addWorkOnConnected(isUp))
  const result = await hubManager.chatServer.getInitialData()
  const { hasChatExternalLink } = store.state.userinfo
  store.commit('CHAT_INIT_DATA', { result, hasChatExternalLink, excludeIsChatDenied: true })
})

/** Starts the player's chat, or brings its rooms up to date. */
export async function startChat() {
  if (!store.state.chat) {
    chat = effectScope(true)
    chat.run(() => {
      useStoreModule('chat', chatModule())
      // after a start that has failed, and after a break, which the chat hears of only after this
      useChatHub(() => {
        if (!store.state.chat?.isConnected) loadRooms().catch(console.error)
      })
    })
  }
  await loadRooms()
}

/** Ends the player's chat, if it has started. */
export function closeChat() {
  chat?.stop()
  chat = undefined
}
