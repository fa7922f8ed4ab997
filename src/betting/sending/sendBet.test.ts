/*
 * Tests bets, chases and all-in bets from the tap to the message, with the real store and local
 * storage but scripted server replies. Each test sets the replies, places a bet and then compares
 * the messages told, the requests sent, the balance and whether the picks were cleared. Many
 * replies change the store or leave the page before they return, which puts an event exactly
 * between two steps of the sending. Every test starts at issue 1001 with a balance of 1000.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { BetVerificationResult } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { FailedRequest, postForm, postJSON } from '@/core/server/request'
import { store, useStoreModule } from '@/core/store'
import { wait } from '@/core/timing/wait'
import type { LotteryTicket } from '@/plays/model/ticket'
import { openUserInfo } from '@/testing/userInfo'
import { $dialog } from '@/ui/dialogs'
import { heldBalance } from '@/ui/frame/heldBalance'
import { releasePage } from '@/ui/loading'
import { addToCart } from '../betZone'
import { betModule } from '../game/betModule'
import { instantDraw, revealed } from '../instantDraw/instantDraw'
import { sendBet, sendChase } from './sendBet'
import { openShowHandDialog } from './showHand'

// `spy` keeps the module's real code and merely wraps its functions, so `FailedRequest` still
// works while a request without a scripted reply would run for real.
vi.mock('@/core/server/request', { spy: true })
const post = vi.mocked(postJSON)
const warning = vi.spyOn($dialog, 'warning')

/**
 * Costs 1 bet × unit 2 × multiple 1 = 2, which is why the accepted reply below has a balance of
 * 998 after 1000.
 */
const ticket: LotteryTicket = { betTypeCode: 1, number: '1,2,3,4,5', count: 1, unit: 2, multiple: 1 }
const accepted = { Success: true, WalletAmount: 998, Bets: [] }
const clear = vi.fn()

const bet = (tickets = [ticket], checks: (() => boolean | Promise<boolean>)[] = []) =>
  sendBet({ tickets: () => tickets, checks, clear })
const told = () => warning.mock.calls.map(([text]) => text)
/**
 * Counts bets alone. The question whether a password is needed uses `postJSON` too, under another
 * path.
 */
const sent = () => post.mock.calls.filter(([path]) => path === '/api/Bet/Confirm')

/** Mocks the reply to the bet. No bet password is needed. */
function answer(reply: () => unknown) {
  // As the function is async, a `reply` that throws turns into a rejected request, just like one
  // that returns a rejected promise.
  post.mockImplementation(async (path) =>
    path === '/api/Bet/Confirm' ? reply() : { Code: BetVerificationResult.UNBOUND },
  )
}

/**
 * Gives `useStoreModule` an active effect scope, as there is no component here to provide one.
 */
const page = effectScope()
let closeUserInfo = () => {}

beforeEach(() => {
  // Forgets the calls but not the implementations, so the usual replies are set again below.
  vi.clearAllMocks()
  localStorage.clear()
  warning.mockResolvedValue(undefined as never)
  closeUserInfo = openUserInfo({ walletAmount: 1000, isWalletKnown: true })
  const module = betModule()
  // Play 1 is open and play 2 is closed. Tests that need a closed play use code 2.
  Object.assign(module.state, {
    gameId: 1,
    currentIssue: { serialNumber: '1001' },
    betTypeInfos: { 1: { State: true }, 2: { State: false } },
  })
  page.run(() => useStoreModule('bet', module))
  answer(() => accepted)
})
afterEach(() => closeUserInfo())

it('bets the given tickets on the open issue, clears them and shows the new balance', async () => {
  await bet()
  expect(sent()[0]?.[1]).toMatchObject({ LotteryGameID: 1, SerialNumber: '1001', Bets: [{ BetTypeCode: 1 }] })
  expect(told()).toEqual(['投注成功'])
  expect(clear).toBeCalledTimes(1)
  expect(store.state.userinfo.walletAmount).toBe(998)
})

