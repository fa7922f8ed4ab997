// @vitest-environment node
import { beforeEach, describe, expect, it } from 'vitest'
import {
  ActivityType,
  CashFlowClassification,
  CashFlowType,
  DepositType,
  GameType,
  WithdrawRequestType,
} from '@/core/constants'
import { toMilli } from '@/core/values/money'
import { newAccount } from './accounts'
import { DAY } from './clock'
import type { Player } from './players'
import { servePlatform, signInTo } from './testing'
import { World } from './world'

const platform = servePlatform()
/**
 * A range wide enough to hold every entry that the tests make, whatever time the platform's clock
 * shows.
 */
const longAgo = { StartTime: '2000/01/01', EndTime: '2100/01/01', QueryClassification: '' }
const everything = { ...longAgo, Start: 0, Length: 10_000 }

// Tests on the served platform change its accounts, so each one starts from a fresh state.
beforeEach(() => platform.control.reset())

describe('a wallet', () => {
  it('shows every change in the records and reports', async () => {
    const { control } = platform
    const send = await signInTo(platform, 'playerone')
    const report = async () =>
      (await send('/api/ProfitReport/Search', { ...longAgo, Category: '' })).PersonalStatistics
    // The account may have a history already, so the reports are compared by their difference and
    // not by their totals.
    const before = await report()
    await control.pay('playerone', CashFlowType.DEPOSIT, 88.5, '首次充值')
    // A thousandth is the smallest amount, so rounding anywhere on the way would show in the
    // balance: 1000 + 88.5 - 0.001 = 1088.499.
    await control.pay('playerone', CashFlowType.DRAW, -0.001)

    expect(await send('/api/Wallet/GetWalletAmount', {})).toBe(1088.499)
    const { data } = await send('/api/CashFlowRecord/Search', everything)
    // The newest record comes first, so the withdrawal stands above the deposit that was paid
    // before it.
    expect(data.slice(0, 2)).toMatchObject([
      { Amount: -0.001, Balance: 1088.499, ClassificationStr: '提现' },
      { Amount: 88.5, Balance: 1088.5, ClassificationStr: '充值', Note: '首次充值' },
    ])
    const deposits = { ...everything, QueryClassification: CashFlowClassification.DEPOSIT }
    expect((await send('/api/CashFlowRecord/Search', deposits)).data[0].Amount).toBe(88.5)
    const after = await report()
    // Compared in whole thousandths, as differences of decimal fractions may be off by a tiny
    // part.
    expect(toMilli(after.Deposit) - toMilli(before.Deposit)).toBe(88_500)
    // The withdrawal was booked as -0.001, but the report counts withdrawals as a positive sum.
    expect(toMilli(after.Withdraw) - toMilli(before.Withdraw)).toBe(1)
    // Moving money in and out is neither a win nor a loss.
    expect(after.Earn).toBe(before.Earn)
  })

  it('has a cash flow without gaps, whatever the player started with', async () => {
    await platform.control.setWallet('littlemoney', 21)
    const { data } = await (await signInTo(platform, 'littlemoney'))('/api/CashFlowRecord/Search', everything)
    const rows = data as { Amount: number; Balance: number }[]
    // Setting the wallet is booked as a change like any other: from 100 down to 21 makes -79.
    expect(rows[0]).toMatchObject({ Amount: -79, Balance: 21 })
    // `slice(1)` shifts the index by one, so `rows[i]` is the entry booked right after the row at
    // hand. The older balance plus the newer amount must give the newer balance, as in 100 - 79 =
    // 21.
    const gaps = rows.slice(1).filter(({ Balance }, i) => {
      const next = rows[i]
      return next && toMilli(Balance) + toMilli(next.Amount) !== toMilli(next.Balance)
    })
    expect(gaps).toEqual([])
    // The history that leads up to the starting balance must not pass through a debt either.
    expect(Math.min(...rows.map(({ Balance }) => Balance))).toBeGreaterThanOrEqual(0)
  })
})

