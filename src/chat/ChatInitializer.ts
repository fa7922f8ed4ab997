/** Starts the chat with the app. All of it is loaded on its own, so that no page waits for it. */
export const ChatInitializer = {
  async initialize() {
    const { startChat } = await import('./core/startChat')
    await startChat()
  },
}
