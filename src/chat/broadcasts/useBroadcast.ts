import { ref, shallowRef, watch } from 'vue'
import { store } from '@/core/store'
import { useLock } from '@/ui/forms/useLock'
import { ChatConfig } from '../core/ChatConfig'
import { ChatConstants } from '../core/constants'

interface Broadcast {
  /** The rooms that it goes to. */
  roomIds(): string[]
  texts: { empty: string; tooLong(limit: number): string; noRoom: string }
  done(): void
}

/** Sends one text to many rooms. */
export function useBroadcast({ roomIds, texts, done }: Broadcast) {
  const inputMessage = ref('')
  const errorMessages = shallowRef<readonly string[]>([])
  const maxContentSize = ChatConfig.MESSAGE_CONTENT_MAX_SIZE
  /** Who has got the text gets no second one when the others are tried again. */
  const reached = new Set<string>()
  watch(inputMessage, () => reached.clear())

  function fault() {
    if (!inputMessage.value) return texts.empty
    if (inputMessage.value.length > maxContentSize) return texts.tooLong(maxContentSize)
    if (!roomIds().length) return texts.noRoom
  }

  async function send() {
    const reason = fault()
    errorMessages.value = reason
      ? [reason]
      : await store.dispatch('CHAT_SEND_MESSAGE_MULTICAST', {
          roomIds: roomIds(),
          type: ChatConstants.messageType.TEXT,
          content: inputMessage.value,
          reached,
        })
    if (!errorMessages.value.length) done()
  }

  const { isLocked, run } = useLock()
  return { inputMessage, errorMessages, maxContentSize, isLocked, submit: () => run(send) }
}
