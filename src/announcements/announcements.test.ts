/*
 * Follows the read marks and the unread count through loading, reading, revisiting and logging
 * out. The request function is replaced by prepared replies, while the store and the cache are the
 * real ones.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FailedRequest, postForm } from '@/core/server/request'
import { clearLoginSession } from '@/core/server/session'
import { store } from '@/core/store'
import { openUserInfo } from '@/testing/userInfo'
import { getAnnouncements, SetAnnouncementRead } from './announcements'

// Keeps the real exports, such as `FailedRequest`, and makes the functions spies that can be given
// replies.
vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postForm)
const unread = () => store.state.userinfo.unreadAnnouncement

let close = () => {}
beforeEach(() => {
  close = openUserInfo()
  clearLoginSession()
  post.mockReset().mockResolvedValueOnce([{ ID: 1, userRead: true }, { ID: 2 }, { ID: 3 }])
})
afterEach(() => close())

test('the notices are loaded once, and what was read since stays read until the player logs out', async () => {
  const [, second] = await getAnnouncements()
  expect(unread()).toBe(2)
  post.mockResolvedValue(true)
  // The first call marks the notice before it waits, so the second one returns without a request.
  if (second) await Promise.all([SetAnnouncementRead(second), SetAnnouncementRead(second)])
  expect(post.mock.calls.slice(1).map(([path]) => path)).toEqual(['/api/Annoucement/SetToRead/2'])
  expect(unread()).toBe(1)

  // The list comes from the cache, where notice 2 is still unread; its mark comes from the device.
  const again = await getAnnouncements()
  expect(again.map(({ userRead }) => userRead)).toEqual([true, true, false])
  expect(post).toBeCalledTimes(2)

  // If the cached list outlived the logout, the three notices would return instead of the empty
  // reply.
  clearLoginSession()
  post.mockResolvedValue([])
  expect(await getAnnouncements()).toEqual([])
  expect(unread()).toBe(0)
})

test('a notice whose reading the server does not know of is new again at the next visit', async () => {
  const [, second] = await getAnnouncements()
  // The failure comes before the device and the count are updated. The mark was only on this copy
  // of the notice.
  post.mockRejectedValue(new FailedRequest(0))
  await expect(second && SetAnnouncementRead(second)).rejects.toThrow()
  expect(unread()).toBe(2)
  expect((await getAnnouncements())[1]?.userRead).toBe(false)
})
