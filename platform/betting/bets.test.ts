// @vitest-environment node
import { compress } from 'lzma'
import { beforeEach, describe, expect, it } from 'vitest'
import { crc16 } from '@/plays/model/crc16'
import { servePlatform, signInTo } from '../testing'

const SSC = 168
const INSTANT = 170
const platform = servePlatform()
let send: Awaited<ReturnType<typeof signInTo>>

beforeEach(async () => {
  await platform.control.reset()
  await platform.control.setClock(Date.parse('2026-03-01T12:00:10Z'))
  send = await signInTo(platform, 'playerone')
})

/**
 * Runs on through all tests, so that no two orders share a Guid; a repeated one would be refused.
 */
let orders = 0
/**
 * Builds an order for the issue on sale at the time of the call, so call it after moving the clock
 * or drawing. Fields of a bet override the default stake, and changes override the whole order,
 * Bets included.
 */
async function order(bets: object[], changes: object = {}, gameId = SSC) {
  const { CurrentIssue } = await send(`/api/Bet/IssueInfo/${gameId}`, {})
  const line = { Unit: 2, Multiple: 1, ReturnRate: 0, IsCompressed: false }
  return {
    LotteryGameID: gameId,
    SerialNumber: CurrentIssue.SerialNumber,
    Guid: `order ${++orders}`,
    Bets: bets.map((bet) => ({ ...line, ...bet })),
    ...changes,
  }
}

const fiveStar = { BetTypeCode: 1, Number: '1,2,3,4,5', Position: '1,2,3,4,5' }
/**
 * The same kind of five digit bet as fiveStar, but with whole numbers typed in a list instead of
 * digits chosen by row.
 */
const typed = (number: string) => ({ BetTypeCode: 2, Number: number, Position: '1,2,3,4,5' })

