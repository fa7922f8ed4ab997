/*
 * Dispatches the loading action into a failure and then into an empty answer, and watches the flag
 * after each.
 */
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { lottoinfoModule } from './lottoinfoModule'

vi.mock('@/core/server/request', { spy: true })

test('the lotteries count as loaded only when they are', async () => {
  vi.mocked(postJSON).mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({})
  effectScope().run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  await expect(store.dispatch('LOTTOGAME_DATA')).rejects.toThrow('offline')
  expect(store.state.lottoinfo.initialized).toBe(false)
  // The failed request was not kept, so this asks again; even an empty map is committed and sets
  // the flag.
  await store.dispatch('LOTTOGAME_DATA')
  expect(store.state.lottoinfo.initialized).toBe(true)
})
