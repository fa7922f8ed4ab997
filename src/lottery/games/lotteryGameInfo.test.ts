/*
 * Checks with canned replies how the loader narrows its requests and when it stops.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { postJSON } from '@/core/server/request'
import { type GameInfos, loadLotteryGameInfo } from './lotteryGameInfo'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
// The reset returns the mock, itself a function, which Vitest would run as a cleanup hook without
// the `void`.
beforeEach(() => void post.mockReset())

const answer = (...ids: number[]) => Object.fromEntries(ids.map((id) => [id, { DateTimeNow: Date.now() }]))

test('games that the server leaves out are asked for again until it answers none of them', async () => {
  post
    .mockResolvedValueOnce(answer(1, 2))
    // one that it knows nothing of spoils no other
    .mockResolvedValueOnce({ ...answer(3), 5: null })
    // an answer for a game that nobody asked for
    .mockResolvedValue(answer(1))
  const batches: GameInfos[] = []
  await loadLotteryGameInfo((batch) => batches.push(batch), { gameIds: [1, 2, 3, 4, 5], countdown: true })

  expect(post.mock.calls.map(([, body]) => (body as { GameIdList: number[] }).GameIdList)).toEqual([
    [1, 2, 3, 4, 5],
    [3, 4, 5],
    [4],
  ])
  // The null for 5 counts as an answer but enters no batch. The last reply leaves 4 unanswered,
  // which ends the loop after its batch is delivered.
  expect(batches.map(Object.keys)).toEqual([['1', '2'], ['3'], ['1']])
})