describe('a bet', () => {
  it('costs the stake for every bet that its numbers make', async () => {
    // Three digits in one row and two in another make 5 bets. At 0.001 yuan and 3 times they cost
    // 0.015, so both lines take 2.015 from 1000.
    const digits = { BetTypeCode: 21, Number: '123,,,45,', Unit: 0.001, Multiple: 3 }
    const reply = await send('/api/Bet/Confirm', await order([fiveStar, digits]))
    expect(reply).toMatchObject({ Success: true, WalletAmount: 997.985 })
    expect(reply.Bets).toMatchObject([
      { Cost: 2, Count: 1, State: 'BET' },
      { Cost: 0.015, Count: 5 },
    ])
  })

  it('can hold 100,000 numbers, plain or compressed', async () => {
    const numbers = Array.from({ length: 100_000 }, (_, i) => `${i}`.padStart(5, '0')).join(',')
    const compressed = { ...typed(Buffer.from(compress(numbers, 1)).toString('base64')), IsCompressed: true }
    // The checksum is taken over the plain text, not the compressed one, and sent in hexadecimal.
    const crc = { CompressedNumberCrc: crc16(numbers).toString(16) }
    // 100,000 bets at 0.001 yuan cost 100 a line, so the two lines leave 800.
    const stake = { Unit: 0.001 }
    const lines = [typed(numbers), { ...compressed, ...crc }].map((line) => ({ ...line, ...stake }))
    const reply = await send('/api/Bet/Confirm', await order(lines))
    expect(reply).toMatchObject({ Bets: [{ Count: 100_000 }, { Count: 100_000 }], WalletAmount: 800 })

    // Only the checksum differs from the line that was just accepted.
    const wrong = { ...compressed, ...stake, CompressedNumberCrc: '1' }
    expect(await send('/api/Bet/Confirm', await order([wrong]))).toMatchObject({ Success: false })
  })

  // Each row has a name, changes to the bet, changes to the order, and a part of the expected
  // message. A multiple of 501 costs 1002 yuan, just over the balance of 1000.
  it.each([
    ['on a closed issue', {}, { SerialNumber: '202603010001' }, '期已截止'],
    ['without money', { Multiple: 501 }, {}, '余额不足'],
    ['at half a multiple', { Multiple: 1.5 }, {}, '金额'],
    ['at a unit of its own', { Unit: 0.5 }, {}, '金额'],
    ['with a row too few', { Number: '1,2,3,4' }, {}, '号码'],
    ['on an unknown play', { BetTypeCode: 99_999 }, {}, '暂停投注'],
  ])('is refused %s and costs nothing', async (_, line, changes, text) => {
    const reply = await send('/api/Bet/Confirm', await order([{ ...fiveStar, ...line }], changes))
    expect(reply).toMatchObject({ Success: false, WalletAmount: 1000 })
    expect(reply.ErrorMessage).toContain(text)
  })

  it('is taken once, and on open plays only', async () => {
    const once = await order([fiveStar])
    await send('/api/Bet/Confirm', once)
    // The very same order, Guid included, is sent again; the balance shows that only the first was
    // paid.
    expect(await send('/api/Bet/Confirm', once)).toMatchObject({ Success: false, WalletAmount: 998 })

    await platform.control.switchPlay(SSC, 1, false)
    // Only the play of fiveStar is switched off, yet the typed line beside it isn't taken either:
    // an order is accepted whole or not at all.
    const closed = await send('/api/Bet/Confirm', await order([fiveStar, typed('12345')]))
    expect(closed).toMatchObject({ Success: false, WalletAmount: 998 })
  })

  it('counts nowhere once it is taken back', async () => {
    const { Bets } = await send('/api/Bet/Confirm', await order([fiveStar, { ...fiveStar, Multiple: 25 }]))
    // Works only while the issue of the bet is still the current one, so no draw may come in
    // between.
    await send(`/api/Bet/Cancel/${Bets[1].ID}`, {})
    expect((await send('/api/WithdrawRequest/Init2', {})).wallet).toMatchObject({ AccBetAmount: 2 })
    // The second bet was 50 yuan. With it taken back, 2 yuan count, which leaves 498 of 500 here
    // and 98 of 100 for the video; had it counted, they would be 448 and 48.
    const coupon = '/api/Coupon/WithdrawCouponBonus?CouponCode=BET500'
    expect(await send(coupon, {})).toMatchObject({ balance: 498 })
    expect(await send('/api/ExternalVideo/GetVideoURL', {})).toMatchObject({ Insufficient: 98 })
  })

  it('asks for the bet password where the player has one', async () => {
    send = await signInTo(platform, 'betpassword')
    expect(await send('/api/Bet/Confirm', await order([fiveStar]))).toMatchObject({ Success: false })
    expect(await send('/api/Bet/VerifyBetPassword', { Password: 'wrong' })).toEqual({ Code: 3 })
    // The right password yields a BetGuid, and the order has to carry it to be accepted.
    const { BetGuid } = await send('/api/Bet/VerifyBetPassword', { Password: 'bet12345' })
    expect(await send('/api/Bet/Confirm', await order([fiveStar], { BetGuid }))).toMatchObject({
      Success: true,
    })
  })

  it('on an instant game has its result at once', async () => {
    // Must come before the bet, because an instant issue has its number already when the bet is
    // placed and is settled in the same call.
    await platform.control.chooseDraw(INSTANT, '1,2,3,4,5')
    const reply = await send('/api/Bet/Confirm', await order([fiveStar, typed('54321')], {}, INSTANT))
    // Two bets of 2 yuan leave 996, and the one winner adds 194,000.
    expect(reply).toMatchObject({
      WalletAmount: 194_996,
      Bets: [
        { WinningNumber: '1,2,3,4,5', Prize: 194_000, State: 'WIN' },
        { WinningNumber: '1,2,3,4,5', Prize: 0, State: 'NOPRIZE' },
      ],
    })
    const info = await send(`/api/Bet/UserGameInfo/${INSTANT}`, {})
    expect(info).toMatchObject({ IsMiaoMiao: true, MiaoMiaoHistories: ['1,2,3,4,5'] })
  })
})

