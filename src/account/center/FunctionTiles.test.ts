/*
 * Checks that the customer service tile still opens the chat when every `postForm` request fails.
 * The tiles are mounted with the real section list for a player without WeChat binding; the tile
 * is found by its text and tapped, and the router must end at the chat address.
 */
import { expect, it, vi } from 'vitest'
import { FailedRequest, postForm } from '@/core/server/request'
import { mount } from '@/testing/mount'
import { newRouter } from '@/testing/newRouter'
import { openUserInfo } from '@/testing/userInfo'
import { offeredSections } from '../functions'
import FunctionTiles from './FunctionTiles.vue'

// `spy: true` keeps the real module, so `FailedRequest` stays a real class while `postForm` can be
// made to fail.
vi.mock('@/core/server/request', { spy: true })

it('customer service can be reached also when the question where it is has failed', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // the test router lacks the pages of the other tiles
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vi.mocked(postForm).mockRejectedValue(new FailedRequest(500))
  const close = openUserInfo()
  const router = newRouter('/', '/Chat')
  const props = { sections: offeredSections('tile', false), hasNoCard: false }
  const { element, unmount } = mount(FunctionTiles, props, router)
  const tile = await vi.waitUntil(() =>
    Array.from(element.querySelectorAll('button')).find(({ textContent }) => textContent === '在线客服'),
  )
  tile.click()
  await vi.waitFor(() => expect(router.currentRoute.value.fullPath).toBe('/Chat?isCustomerServiceRoom=1'))
  unmount()
  close()
})