describe('money on its way', () => {
  // This world is apart from the served platform, so the reset before each test doesn't touch it.
  // The tests of this group share its wallets and build on the balances that the earlier ones
  // leave, so their order matters.
  const world = new World()
  world.stop()
  const agent = world.players.find('agentone') as Player
  const player = world.players.find('playerone') as Player
  const { wallets, outsideWallets } = world
  const types = { paid: CashFlowType.TRANSFER_WITHDRAW, got: CashFlowType.TRANSFER_DEPOSIT }
  // The agent's wallet, the player's wallet and the player's money at the outside platform, in
  // thousandths.
  const amounts = () => [agent.wallet, player.wallet, outsideWallets.of(player).get(GameType.AG) ?? 0]

  it('leaves one wallet and reaches the other', () => {
    // 150,500 thousandths are 150.5. The agent goes from 1,000,000 to 849,500 and the player from
    // 1,000,000 to 1,150,500.
    wallets.transfer(agent, player, 150_500, types)
    expect(amounts()).toEqual([849_500, 1_150_500, 0])
    outsideWallets.move(player, GameType.AG, 150_500)
    // A negative amount brings money back from the outside platform: 500 of the 150,500 return,
    // which leaves 150,000 there.
    outsideWallets.move(player, GameType.AG, -500)
    expect(amounts()).toEqual([849_500, 1_000_500, 150_000])
    // A transfer between players books an entry for each of them, while a move to or from an
    // outside platform books one, seen from the player's main wallet.
    expect(
      wallets.cashFlows.map(({ player: { userName }, type, amount }) => [userName, type, amount]),
    ).toEqual([
      ['agentone', CashFlowType.TRANSFER_WITHDRAW, -150_500],
      ['playerone', CashFlowType.TRANSFER_DEPOSIT, 150_500],
      ['playerone', CashFlowType.LOTTERY_TRANS_TO_AG, -150_500],
      ['playerone', CashFlowType.AG_TRANS_TO_LOTTERY, 500],
    ])
  })

  // The limits follow from the balances of the test above: 849,501, 150,001 and 1,000,501 are each
  // one thousandth more than there is.
  it.each([
    ['more than there is', () => wallets.transfer(agent, player, 849_501, types)],
    ['less than nothing', () => wallets.transfer(agent, player, -1, types)],
    ['parts of a thousandth', () => wallets.transfer(agent, player, 0.5, types)],
    ['more than a platform has', () => outsideWallets.move(player, GameType.AG, -150_001)],
    ['more to a platform than there is', () => outsideWallets.move(player, GameType.AG, 1_000_501)],
  ])('stays where it is when it is %s', (_, move) => {
    const before = amounts()
    expect(move).toThrow()
    // Throwing isn't enough: a transfer that took from one side before it failed would show here.
    expect(amounts()).toEqual(before)
  })

  it.each([true, false])(
    'fills a red packet: nobody gets two shares, and the rest comes back',
    (isAverage) => {
      const { redPackets, clock } = world
      // Read anew in each run, as the first run leaves the wallets changed.
      const before = amounts()
      const packet = redPackets.create(agent, '', 10_000, 3, isAverage)
      // The whole packet is paid when it is made, not share by share as it is taken.
      expect(agent.wallet).toBe((before[0] ?? 0) - 10_000)
      // With random shares, too, nobody may draw an empty one.
      expect(packet.left.every((share) => share > 0)).toBe(true)
      // The calls run in order, so the second one meets a player who already has his share.
      expect([redPackets.take(player, packet), redPackets.take(player, packet)]).toEqual([
        'SUCCESS',
        'PRIZE_RECEIVED',
      ])
      const share = packet.taken[0]?.amount ?? 0
      // After a day the packet is over, and the shares that nobody took go back to the agent.
      clock.move(DAY)
      expect(redPackets.take(agent, packet)).toBe('EXCEED_DEADLINE')
      // Only the taken share has changed hands. If it were 3,000, the agent would get 7,000 back
      // and end 3,000 below his start, and the player 3,000 above his.
      expect(amounts().slice(0, 2)).toEqual([(before[0] ?? 0) - share, (before[1] ?? 0) + share])
    },
  )
})

