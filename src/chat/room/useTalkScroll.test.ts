import { expect, it, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { mountComposable } from '@/testing/mount'
import { ChatConstants } from '../core/constants'
import { type Room, type RoomMessage, setMessages } from '../core/records'
import { useTalkScroll } from './useTalkScroll'

const { TEXT } = ChatConstants.messageType

it('stands still between its steps in a busy talk', async () => {
  vi.useFakeTimers()
  const steps = vi.spyOn(window, 'scrollTo').mockImplementation(() => {})
  const room = reactive({ messages: [] }) as unknown as Room
  mountComposable(() => useTalkScroll(() => room))

  /** Counts the steps while a message comes every 200 milliseconds. */
  async function stepsIn(seconds: number) {
    steps.mockClear()
    for (let i = 0; i < 5 * seconds; i++) {
      const timestamp = new Date()
      const message = { messageId: `${Math.random()}`, userId: 'tom', type: TEXT, timestamp } as RoomMessage
      setMessages(room, [...(room.messages ?? []), message])
      await nextTick()
      await vi.advanceTimersByTimeAsync(200)
    }
    return steps.mock.calls.length
  }
  await stepsIn(1)
  expect(await stepsIn(4)).toBe(4)
  vi.useRealTimers()
})