it('makes one bet of two taps, also while a question is open, and can bet again afterwards', async () => {
  let answerQuestion = (_: boolean) => {}
  const question = () => new Promise<boolean>((resolve) => (answerQuestion = resolve))
  const first = bet([ticket], [question])
  await vi.waitFor(() => expect(answerQuestion).toHaveLength(1))
  // Returns while the first bet still waits for its answer, so a second tap is dropped and not
  // queued.
  await bet()
  answerQuestion(true)
  await first
  expect(sent()).toHaveLength(1)
  // Shows that the lock is released once the first bet is through.
  await bet()
  expect(sent()).toHaveLength(2)
})

const unknown = '投注结果未知，请先查看投注记录'

// Separates a certain refusal from an open outcome. No reply, an empty one or a status of 500 or
// 503 may hide a bet that stands, so the player is sent to the records. A 400 or a reply with
// `Success: false` is a plain failure. The server's own words are shown with `<` escaped, and a
// message that is empty or not a text gives way to the general one.
describe('keeps the picks and tells why when', () => {
  const fail = (status: number) => () => {
    throw new FailedRequest(status)
  }

  it.each([
    ['no reply came: the bet may stand', fail(0), unknown],
    ['the reply holds nothing', () => null, unknown],
    ['the server failed, perhaps after it took the bet', fail(500), unknown],
    ['the server is overloaded', fail(503), unknown],
    ['the server turns the request down', fail(400), '投注失败'],
    ['it refuses', () => ({ Success: false, ErrorMessage: '馀额<不足' }), '馀额&lt;不足'],
    ['it refuses without a word', () => ({ Success: false, ErrorMessage: '' }), '投注失败'],
    ['it refuses with a record', () => ({ Success: false, ErrorMessage: { Code: 7 } }), '投注失败'],
  ])('%s', async (_, reply, text) => {
    vi.spyOn(console, 'error').mockImplementation(() => {})
    answer(reply)
    await bet()
    expect(told()).toEqual([text])
    expect(clear).not.toBeCalled()
  })
})

it('remembers a bet on its way until the answer is there, or the player has read that none came', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const remembered = () => AppStorage.local.get('UNANSWERED')
  answer(() => {
    // Checked inside the reply, because the note has to be stored before the answer arrives: a
    // page closed in between would lose it otherwise.
    expect(remembered()).toMatchObject([{ text: unknown }])
    return accepted
  })
  await bet()
  expect(remembered()).toEqual([])

  let read = (_: never) => {}
  // Leaves the warning open until `read` is called. The bet itself ends before that, but the note
  // stays until the player has closed the message.
  warning.mockReturnValueOnce(new Promise((resolve) => (read = resolve)))
  answer(() => Promise.reject(new FailedRequest(0)))
  await bet()
  expect(remembered()).toHaveLength(1)
  read({} as never)
  await vi.waitFor(() => expect(remembered()).toEqual([]))

  // This warning is never closed, yet nothing stays remembered, since a 400 leaves no doubt about
  // the bet.
  warning.mockReturnValueOnce(new Promise(() => {}))
  answer(() => Promise.reject(new FailedRequest(400)))
  await bet()
  expect(remembered()).toEqual([])
})

// The bet costs 2 and the balance was 1000. A loss of 2, 2.1 or 1 could come from this bet in
// spite of the refusal, so the player is told that the result is unknown. A loss of 0 shows that
// nothing was taken, and one of 200 is too much for this bet.
it.each([
  ['its cost', 998, [unknown]],
  ['its cost and a fee', 997.9, [unknown]],
  ['a part of it', 999, [unknown]],
  ['nothing', 1000, []],
  ['another amount, as other bets cost it', 800, []],
])('after a refusal with %s gone from the balance on screen', async (_, balance, notices) => {
  AppStorage.local.set(AppStorage.keys.ACCESS_TOKEN, 'token')
  vi.mocked(postForm).mockResolvedValueOnce(balance)
  // The refusal carries a balance of 0, which must not be shown: the balance expected at the end
  // is the one that `postForm` loads.
  answer(() => ({ Success: false, ErrorMessage: '请勿重复投注', Bets: [], WalletAmount: 0 }))
  await bet()
  // The comparison of balances goes on after `bet` has returned, so it gets a moment to finish.
  await wait(5)
  expect(told()).toEqual(['请勿重复投注', ...notices])
  expect(store.state.userinfo.walletAmount).toBe(balance)
})

