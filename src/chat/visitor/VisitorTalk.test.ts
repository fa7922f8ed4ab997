/*
 * Sends three messages through the mounted component while the server rejects the first, and
 * counts after each one how often the visitor was put into the waiting queue.
 */
import { expect, it, vi } from 'vitest'
import { hubManager } from '@/core/hub'
import { mount } from '@/testing/mount'
import { ChatConstants } from '../core/constants'
import { openTestChat, room, startData } from '../core/testing'
import VisitorTalk from './VisitorTalk.vue'

vi.mock('../core/useChatHub')
vi.mock('@/core/timing/wait')
vi.mock('../room/RoomTalk.vue', () => ({ default: () => null }))
vi.mock('@/ui/frame/TopHeader.vue', () => ({ default: () => null }))

it('a visitor whose first message got lost is put into the queue with the next one', async () => {
  const { server, close } = openTestChat()
  const reInit = vi.spyOn(hubManager, 'reInit').mockResolvedValue()
  vi.spyOn(hubManager, 'addWorkOnConnected').mockImplementation((work) => work())
  const getInitialDataAnonymity = async () => {
    // The room has to carry the id that the component itself gave to reInit, so it is read from
    // the recorded call.
    const roomId = reInit.mock.calls[0]?.[0]?.roomId ?? ''
    return startData([room(roomId, { Type: ChatConstants.roomType.CUSTOMER_SERVICE })])
  }
  Object.assign(server, { getInitialDataAnonymity })
  server.addMessageAnonymity.mockRejectedValueOnce(new Error('no line'))

  const { element, unmount } = mount(VisitorTalk, { loginId: 'tom' })
  const field = await vi.waitUntil(() => element.querySelector('input'))
  // Only Date is faked, as the wait inside the loop needs a real setTimeout to fire.
  vi.useFakeTimers({ toFake: ['Date'] })
  // The lost first message makes the second queue again; the third leaves the count at 2.
  for (const queued of [1, 2, 2]) {
    field.value = '你好'
    field.dispatchEvent(new Event('input'))
    element.querySelector('button')?.click()
    await new Promise((resolve) => setTimeout(resolve))
    expect(server.addCustomerServiceWaiting).toBeCalledTimes(queued)
    vi.advanceTimersByTime(2000)
  }
  unmount()
  vi.useRealTimers()
  close()
})
