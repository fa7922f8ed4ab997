/*
 * Runs the ping and the loss check on a fake clock against a test chat with one customer service
 * room. Minutes pass by advancing the clock, which also moves `Date`, so the age of a message and
 * the intervals agree.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { store } from '@/core/store'
import { ChatConstants } from '../core/constants'
import { message, openTestChat, room } from '../core/testing'
import { ChatLossChecker } from './ChatLossChecker'
import { ChatPingKeeper } from './ChatPingKeeper'

const { roomType, messageType } = ChatConstants
const MINUTE = 60_000

let chat: ReturnType<typeof openTestChat>

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2024, 5, 12, 16) })
  chat = openTestChat(room('service', { Type: roomType.CUSTOMER_SERVICE }))
  // Both services are shared by the whole module, so one left running would reach into the next
  // test.
  return () => {
    ChatPingKeeper.stop()
    ChatLossChecker.stop()
    chat.close()
    vi.useRealTimers()
    vi.unstubAllGlobals()
  }
})

it('the server is told that the player chats only while he writes', async () => {
  const pings: number[] = []
  const start = Date.now()
  vi.stubGlobal('fetch', async () => {
    pings.push((Date.now() - start) / MINUTE)
    return new Response('true', { headers: { 'Content-Type': 'application/json' } })
  })
  const write = () =>
    store.dispatch('CHAT_SEND_MESSAGE', { roomId: 'service', type: messageType.TEXT, content: '你好' })

  ChatPingKeeper.start()
  await vi.advanceTimersByTimeAsync(MINUTE)
  await write()
  // returning to the page starts over
  ChatPingKeeper.stop()
  await vi.advanceTimersByTimeAsync(4 * MINUTE)
  ChatPingKeeper.start()
  await vi.advanceTimersByTimeAsync(40 * MINUTE)
  // The player writes at minute 1. The restart at minute 5 pings at once, as the message is 4
  // minutes old; at minute 15 it is 14 minutes old, over the limit of ten.
  expect(pings).toEqual([5])
})

it('messages that got lost are loaded, and what the history does not hold raises no second alarm', async () => {
  const getHistoryMessageCount = vi.fn(async () => ({ Code: 0, Count: 4, StartTime: 0 }))
  const addBrowserLog = vi.fn()
  Object.assign(chat.server, { getHistoryMessageCount, addBrowserLog })
  await store.dispatch('CHAT_OPEN_ROOM_WINDOW', { roomId: 'service' })
  store.dispatch('CHAT_RECEIVE_MESSAGE', message('service', 1))
  // Only a room that is not on show gains unread messages from a reload.
  await store.dispatch('CHAT_CLOSE_ROOM_WINDOW', { roomId: 'service' })
  const { getHistoryMessage } = chat.server
  // Forgets calls made while the room was opened, so that only reloads by the checker count.
  getHistoryMessage.mockClear()
  const Messages = [1, 2, 3].map((second) => message('service', second))
  getHistoryMessage.mockResolvedValue({ Code: 0, Messages })

  ChatLossChecker.start()
  await vi.advanceTimersByTimeAsync(10 * MINUTE)
  // One of four messages is held, so three are lacking. The reload brings two new ones, and the
  // last is written off, which keeps the later rounds quiet.
  expect(chat.find('service').unreadCount).toBe(2)
  expect(addBrowserLog.mock.calls).toEqual([['found loss chat message, diffCount=3']])
  expect(getHistoryMessage).toHaveBeenCalledTimes(1)
})
