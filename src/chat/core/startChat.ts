import { type EffectScope, effectScope } from 'vue'
import { hubManager } from '@/core/hub'
import { store, useStoreModule } from '@/core/store'
import { chatModule } from './chatModule'
import { useChatHub } from './useChatHub'

export interface ChatOptions {
  /** Players who may not chat are left out of the rooms. */
  excludeIsChatDenied?: boolean
}

let chat: EffectScope | undefined
let isStarting = false

async function loadRooms({ excludeIsChatDenied }: ChatOptions) {
  try {
    const result = await hubManager.chatServer.getInitialData()
    const { hasChatExternalLink } = store.state.userinfo
    store.commit('CHAT_INIT_DATA', { result, hasChatExternalLink, excludeIsChatDenied })
  } catch (error) {
    console.error(error)
  } finally {
    isStarting = false
  }
}

/** Starts the player's chat, or brings its rooms up to date. A visitor's stays as it is. */
export function startChat(options: ChatOptions) {
  if (isStarting || store.state.chat?.isAnonymity) return
  isStarting = true
  if (!store.state.chat) {
    chat = effectScope(true)
    chat.run(() => {
      useStoreModule('chat', chatModule())
      // a start that has failed is made up for with the next connection
      useChatHub(() => {
        if (!store.state.chat?.loginId) startChat(options)
      })
    })
  }
  hubManager.addWorkOnConnected(() => loadRooms(options))
}

/** Ends the player's chat, if it has started. */
export function closeChat() {
  chat?.stop()
  chat = undefined
}
