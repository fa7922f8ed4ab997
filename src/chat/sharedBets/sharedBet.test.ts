/*
 * Checks how a bet shared in the chat is compared with the platform's own games and plays, and how
 * it becomes an order. The mocked requests answer by path, and `detail` is the answer to any path
 * not named there. What does not fit gives undefined and a warning instead of a bet.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { LottoCategory } from '@/core/constants'
import { getJSON, postForm, postJSON } from '@/core/server/request'
import { useStoreModule } from '@/core/store'
import type { BetPlanRecord } from '@/follow/betPlan'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { $dialog } from '@/ui/dialogs'
import type { SharedContent } from '../core/content'
import * as sharedBet from './sharedBet'

// With `spy` the real functions stay in place until a test gives them an answer.
vi.mock('@/core/server/request', { spy: true })
const warning = vi.spyOn($dialog, 'warning')
const readSharedBet = (content: SharedContent) => sharedBet.readSharedBet(content, 'Tom')

const GAME = 60
const CREDIT = 7001
const names = { 5: '前三直选', 7: '中三直选', 9: '后三直选', 20: '任二', [CREDIT]: '大小' }

/**
 * The names and the position contradict the platform's data on purpose. The count is right:
 * "12,3,789" offers 2, 1 and 3 digits, which makes 2 × 1 × 3 = 6.
 */
const shared = {
  gameName: '双色球',
  lotteryGameID: GAME,
  betTypeName: '大小单双',
  betTypeCode: 5,
  multiple: 3,
  count: 6,
  betNumber: '12,3,789',
  position: '3,4,5',
}

let detail: Partial<BetPlanRecord> | null

beforeEach(() => {
  vi.clearAllMocks()
  warning.mockResolvedValue(undefined as never)
  effectScope().run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  detail = null
  vi.mocked(postJSON).mockImplementation(async (path) => {
    if (path === '/api/LotteryGame/Data') {
      return { [GAME]: { Name: '重庆时时彩', LotteryCategoryID: LottoCategory.ShiShiCai } }
    }
    return path.includes('GetCurrentIssue') ? { CurrentIssue: { SerialNumber: '601' } } : detail
  })
  const infos = Object.entries(names).map(([code, Name]) => [code, { Name, State: true, Awards: {} }])
  vi.mocked(getJSON).mockResolvedValue({ BetTypeInfos: Object.fromEntries(infos) })
})

describe('a shared bet', () => {
  it('is told and bet as our own play has it, whatever the sender calls it', async () => {
    const bet = await readSharedBet(shared)
    expect(bet).toMatchObject({ gameName: '重庆时时彩', betTypeName: '前三直选', count: 6, multiple: 3 })
    // Unit and multiple come from the player who follows, so 4 replaces the sender's 3. The
    // position is that of the play, not the "3,4,5" that was sent.
    expect(await bet?.order({ unit: 0.2, multiple: 4 })).toMatchObject({
      LotteryGameID: GAME,
      SerialNumber: '601',
      Bets: [{ BetTypeCode: 5, Number: '12,3,789', Position: '1,2,3', Unit: 0.2, Multiple: 4 }],
    })
  })

  it('of several plays costs as much as all of them', async () => {
    const bet = await readSharedBet({ ...shared, betTypeCode: 20386 })
    // The number makes 6 bets in each of three plays, so 18, although the message still says 6.
    expect(bet).toMatchObject({ betTypeName: '前三直选、中三直选、后三直选', count: 18 })
    const order = await bet?.order({ unit: 2, multiple: 1 })
    expect(order).toMatchObject({ Bets: [{ BetTypeCode: 5 }, { BetTypeCode: 7 }, { BetTypeCode: 9 }] })
  })

  // Each case breaks the bet in its own way: a count of 1 contradicts the 6 that the number makes,
  // and "12,3" fills only two of three places.
  it.each<[string, Partial<SharedContent>]>([
    ['names a smaller count', { count: 1 }],
    ['has a number that its play does not make', { betNumber: '12,3' }],
    ['has no number', { betNumber: undefined }],
    ['is of a game that the platform lacks', { lotteryGameID: 61 }],
    ['is of a play that the game lacks', { betTypeCode: 6, betNumber: '123', count: 1 }],
    ['is of unknown plays', { betTypeCode: 20999 }],
  ])('that %s is not followed', async (_name, changes) => {
    expect(await readSharedBet({ ...shared, ...changes })).toBeUndefined()
    expect(warning).toBeCalledWith('计划内容有误，无法跟投')
  })
})

describe('a plan of a play that only the plan room can count', () => {
  const plan = {
    ...shared,
    betTypeCode: CREDIT,
    count: 1,
    betNumber: '大',
    planID: 9,
    planName: 'ZQ1234567',
    history: [],
  }
  const record = {
    LotteryGameID: GAME,
    BetTypeCode: CREDIT,
    Count: 1,
    Number: '大',
    Position: '1',
    History: [],
  }

  it('is followed while the room still has it', async () => {
    detail = record
    expect(await readSharedBet(plan)).toMatchObject({ betTypeName: '大小', count: 1 })
    // The room now holds another number than the message, so the plan no longer matches.
    detail = { ...record, Number: '小' }
    expect(await readSharedBet(plan)).toBeUndefined()
  })

  it('is looked up only under a name that plan rooms have', async () => {
    // The record would match, so the refusal can only come from the name.
    detail = record
    expect(await readSharedBet({ ...plan, planName: '../../Contract/Accept' })).toBeUndefined()
    expect(vi.mocked(postJSON).mock.calls.filter(([path]) => path.includes('ZQBetPlan'))).toEqual([])
  })
})

it('a long number is loaded once, and so is the reason why it is gone', async () => {
  const load = vi.mocked(postForm)
  const long = { ...shared, betNumber: undefined }
  // A failed request must not be kept: the same key is loaded again below.
  load.mockRejectedValueOnce(new Error('no line'))
  await expect(readSharedBet({ ...long, cacheKey: 'a' })).rejects.toThrow()

  load.mockResolvedValue({ ErrorMessageCode: 0, PlanContent: '12,3,789' })
  for (const _ of [1, 2]) {
    expect(await readSharedBet({ ...long, cacheKey: 'a' })).toMatchObject({ number: '12,3,789' })
  }
  load.mockResolvedValue({ ErrorMessageCode: 1, ErrorMessage: '已过期' })
  for (const _ of [1, 2]) expect(await readSharedBet({ ...long, cacheKey: 'b' })).toBeUndefined()
  // The reason is loaded once but told at each attempt.
  expect(warning.mock.calls).toEqual([['已过期'], ['已过期']])
  // One failed and one good load for "a", and one for "b"; the repeated reads add none.
  expect(load).toBeCalledTimes(3)
})