it.each([
  ['took money', 998, [unknown]],
  ['took none', 1000, ['投注成功']],
])('the next bet waits until it is known whether the refused one %s', async (_, balance, notices) => {
  AppStorage.local.set(AppStorage.keys.ACCESS_TOKEN, 'token')
  // Replies after 20 ms, so the second bet starts while the balance is still being loaded. At 998
  // that bet ends without a success message; at 1000 it goes through.
  vi.mocked(postForm).mockImplementation(() => wait(20).then(() => balance))
  answer(() => ({ Success: false, ErrorMessage: '请勿重复投注' }))
  await bet()
  answer(() => accepted)
  await bet()
  expect(told()).toEqual(['请勿重复投注', ...notices])
})

it('calls an accepted bet accepted, whatever goes wrong after it', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  // Makes the step after the acceptance fail once. The player must still read that the bet was
  // accepted, or might place it again.
  clear.mockImplementationOnce(() => {
    throw new Error('the page is gone')
  })
  await bet()
  expect(told()).toEqual(['投注成功'])
})

// Each case ends before the request, with one message. In the last one the only ticket is for
// closed play 2, so filtering leaves nothing to send.
it.each([
  ['nothing is picked', [], '请选择号码'],
  ['the multiple is emptied', [{ ...ticket, multiple: 0 }], '倍数必须为正整数'],
  ['the multiple is too large', [{ ...ticket, multiple: 1e9 }], '倍数必须为正整数'],
  [
    'every play is closed',
    [{ ...ticket, betTypeCode: 2, betTypeName: '定位胆' }],
    '以下玩法维护,将进行自动过滤<br>定位胆-1,2,3,4,5',
  ],
])('sends nothing when %s', async (_, tickets, text) => {
  await bet(tickets)
  expect(told()).toEqual([text])
  expect(sent()).toEqual([])
})

it('sends nothing when the issue has closed while a question was open', async () => {
  const issueCloses = () => {
    // The update has no current issue, so none is open by the time the question is answered. The
    // issue therefore has to be looked at after the checks, not just at the tap.
    store.commit('BET_UPDATE_ISSUE_INFO', { issueInfo: { DateTimeNow: 0 } })
    return true
  }
  await bet([ticket], [issueCloses])
  expect(told()).toEqual(['暂停下注'])
  expect(sent()).toEqual([])
})

it.each([
  ['a bet', () => bet()],
  [
    'a chase',
    () =>
      sendChase({
        tickets: () => [ticket],
        issues: () => [{ serialNumber: '1003', multiple: 1 }],
        stopIfWin: true,
        clear,
      }),
  ],
])('%s stops when another issue has opened while the password was typed', async (_, place) => {
  // The new issue closes at 9 and the time is 0, so it is open itself. The bet stops because the
  // picks were meant for 1001, and the chase stops too, although the issue it names, 1003, is
  // still to come.
  const nextIssue = { SerialNumber: '1002', StartTimeStamp: 0, CloseTimeStamp: 9 }
  post.mockImplementation(async () => {
    store.commit('BET_UPDATE_ISSUE_INFO', { issueInfo: { DateTimeNow: 0, CurrentIssue: nextIssue } })
    return { Code: BetVerificationResult.UNBOUND }
  })
  await place()
  // The question about the password is the last request: neither the bet nor the chase goes out.
  expect(post.mock.calls.map(([path]) => path)).toEqual(['/api/Bet/GetBetVerification'])
  expect(told()).toEqual(['该期已关盘，无法下注'])
  expect(clear).not.toBeCalled()
})

it.each([true, false])(
  'a chase names its issues and whether a win ends it (%s), and shows the new balance',
  async (stopIfWin) => {
    post.mockImplementation(async (path) =>
      path === '/api/Bet/Schedule' ? accepted : { Code: BetVerificationResult.UNBOUND },
    )
    // The multiple of 3 belongs to the issue and is sent in `Schedules`, apart from the ticket's
    // own multiple of 1.
    const issues = () => [{ serialNumber: '1001', multiple: 3 }]
    await sendChase({ tickets: () => [ticket], issues, stopIfWin, clear })
    expect(post.mock.lastCall?.[1]).toMatchObject({
      StopIfWin: stopIfWin,
      Schedules: [{ SerialNumber: '1001', Multiple: 3 }],
    })
    expect(told()).toEqual(['追号成功'])
    expect(store.state.userinfo.walletAmount).toBe(998)
  },
)

