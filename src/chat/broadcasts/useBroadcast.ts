import { shallowRef, watch } from 'vue'
import { store } from '@/core/store'
import { useLock } from '@/ui/forms/useLock'
import { ChatConfig } from '../core/ChatConfig'
import { ChatConstants } from '../core/constants'
import { useDraft } from '../room/drafts'

interface Broadcast {
  /** The key of its draft. */
  name: string
  /** The rooms that receive it. */
  roomIds(): string[]
  texts: { empty: string; tooLong(limit: number): string; noRoom: string }
  done(): void
}

/** The rooms that have received each draft, so that a retry doesn't send it to them twice. */
const reachedBy = new Map<string, Set<string>>()

/** Sends one text to many rooms. */
export function useBroadcast({ name, roomIds, texts, done }: Broadcast) {
  const inputMessage = useDraft(() => name)
  const errorMessages = shallowRef<readonly string[]>([])
  const maxContentSize = ChatConfig.MESSAGE_CONTENT_MAX_SIZE

  function forget() {
    reachedBy.delete(name)
    errorMessages.value = []
  }
  watch(inputMessage, forget, { flush: 'sync' })

  function fault() {
    if (!inputMessage.value) return texts.empty
    if (inputMessage.value.length > maxContentSize) return texts.tooLong(maxContentSize)
    if (!roomIds().length) return texts.noRoom
  }

  async function send() {
    errorMessages.value = []
    const reason = fault()
    const content = inputMessage.value
    const reached = reachedBy.get(name) ?? new Set()
    reachedBy.set(name, reached)
    errorMessages.value = reason
      ? [reason]
      : await store.dispatch('CHAT_SEND_MESSAGE_MULTICAST', {
          roomIds: roomIds(),
          type: ChatConstants.messageType.TEXT,
          content,
          reached,
        })
    if (errorMessages.value.length) return
    // the player may have left the page and started another text
    if (inputMessage.value === content) inputMessage.value = ''
    done()
  }

  const { isLocked, run } = useLock()
  return { inputMessage, errorMessages, maxContentSize, isLocked, submit: () => run(send) }
}
