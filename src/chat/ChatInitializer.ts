import { store } from '@/core/store'

/** Starts the chat together with the app. Its code is loaded separately so that no page waits for it. */
export const ChatInitializer = {
  async initialize() {
    const { startChat } = await import('./core/startChat')
    // the open page may have started a chat already, such as that of a visitor
    if (!store.state.chat) await startChat()
  },
}