describe('a draw', () => {
  const money = () => send('/api/Wallet/GetWalletAmount', {})
  const digit = { BetTypeCode: 21, Number: '7,,,,' }

  it('pays the winners once', async () => {
    // The stakes are 2, 6 and 2 yuan. The digit wins 19.4 for each multiple, and 1 + 3 multiples
    // make 77.6.
    await send('/api/Bet/Confirm', await order([digit, { ...digit, Multiple: 3 }, typed('12345')]))
    await platform.control.draw(SSC, '7,0,0,0,0')
    expect(await money()).toBe(1000 - 10 + 77.6)
    // A settled bet is no longer in the state BET, so a further draw passes it by.
    await platform.control.draw(SSC, '7,0,0,0,0')
    expect(await money()).toBe(1000 - 10 + 77.6)
  })

  /** The digit on the next four issues, at 1, 2, 3 and 4 times its own multiple. */
  async function chase(changes: object) {
    const { CurrentIssue, RecentIssues } = await send(`/api/Bet/IssueInfo/${SSC}`, {})
    const Schedules = [CurrentIssue, ...RecentIssues]
      .slice(0, 4)
      .map(({ SerialNumber }, i) => ({ SerialNumber, Multiple: i + 1 }))
    // One multiple of the schedule costs 10 yuan, so the four issues cost 10 + 20 + 30 + 40 = 100,
    // all paid at the start.
    return order([{ ...digit, Multiple: 5 }], { Schedules, ...changes })
  }

  it('carries a chase on until it wins, and the rest is paid back', async () => {
    // The current issue is bet on within this call, hence one bet of 10 yuan and one issue of four
    // done.
    const reply = await send('/api/Bet/Schedule', await chase({ StopIfWin: true }))
    expect(reply).toMatchObject({
      WalletAmount: 900,
      Bets: [{ Cost: 10 }],
      Schedules: [{ NumberOfIssue: 4, NumberOfBetIssue: 1, TotalAmount: 100 }],
    })
    await platform.control.draw(SSC, '0,0,0,0,0')
    expect(await money()).toBe(900)
    await platform.control.draw(SSC, '7,0,0,0,0')
    // The second issue has twice the line's 5 multiples, and 10 times 19.4 is 194. The third and
    // fourth, at 30 and 40 yuan, are dropped and paid back as 70.
    expect(await money()).toBe(900 + 194 + 70)
  })

  it('catches up with a chase when the clock jumps', async () => {
    await send('/api/Bet/Schedule', await chase({ StopIfWin: false }))
    await platform.control.chooseDraw(SSC, '7,0,0,0,0')
    await platform.control.moveClock(10 * 60_000)
    // A winning issue pays 97 yuan times its own multiple, so whatever number of issues the jump
    // passes, the gain is a whole number of 97s. Without StopIfWin no refund is mixed in.
    const won = ((await money()) - 900) / 97
    expect(Number.isInteger(won) && won >= 1).toBe(true)
  })

  // Place 0 stands for the current issue and -1 for one already closed. In the last row a valid
  // issue stands beside the closed one, and the chase is still refused as a whole.
  it.each([
    ['the same issue twice', [0, 0]],
    ['no issue', []],
    ['an issue that is closed', [-1, 0]],
  ])('never comes to a chase of %s', async (_, places) => {
    const { OldIssues, CurrentIssue } = await send(`/api/Bet/IssueInfo/${SSC}`, {})
    const Schedules = places.map((place) => ({
      SerialNumber: (place < 0 ? OldIssues[0] : CurrentIssue).SerialNumber,
      Multiple: 1,
    }))
    const reply = await send('/api/Bet/Schedule', await order([digit], { Schedules }))
    expect(reply).toMatchObject({ Success: false, WalletAmount: 1000 })
  })
})

describe('bets on several games', () => {
  it('are taken or refused game by game', async () => {
    const [open, closed] = [169, SSC]
    await platform.control.changeOffer(closed, { IsMaintain: true })
    const cell = { BetTypeCode: 267, Number: ',,大,,', Unit: 1, Multiple: 5 }
    const orders = [await order([cell, cell], {}, open), await order([cell], {}, closed)]
    const reply = await send('/api/Bet/MultiConfirm', orders)
    // Success is false as soon as one game refuses, though the two bets of 5 yuan on the open game
    // are taken and paid.
    expect(reply).toMatchObject({ Success: false, WalletAmount: 990, Bets: [{ Cost: 5 }, { Cost: 5 }] })
    // Errors are listed by the id of the game, and the game that took its bets has none.
    expect(Object.keys(reply.ErrorMessage)).toEqual([`${closed}`])
  })

  it('find the outcomes that keep coming', async () => {
    // The hundreds digit is odd in all three draws, which makes a run of three.
    for (const hundreds of [5, 7, 9]) await platform.control.draw(SSC, `0,1,${hundreds},1,0`)
    const { ComboBetGameItems } = await send('/api/ComboBet/Get', {})
    const runs = ComboBetGameItems[SSC].Items as { BetTypeLocaleKey: string; Count: number }[]
    const atHundreds = runs.filter(({ BetTypeLocaleKey }) => BetTypeLocaleKey === 'LeaderBoardBetType__1__4')
    expect(atHundreds).toMatchObject([{ AwardLocaleKey: 'lotteryNumber_OddEven__1', BetTypeCode: 267 }])
    // Not exactly three, since earlier draws may already belong to the run.
    expect(atHundreds[0]?.Count).toBeGreaterThanOrEqual(3)
  })
})
