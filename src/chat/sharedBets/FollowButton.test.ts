/*
 * Checks that the button opens the follow screen after the shared bet has been read, unless the
 * room is gone by then. The bet reader and the screen are mocked, and the count of opened views
 * tells the result.
 */
import { expect, it, vi } from 'vitest'
import { h } from 'vue'
import { mount } from '@/testing/mount'
import { provideChatViews } from '../useChatViews'
import FollowButton from './FollowButton.vue'
import { readSharedBet } from './sharedBet'

vi.mock('./sharedBet')
vi.mock('@/follow/FollowScreen.vue', () => ({ default: {} }))

const content = { gameName: '', lotteryGameID: 60, betTypeName: '', betTypeCode: 5, multiple: 1, count: 1 }

it.each([
  ['opens the page on which a bet is followed', false, 1],
  ['opens nothing once the player has left the room', true, 0],
])('%s', async (_name, hasLeft, pages) => {
  // Caught during setup, because the views must be provided by a component above the button.
  let views: ReturnType<typeof provideChatViews> | undefined
  const room = {
    setup() {
      views = provideChatViews()
      return () => h(FollowButton, { content, sender: 'Tom', isOwn: false })
    },
  }
  const { element, unmount } = mount(room)
  const read = vi.mocked(readSharedBet).mockReset()
  read.mockImplementation(async () => {
    if (hasLeft) unmount()
    return {} as never
  })
  element.querySelector('button')?.click()
  await vi.waitFor(() => expect(read).toBeCalled())
  // Lets the steps after the read finish; without it the case that expects no page would pass too
  // early.
  await new Promise((resolve) => setTimeout(resolve))
  expect(views?.opened.value).toHaveLength(pages)
})
