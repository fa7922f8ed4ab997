/*
 * Runs one broadcast through the mounted form with fake timers: an empty text, a slow answer that
 * refuses two of three players, then a retry. The steps build on each other, as the retry relies
 * on the text and the record of reached rooms that the failed attempt leaves behind.
 */
import { expect, it, vi } from 'vitest'
import { store } from '@/core/store'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { $dialog } from '@/ui/dialogs'
import { ChatConstants } from '../core/constants'
import { member, openTestChat, room } from '../core/testing'
import DescendantBroadcast from './DescendantBroadcast.vue'

const router = newRouter('/')

it('a long broadcast holds the lists, and names the players who have not got it', async () => {
  vi.useFakeTimers()
  const warning = vi.spyOn($dialog, 'warning').mockResolvedValue({} as never)
  const names = ['tom', 'eva', 'bob']
  const chat = openTestChat(...names.map((name) => room(name, { Members: [member(name)] })))
  const { FORBID } = ChatConstants.code
  // Only tom and bob are in the answer. The retry below shows that eva, who is not, counts as
  // reached.
  const refused = { roomResults: ['tom', 'bob'].map((RoomId) => ({ RoomId, Code: FORBID })) }
  // Holds for the first call only, so the retry gets the usual answer of the test chat.
  chat.server.addMessageMulticast.mockImplementationOnce(
    () => new Promise((resolve) => setTimeout(resolve, 1500, refused)),
  )
  const onClose = vi.fn()
  const { element, unmount } = mount(DescendantBroadcast, { onClose }, router)
  const send = () => element.querySelector('form')?.requestSubmit()
  const text = element.querySelector('textarea') as HTMLTextAreaElement
  const isMulticasting = () => store.state.chat?.isMulticasting

  send()
  // Advancing by 0 lets the pending promises and the rendering finish without moving the clock.
  await vi.advanceTimersByTimeAsync(0)
  expect(element.querySelector('[role=alert]')?.textContent).toBe('请输入群发消息内容!')
  text.value = '今晚开奖'
  text.dispatchEvent(new Event('input'))
  send()
  // The answer takes 1500 ms. The flag is still off at 999, goes on at 1000 and is off again once
  // the answer is there.
  await vi.advanceTimersByTimeAsync(999)
  expect(isMulticasting()).toBe(false)
  expect(element.querySelector('[role=alert]')).toBeNull()
  await vi.advanceTimersByTimeAsync(1)
  expect(isMulticasting()).toBe(true)
  await vi.advanceTimersByTimeAsync(500)
  expect(isMulticasting()).toBe(false)
  expect(element.querySelector('[role=alert]')?.textContent).toMatch(/^群发下级发生错误.*\ntom: .*\nbob: .*$/)

  // The text must stay untouched here, since any change to it would forget who has been reached
  // and send to eva again.
  send()
  await vi.advanceTimersByTimeAsync(1)
  // players who have it already get no second copy
  expect(chat.server.addMessageMulticast.mock.lastCall?.[0].RoomIds).toEqual(['tom', 'bob'])
  expect(warning).toBeCalledWith('群发消息，发送成功!')
  expect(onClose).toBeCalled()
  unmount()
  chat.close()
  vi.useRealTimers()
})
