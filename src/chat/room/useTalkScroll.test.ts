/*
 * Checks how often a room scrolls and how many messages it renders. Messages are put into a bare
 * reactive room, and `scrollTo` is replaced by a mock, so only the calls and the `shown` list
 * count.
 */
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
      // The list must be a new array, because the composable watches the array itself and not its
      // contents.
      setMessages(room, [...(room.messages ?? []), message])
      await nextTick()
      await vi.advanceTimersByTimeAsync(200)
    }
    return steps.mock.calls.length
  }
  // The first message in an empty room scrolls at once, outside the throttle, so this second is
  // left out of the count.
  await stepsIn(1)
  // Twenty messages in four seconds, but one step a second.
  expect(await stepsIn(4)).toBe(4)
  vi.useRealTimers()
})

it('renders few messages at its end, however many come at once', async () => {
  vi.spyOn(window, 'scrollTo').mockImplementation(() => {})
  const room = reactive({ messages: [] }) as unknown as Room
  const page = mountComposable(() => useTalkScroll(() => room))

  function come(count: number, time: number) {
    const messageOf = (_: unknown, i: number) =>
      ({ messageId: `${time + i}`, userId: 'tom', type: TEXT, timestamp: new Date(time + i) }) as RoomMessage
    setMessages(room, [...(room.messages ?? []), ...Array.from({ length: count }, messageOf)])
  }
  come(100, 0)
  // At first 20 are shown; the block of 50 follows in a timeout after the scroll.
  await vi.waitFor(() => expect(page.shown).toHaveLength(50))
  // The rendered part starts at time 50, so these would make it 750. That is over twice the block,
  // and the watcher cuts it back to the newest 50.
  come(700, 1000)
  await nextTick()
  expect(page.shown).toHaveLength(50)
})