it('all in stops when another issue has opened during the question', async () => {
  vi.mocked(postForm).mockResolvedValue(1000)
  // Opens issue 1002 while the dialog is up and then confirms, so the agreement comes too late for
  // issue 1001.
  vi.spyOn($dialog, 'open').mockImplementation((async () => {
    const CurrentIssue = { SerialNumber: '1002', StartTimeStamp: 0, CloseTimeStamp: 9 }
    store.commit('BET_UPDATE_ISSUE_INFO', { issueInfo: { DateTimeNow: 0, CurrentIssue } })
    return 'confirm'
  }) as never)
  const zone = { count: 1, createTickets: async () => [ticket], clear }
  const describe = () => ({ betTypeName: '五星', numbers: ['1'] })
  await openShowHandDialog({ zone, unit: 2, multiple: { value: 1 }, describe })
  expect(told()).toEqual(['该期已关盘，无法下注'])
  expect(sent()).toEqual([])
})

describe('with one of its plays closed', () => {
  // One ticket costs 1 × 2 × 5 = 10. The two together would be 20, but the closed one must not
  // count towards the sum in the question.
  const half = { ...ticket, multiple: 5 }
  const tickets = [half, { ...half, betTypeCode: 2, betTypeName: '定位胆' }]
  const chase = () =>
    sendChase({
      tickets: () => tickets,
      // Issues 1001 and 1002 with multiples 1 and 2, so the open ticket costs 10 × 1 + 10 × 2 =
      // 30.
      issues: () => [1, 2].map((multiple) => ({ serialNumber: `100${multiple}`, multiple })),
      stopIfWin: false,
      clear,
    })

  it.each([
    ['a bet', () => bet(tickets), true, 10],
    ['a bet', () => bet(tickets), false, 10],
    ['a chase', chase, true, 30],
  ])('%s goes out without it only if the player agrees to the new sum', async (_, place, state, sum) => {
    const confirm = vi.spyOn($dialog, 'confirm').mockResolvedValueOnce({ state } as never)
    await place()
    expect(confirm.mock.lastCall?.[0]).toBe(
      `<p>以下玩法维护,将进行自动过滤<br>定位胆-1,2,3,4,5</p><p>其余注单共${sum}元，是否确认投注 ?</p>`,
    )
    const bodies = post.mock.calls.filter(([path]) => path.match(/Confirm|Schedule/)).map(([, body]) => body)
    // The lists must have equal length, so this also proves that one request went out with one
    // ticket, or none at all after a refusal.
    expect(bodies).toMatchObject(state ? [{ Bets: [{ BetTypeCode: 1 }] }] : [])
  })
})

it('sends nothing once the player has gone to another page', async () => {
  post.mockImplementation(async () => {
    // Leaves the page between the password question and the bet, the last moment at which stopping
    // costs nothing.
    releasePage()
    return { Code: BetVerificationResult.UNBOUND }
  })
  await bet()
  expect(sent()).toEqual([])
  expect(told()).toEqual(['投注失败'])
})

// Once the request is out, the bet can't be taken back, so its result is still told. By then the
// page may show another game with new picks, which must be neither cleared nor covered by an
// instant draw.
describe('when the player has gone to another page before the reply', () => {
  const refusal = { Success: false, ErrorMessage: '余额不足' }

  it.each([
    ['an accepted bet', false, accepted, '时时彩:投注成功'],
    ['an accepted bet on an instant draw', true, accepted, '时时彩:投注成功'],
    ['a refused one', false, refusal, '时时彩:余额不足'],
  ])('%s is told with its game, and what is picked by then stays', async (_, isMiaoMiao, reply, text) => {
    Object.assign(store.state.bet ?? {}, { gameName: '时时彩', isMiaoMiao })
    answer(() => {
      releasePage()
      // Another game is open when the reply comes. The message must still name 时时彩, so the name
      // has to be taken before the request.
      Object.assign(store.state.bet ?? {}, { gameName: '秒秒彩', isMiaoMiao: true })
      return reply
    })
    await bet()
    expect(told()).toEqual([text])
    expect(clear).not.toBeCalled()
    expect(instantDraw.value).toBeUndefined()
  })
})

