/*
 * Exercises reading and saving of favourites against mocked requests, with the real cache in
 * `localStorage` between them. By default the server answers with one lobby record, so a test can
 * tell from the result and the number of calls whether the cache or the server answered.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { CollectionType } from '../constants'
import { getCollection, saveCollection } from './collections'
import { postForm, postJSON } from './request'

vi.mock('./request', { spy: true })
const get = vi.mocked(postForm)
const post = vi.mocked(postJSON)
const { DRAW_LOBBY, GAME_MOBILE } = CollectionType

const lobby = { Type: 'DRAW_LOBBY', Data: '["lottery-ssc_60"]' }

beforeEach(() => {
  localStorage.clear()
  get.mockReset().mockResolvedValue([lobby])
  post.mockReset()
})

test('the lists of a player are loaded once an hour', async () => {
  expect(await getCollection('anna', DRAW_LOBBY)).toEqual(['lottery-ssc_60'])
  // The first call stored the records of all types, so a type without a record gives an empty list
  // and needs no second request.
  expect(await getCollection('anna', GAME_MOBILE)).toEqual([])
  expect(get).toHaveBeenCalledTimes(1)
  await getCollection('bert', DRAW_LOBBY)
  expect(get).toHaveBeenCalledTimes(2)
  expect(await getCollection('', DRAW_LOBBY)).toEqual([])
  expect(get).toHaveBeenCalledTimes(2)
})

test('a saved list is read back, and an empty one is deleted', async () => {
  await getCollection('anna', DRAW_LOBBY)
  post.mockResolvedValueOnce({ Type: 'GAME_MOBILE', Data: '["lottery-k3_4"]' })
  await saveCollection('anna', ['lottery-k3_4'], GAME_MOBILE)
  expect(await getCollection('anna', GAME_MOBILE)).toEqual(['lottery-k3_4'])

  // The delete call answers `true` rather than a record, so the cache must drop the old record
  // without adding the reply.
  post.mockResolvedValueOnce(true)
  await saveCollection('anna', [], DRAW_LOBBY)
  expect(post).toHaveBeenLastCalledWith('/api/Collection/DeleteCollection', { Type: 8 }, expect.anything())
  expect(await getCollection('anna', DRAW_LOBBY)).toEqual([])
  expect(await getCollection('anna', GAME_MOBILE)).toEqual(['lottery-k3_4'])
})

test('a reply that is no list is not cached', async () => {
  // A stored value that is no record list counts as absent, so the request is still sent.
  localStorage.setItem('COLLECTION_PREFIXanna', '{"value":{}}')
  get.mockResolvedValueOnce({})
  await expect(getCollection('anna', DRAW_LOBBY)).rejects.toThrow()
  expect(await getCollection('anna', DRAW_LOBBY)).toEqual(['lottery-ssc_60'])
})

test('saving fails if the server did not store the list', async () => {
  await getCollection('anna', DRAW_LOBBY)
  // An empty reply throws before the cache is touched, so the old list is still read.
  post.mockResolvedValueOnce(null)
  await expect(saveCollection('anna', ['lottery-k3_4'], DRAW_LOBBY)).rejects.toThrow()
  expect(await getCollection('anna', DRAW_LOBBY)).toEqual(['lottery-ssc_60'])
})
