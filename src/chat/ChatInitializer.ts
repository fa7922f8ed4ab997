import { store } from '@/core/store'

/** Starts the chat with the app. All of it is loaded on its own, so that no page waits for it. */
export const ChatInitializer = {
  async initialize() {
    const { startChat } = await import('./core/startChat')
    // the page that is open may have one already, its player's or a visitor's
    if (!store.state.chat) await startChat()
  },
}
