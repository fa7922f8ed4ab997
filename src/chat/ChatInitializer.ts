import type { ChatOptions } from './core/startChat'

/** Starts the chat with the app. All of it is loaded on its own, so that no page waits for it. */
export const ChatInitializer = {
  async initialize(options: ChatOptions) {
    const { startChat } = await import('./core/startChat')
    startChat(options)
  },
}