describe('a deposit', () => {
  it('counts in full for the promotions, whatever its fee', async () => {
    const send = await signInTo(platform, 'playerone')
    const form = { ID: 1, Amount: 100, IsThirdParty: false, DepositType: DepositType.ONLINEBANK }
    await send('/api/DepositRequest/Create', form)
    await platform.control.settleMoney('playerone', true)
    // Of the 100 asked for, 0.35 is kept as the fee and 99.65 reaches the wallet. The promotions
    // below must still see 100.
    expect(await platform.control.booked('playerone')).toEqual([99.65])
    const promotion = (type: ActivityType) => send(`/api/Activity/ActivityDetailByType?type=${type}`, {})
    expect(await promotion(ActivityType.FirstDepositByCategoryActivity)).toMatchObject({
      Progress: { FirstDepositByCategory: 100 },
      Result: { State: 'SUCCESS', Amount: 8 },
    })
    expect(await promotion(ActivityType.DepositConsumeKENO2Activity)).toMatchObject({
      Progress: { DepositByCategoryAndTime: { DepositAmount: 100 } },
    })
    expect(await promotion(ActivityType.RouletteActivity)).toMatchObject({ Progress: { Quota: 3 } })
  })
})

describe('a withdrawal', () => {
  it('counts for its own channel, unless it is refused', async () => {
    await platform.control.changeAccount('playerone', { purse: 'GBplayerone' })
    const send = await signInTo(platform, 'playerone')
    const { BANK, EPAY, USDT } = WithdrawRequestType
    // Each request is checked right here, so one that is refused fails the test at once and not
    // later in the sums.
    const withdraw = async (Amount: number, WithdrawRequestType: number, more: object = {}) => {
      const form = { Amount, WithdrawRequestType, DrawPassword: 'Zijinmima2024', ...more }
      expect(await send('/api/WithdrawRequest/Create2', form)).toMatchObject({ Code: 0 })
    }
    // Puts the amount and the count of each channel into one flat list. The USDT channel gives its
    // sum in a field of its own, and `||` falls back to the common field where that one is absent
    // or 0.
    const today = async () => {
      const { tpp, vcp, epay } = await send('/api/WithdrawRequest/Init2', {})
      return [{ Value: tpp }, ...vcp, ...epay].map(({ Value }) => [
        Value.WithdrawUsdtAmountToday || Value.WithdrawToday,
        Value.WithdrawCount,
      ])
    }
    await withdraw(100, BANK)
    await withdraw(200, EPAY, { EpayType: 'GOUBAO' })
    await withdraw(300, EPAY, { EpayType: 'GOUBAO' })
    await withdraw(10, USDT, { CurrencyType: 'USDT_TRC20', USDTExchangeRate: 7.1234 })
    // The two EPAY requests add up to 200 + 300 = 500 with a count of 2, the USDT one counts as 10
    // without its exchange rate, and a channel that wasn't used stays at 0.
    expect(await today()).toEqual([
      [100, 1],
      [0, 0],
      [10, 1],
      [500, 2],
    ])
    // Refuses all the waiting requests, which must take them out of both the sums and the counts.
    await platform.control.settleMoney('playerone', false)
    // Four channels with two numbers each make the eight zeros.
    expect((await today()).flat()).toEqual(Array(8).fill(0))
  })
})

