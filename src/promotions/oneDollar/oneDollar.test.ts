/*
 * Feeds getRecords mocked tickets and checks the state, claim flag, order and texts of the rows it
 * builds from their JSON fields.
 */
import { expect, test, vi } from 'vitest'
import { postJSON } from '@/core/server/request'
import { getRecords } from './oneDollar'

vi.mock('@/core/server/request', { spy: true })

const json = JSON.stringify

test('each purchase says what has become of it, and a prize is claimed once', async () => {
  const drawn = { SerialNumber: '003', State: 1, GetGifState: 1, ConfirmTime: '2026-01-13T21:30:00' }
  // The index becomes the ID, so the rows come back in the reverse order of this list. The last
  // ticket has unreadable JSON in Extra and must still give a row.
  const Result = [
    { Prize: 0, ConditionExtra: json({ SerialNumber: '004', State: 0 }), Extra: json({ Number: '1,2,3' }) },
    { Prize: 50, ConditionExtra: json(drawn), Extra: json({ Number: '7', GetRewardRecord: null }) },
    { Prize: 50, ConditionExtra: json(drawn), Extra: json({ GetRewardRecord: {} }) },
    { Prize: 50, ConditionExtra: json({ ...drawn, GetGifState: 2 }), Extra: json({}) },
    { Prize: 0, ConditionExtra: json(drawn), Extra: '{broken' },
  ].map((ticket, ID) => ({ ID, Title: '耳机', ...ticket }))
  vi.mocked(postJSON).mockResolvedValue({ Result })

  const rows = (await getRecords()).map((row) => [row.ID, row.State, row.GetRewardBtn])
  expect(rows).toEqual([
    [4, '未中奖', false],
    [3, '已兑换', false],
    [2, '中奖', false],
    [1, '中奖', true],
    [0, '未开奖', false],
  ])
  // With falling IDs, the last two rows are tickets 1 and 0.
  const [won, waiting] = (await getRecords()).slice(-2)
  expect(won).toMatchObject({ Number: '7', SerialNumber: '003', ConfirmTime: '2026/01/13 21:30' })
  // Only the first comma is replaced, so '1,2,3' becomes '1-2,3'.
  expect(waiting).toMatchObject({ Number: '1-2,3', ConfirmTime: '' })
})
