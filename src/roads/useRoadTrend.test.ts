/*
 * Tests how the draws of a game stay current when replies and pushed draws cross. Requests are
 * held open until a test answers them, and the mocked hub hands over the handler that the
 * composable registers, so a test sets the exact order of events. What is shown is read back as
 * sums, which equal the sequence numbers because a draw has one number.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick, reactive } from 'vue'
import { LottoCategory } from '@/core/constants'
import { usePageHub } from '@/core/hub'
import { postJSON } from '@/core/server/request'
import { mountComposable } from '@/testing/mount'
import { useRoadTrend } from './useRoadTrend'

// With spy the module keeps its real code and only its calls are recorded; the reply is replaced
// before each test.
vi.mock('@/core/server/request', { spy: true })
vi.mock('@/core/hub')
const post = vi.mocked(postJSON)

/** Draws of one day, each with its sequence number as the number drawn. */
const issue = (SequenceNumber: number) => ({
  SerialNumber: String(1000 + SequenceNumber),
  SequenceNumber,
  WinningNumber: String(SequenceNumber),
  Date: '2026-03-01',
})

/** Every reply waits until the test sends it. */
let replies: ((issues: unknown) => void)[]
async function reply(sequences: number[] | null, request = replies.length - 1) {
  replies[request]?.(sequences?.map(issue) ?? null)
  // A timer runs after the pending promise steps, so the reply has been taken in by then.
  await new Promise((resolve) => setTimeout(resolve))
}

function open() {
  const game = reactive({ gameId: 168, categoryId: LottoCategory.FenFenCai as number })
  const page = mountComposable(() => useRoadTrend(game))
  // The latest registration belongs to the page that was just mounted.
  const push = vi.mocked(usePageHub).mock.lastCall?.[0].on?.ReceiveWinningNumber
  const draw = (sequence: number, LotteryID = 168) => push?.({ LotteryID, ...issue(sequence) })
  return { game, draw, shown: () => page.draws.map(({ sum }) => sum) }
}

beforeEach(() => {
  replies = []
  post.mockReset()
  post.mockImplementation(() => new Promise((resolve) => replies.push(resolve)))
})

test('a draw that comes while the set loads is not lost', async () => {
  const { draw, shown } = open()
  draw(4)
  draw(9, 5)
  // The reply is out of order on purpose: it must be sorted, then joined by draw 4, while draw 9
  // of game 5 is ignored.
  await reply([2, 1, 3])
  expect(shown()).toEqual([1, 2, 3, 4])
  draw(5)
  expect(shown()).toEqual([1, 2, 3, 4, 5])
  expect(post).toHaveBeenCalledTimes(1)
})

test('after a missed draw the set is loaded again', async () => {
  const { draw, shown } = open()
  await reply([1, 2])
  draw(4)
  expect(post).toHaveBeenCalledTimes(2)
  // the reply doesn't know the newest draw yet
  await reply([1, 2, 3])
  expect(shown()).toEqual([1, 2, 3, 4])
})

test('the set of a game that was left meanwhile is dropped', async () => {
  const { game, shown } = open()
  game.gameId = 5
  await nextTick()
  // The newer request is answered first, so the late reply to the old one could overwrite it.
  await reply([7], 1)
  await reply([1, 2], 0)
  expect(shown()).toEqual([7])
  expect(post.mock.lastCall?.[1]).toEqual({ GameId: 5, Quantity: 120 })

  game.categoryId = LottoCategory.MiaoMiaoCai
  await nextTick()
  expect(shown()).toEqual([])
  // Still two requests: a category without roads empties the list and asks for nothing.
  expect(post).toHaveBeenCalledTimes(2)
})
