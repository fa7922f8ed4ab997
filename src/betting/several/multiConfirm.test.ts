/*
 * Exercises one bet on several games: how tickets are grouped into orders, what the player is
 * told, and which picks are cleared. The shared `tickets` stand for the screen and are read anew
 * by each call of the slip's function. A test can therefore change them from within `verify`,
 * which answers between the tap and the request that places the bet.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { BetVerificationResult } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { type GameTicket, multiConfirm } from './multiConfirm'

vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')

/**
 * Without a serial the ticket belongs to a game that has no open issue.
 */
const ticket = (lotteryGameId: number, number: string, issueSerialNumber?: string): GameTicket => ({
  lotteryGameId,
  issueSerialNumber,
  betTypeCode: 267,
  number,
  count: 1,
  unit: 1,
  multiple: 5,
})

let tickets: GameTicket[] = []
const clear = vi.fn()
const bet = () => multiConfirm({ tickets: () => tickets, clear })

const sent = () => post.mock.calls.filter(([path]) => path === '/api/Bet/MultiConfirm')
const told = () => warning.mock.calls.map(([text]) => text)

let verify = () => ({ Code: BetVerificationResult.UNBOUND as BetVerificationResult })
/**
 * Sets the reply for the bet itself; every other path is answered by `verify`.
 */
function answer(reply: () => unknown) {
  post.mockImplementation(async (path) => (path === '/api/Bet/MultiConfirm' ? reply() : verify()))
}

const page = effectScope()
let closeUserInfo = () => {}

beforeEach(() => {
  vi.clearAllMocks()
  // Several tests change the picks during verification, so a mark left by an earlier bet must not
  // remain.
  AppStorage.local.remove(AppStorage.keys.BET_EVER_VERIFIED)
  warning.mockResolvedValue(undefined as never)
  closeUserInfo = openUserInfo({ walletAmount: 1000 })
  page.run(() => useStoreModule('lottoinfo', lottoinfoModule()))
  // The name with a "<" shows that messages are escaped before they are joined with line breaks.
  const data = { 3: { Name: '时时彩' }, 7: { Name: '快<三' } }
  store.commit('SET_LOTTOGAME_DATA', { data: data as never })
  // The tickets of game 7 stand apart on purpose: they must still end up in one order, and game 7
  // comes first because it is seen first.
  tickets = [ticket(7, '大', '71'), ticket(3, ',,单,,', '31'), ticket(7, '小', '71')]
  verify = () => ({ Code: BetVerificationResult.UNBOUND })
})
afterEach(() => closeUserInfo())

it('sends each game its own order on its own issue', async () => {
  answer(() => ({ Success: true, ErrorMessage: {}, Bets: [], WalletAmount: 985 }))
  // Two taps at once must lead to a single request.
  await Promise.all([bet(), bet()])
  expect(sent()).toHaveLength(1)
  expect(sent()[0]?.[1]).toMatchObject([
    { LotteryGameID: 7, SerialNumber: '71', Bets: [{ Number: '大', Multiple: 5 }, { Number: '小' }] },
    { LotteryGameID: 3, SerialNumber: '31', Bets: [{ Number: ',,单,,', Unit: 1 }] },
  ])
  expect(told()).toEqual(['投注成功'])
  // Undefined stands for all games, as the whole bet was taken. The new balance fits the stake:
  // 1000 less 3 tickets of 5 is 985.
  expect(clear).toBeCalledWith(undefined)
  expect(store.state.userinfo.walletAmount).toBe(985)
})

const of7 = [{ LotteryGameId: 7 }]

// Empty reasons are skipped, so game 3 goes unnamed in the first case. The text under "All" comes
// last because keys that are whole numbers are listed before others. With no reason at all, the
// general failure text is used.
it.each([
  [
    'all are refused',
    { Success: false, ErrorMessage: { All: '余额不足', 7: '已截止', 3: '' } },
    '快&lt;三:已截止<br>余额不足',
    undefined,
  ],
  ['the server gives no reason', { Success: false, ErrorMessage: null }, '投注失败', undefined],
  [
    'one is refused',
    { Success: false, ErrorMessage: { 3: '已截止' }, Bets: of7 },
    '时时彩:已截止<br>快&lt;三:投注成功',
    [7],
  ],
  [
    'one is refused without a reason',
    { Success: false, ErrorMessage: {}, Bets: of7 },
    '快&lt;三:投注成功',
    [7],
  ],
])('when %s, only the games that were taken lose their picks', async (_, reply, text, cleared) => {
  answer(() => reply)
  await bet()
  expect(told()).toEqual([text])
  // If no game was taken, `clear` must not be called at all, since a call without ids would remove
  // every pick.
  expect(clear.mock.calls).toEqual(cleared ? [[cleared]] : [])
})

it('leaves out a game without an open issue and names it', async () => {
  answer(() => ({ Success: true }))
  tickets = [ticket(3, '大'), ticket(7, '大', '71')]
  await bet()
  expect(sent()[0]?.[1]).toMatchObject([{ LotteryGameID: 7 }])
  expect(told()).toEqual(['时时彩:暂停下注<br>快&lt;三:投注成功'])
  expect(clear).toBeCalledWith([7])

  // With no order left to send, the reason is shown and no request goes out, so the count of bets
  // stays at 1.
  tickets = [ticket(3, '大')]
  await bet()
  expect(sent()).toHaveLength(1)
  expect(told()[1]).toBe('时时彩:暂停下注')
})

it('leaves out a game whose issue has changed since the tap', async () => {
  answer(() => ({ Success: true }))
  // Game 3 moves from issue 31 to 32 after the tap. The player agreed to 31, so its ticket is held
  // back, while game 7 is still on 71 and is sent.
  verify = () => {
    tickets = [ticket(7, '大', '71'), ticket(3, '大', '32')]
    return { Code: BetVerificationResult.UNBOUND }
  }
  await bet()
  expect(sent()[0]?.[1]).toMatchObject([{ LotteryGameID: 7 }])
  expect(told()).toEqual(['时时彩:该期已关盘，无法下注<br>快&lt;三:投注成功'])
  expect(clear).toBeCalledWith([7])
})

it('sends what is still picked when the player has been verified', async () => {
  answer(() => ({ Success: true }))
  // Both picks of game 7 vanish during verification. The orders are made from the tickets as they
  // are afterwards, so only game 3 is bet.
  verify = () => {
    tickets = tickets.filter(({ lotteryGameId }) => lotteryGameId === 3)
    return { Code: BetVerificationResult.UNBOUND }
  }
  await bet()
  expect(sent()[0]?.[1]).toMatchObject([{ LotteryGameID: 3 }])
})

it('keeps the picks when it is unknown whether the bets were taken', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  answer(() => {
    // The request fails without an answer that takes or refuses the bets. Clearing the picks would
    // suggest that they were placed, so they stay and the player is sent to the betting records.
    throw new FailedRequest(0)
  })
  await bet()
  expect(told()).toEqual(['投注结果未知，请先查看投注记录'])
  expect(clear).not.toBeCalled()
})