describe('on an instant draw', () => {
  beforeEach(() => void Object.assign(store.state.bet ?? {}, { isMiaoMiao: true }))

  // Two balances are kept apart: the wallet takes the new 5000 at once, while the display stays at
  // 1000 so that it doesn't give away the result.
  it('holds back the balance on show until the card is scratched, and never the one that money checks read', async () => {
    answer(async () => {
      // meanwhile the app loads the balance, and the player taps again
      store.commit('USER_INFO_WALLET_AMOUNT', { walletAmount: 5000 })
      // The second tap must not hold the balance anew, or the display would change to 5000 before
      // the card is scratched.
      await bet()
      expect(heldBalance.value).toBe(1000)
      return { ...accepted, WalletAmount: 5000 }
    })
    await bet()
    expect([heldBalance.value, store.state.userinfo.walletAmount]).toEqual([1000, 5000])
    revealed()
    expect(heldBalance.value).toBeUndefined()
  })

  // Without an accepted bet there is no card to scratch, so the balance has to be released right
  // away.
  it.each([
    ['refused', () => ({ Success: false, ErrorMessage: '余额不足' })],
    ['without an answer', () => Promise.reject(new FailedRequest(0))],
  ])('shows the balance after a bet that is %s', async (_, reply) => {
    answer(reply)
    await bet()
    expect(heldBalance.value).toBeUndefined()
  })
})

it('tells who wants to add to the cart that a bet is on its way', async () => {
  const zone = { count: 1, createTickets: async () => [ticket], clear }
  let added = true
  answer(async () => {
    // Runs while the bet waits for its reply. The refusal is therefore told before the success,
    // and `addToCart` returns false.
    added = await addToCart(zone)
    return accepted
  })
  await bet()
  expect(added).toBe(false)
  expect(told()).toEqual(['上一笔投注仍在处理中，请稍候', '投注成功'])
})

it('sends nothing and keeps no token when the server does not let the player bet', async () => {
  // The reply has a token despite its code, so the code has to decide whether the token is stored.
  post.mockResolvedValue({ Code: BetVerificationResult.FAIL, BetGuid: 'token' })
  await bet()
  expect(sent()).toEqual([])
  expect(AppStorage.local.get(AppStorage.keys.BET_VERIFICATION)).toBeFalsy()
})

// The second bet takes the stored token, so two bets lead to one question.
it('asks once a login whether the bet password is needed, and sends its token along', async () => {
  post.mockImplementation(async (path) =>
    path === '/api/Bet/Confirm' ? accepted : { Code: BetVerificationResult.SUCCESS, BetGuid: 'token' },
  )
  await bet()
  await bet()
  expect(post.mock.calls.filter(([path]) => path === '/api/Bet/GetBetVerification')).toHaveLength(1)
  expect(sent().map(([, body]) => (body as { BetGuid: string }).BetGuid)).toEqual(['token', 'token'])
  expect(AppStorage.local.get(AppStorage.keys.BET_VERIFICATION)).toBe('token')
  // The accepted reply brings the balance along, so it isn't loaded separately.
  expect(postForm).not.toBeCalled()
})

it('asks for the bet password again when the server no longer knows the pass', async () => {
  const { keys, local } = AppStorage
  // Stands for a pass from an earlier bet, so the first bet goes out without asking.
  local.set(keys.BET_VERIFICATION, 'lapsed')
  local.set(keys.BET_EVER_VERIFIED, true)
  answer(() => ({ Success: false, ErrorMessage: '余额不足' }))
  await bet()
  // A refusal for another reason keeps the pass: the bet was the sole request.
  expect(post).toBeCalledTimes(1)

  answer(() => ({ Success: false, ErrorMessage: '请先验证投注密码' }))
  await bet()
  answer(() => accepted)
  await bet()
  expect(post.mock.lastCall?.[0]).toBe('/api/Bet/Confirm')
  // Calls 0 and 1 are the two refused bets. The second refusal asks for the password and drops the
  // pass, so call 2 is the question again and call 3 the bet.
  expect(post.mock.calls[2]?.[0]).toBe('/api/Bet/GetBetVerification')
})