describe('a guarantee', () => {
  it('comes back once, when its half month is over, with a part of what the team lost', async () => {
    const { control } = platform
    const agent = { userName: 'newagent1', isAgent: true, fundPassword: 'secret' }
    // Ten seconds into a minute, the one-minute issue of game 168 is still open: it closes at
    // second 50 and is drawn at second 55.
    await control.reset(Date.parse('2026-03-10T12:00:10+08:00'))
    await control.openAccount({ ...agent, bankCards: newAccount.bankCards })
    await control.setWallet('newagent1', 1000)
    const send = await signInTo(platform, 'newagent1')
    const deposit = new URLSearchParams({ amount: '200', drawPassword: 'secret' })
    // Two deposits of 200 show that the guarantee is paid back as one sum of 400.
    for (let i = 0; i < 2; i++) await send('/api/ProportionalDividend/Create', deposit)

    const { CurrentIssue } = await send('/api/Bet/IssueInfo/168', {})
    // Has to be settled before the issue is drawn. The bet below is on 1, so a draw of nines loses
    // it.
    await control.chooseDraw(168, '9,9,9,9,9')
    await send('/api/Bet/Confirm', {
      LotteryGameID: 168,
      SerialNumber: CurrentIssue.SerialNumber,
      Guid: 'lost',
      Bets: [{ BetTypeCode: 21, Number: '1,,,,', Unit: 2, Multiple: 50, ReturnRate: 0, IsCompressed: false }],
    })
    // Ten seconds before the half month ends, the issue is drawn and the bet lost, but the
    // guarantee must still be held.
    await control.setClock(Date.parse('2026-03-15T23:59:50+08:00'))
    expect(await control.booked('newagent1')).toEqual([1000, -200, -200, -100])

    // The first step enters the second half of the month, where the guarantee is due. The second
    // goes beyond the end of that half, where a guarantee paid twice would show.
    for (const day of ['2026-03-16', '2026-04-02'])
      await control.setClock(Date.parse(`${day}T00:00:00+08:00`))
    // The 400 come back together with 10, a tenth of the 100 that the team lost.
    expect(await control.booked('newagent1')).toEqual([1000, -200, -200, -100, 400, 10])
    const later = await signInTo(platform, 'newagent1')
    // Nothing is held any more, and the platform sends the empty list as null.
    expect(await later('/api/ProportionalDividend/RecordInit', {})).toMatchObject({
      InDepositRecords: null,
      PaidRecors: [{ LockProportional: 400, TeamEarn: -100, ReturnMargin: 400, BonusAmount: 10 }],
    })
  })
})

describe('a benefit', () => {
  it('is reviewed for the player who asks', async () => {
    const [one, other] = [await signInTo(platform, 'playerone'), await signInTo(platform, 'agentone')]
    const review = '/api/BonusWallet/Review/2'
    // The first request is finished before the second starts, as each is awaited in its place, so
    // the second must find the review already asked for.
    expect([await one(review, {}), await one(review, {})]).toEqual([
      { result: 'SUCCESS' },
      { result: 'REPEAT' },
    ])
    const states = async (send: typeof one) =>
      (await send('/api/BonusWallet/Search', everything)).data.map(({ State }: { State: string }) => State)
    // Index 1 is the same benefit in both lists. It is under review for the player who asked and
    // unchanged for the other.
    expect((await states(one))[1]).toBe('REVIEWING')
    expect((await states(other))[1]).toBe('NOTPAID')
  })
})

describe('a team', () => {
  const namesIn = (reply: { Data: { PlayerInfo: { LoginId: string } }[] }) =>
    reply.Data.map(({ PlayerInfo }) => PlayerInfo.LoginId)

  it("grows when somebody opens an account by its agent's link", async () => {
    const agent = await signInTo(platform, 'agentone')
    const report = () => agent('/api/ZQTeamProfitReport/Search', { ...longAgo, Category: '' })
    // Taken before the registration, so that the comparison doesn't depend on who is in the team
    // already.
    const before = namesIn(await report())

    const visitor = { headers: { 'content-type': 'application/json' }, method: 'POST' }
    // The registration needs the picture's data together with the code that it shows, which the
    // test asks the control for.
    const picture = await (await fetch(`${platform.origin}/api/GraphicsCaptcha/Create`, visitor)).json()
    const registration = {
      LoginID: 'newcomer1',
      NewPassword: 'Newcomer2024',
      RegisterPlayerModel: { Code: 'XINGLAN' },
      GraphicsCaptcha: {
        Data: picture.Data,
        Code: await platform.control.captchaCode(picture.ImageBase64Str),
      },
    }
    await fetch(`${platform.origin}/api/Register/Create`, { ...visitor, body: JSON.stringify(registration) })
    // This account stands below the newcomer and not directly below the agent, so the agent's
    // report must not list it.
    await platform.control.openAccount({ userName: 'newcomer2', agent: 'newcomer1' })

    expect(namesIn(await report())).toEqual([...before, 'newcomer1'])
    const newcomer = await signInTo(platform, 'newcomer1')
    // A new account starts without money or history, and its empty list arrives as null.
    expect(await newcomer('/api/CashFlowRecord/Search', everything)).toEqual({ data: null, recordsTotal: 0 })
  })
})
