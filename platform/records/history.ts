/*
 * Makes up a player's past on the first request and keeps it for later ones. Bets, a chase and
 * money requests are built first, each dated back from the start of the business day. The cash
 * flow has to come last, as it is derived from the bets and requests. Its balances are fitted so
 * that the newest one equals the wallet's opening balance, where the current cash flow can carry
 * on.
 */
import {
  BetState,
  CashFlowType,
  DepositRequestState,
  ScheduleBetState,
  ScheduleState,
  WithdrawAndDepositRecordType,
} from '@/core/constants'
import type { Bet, Chase, ChaseIssue } from '../betting/ledger'
import type { Offers } from '../betting/offers'
import { costOf, type Line } from '../betting/orders'
import { prizeOf } from '../betting/prizes'
import { businessDay, type Clock, DAY } from '../clock'
import type { Draws } from '../draws'
import type { Entries } from '../entries'
import { gameOf } from '../lotteries'
import type { Player } from '../players'
import type { CashFlow, Wallets } from '../wallets'
import { flowTypes, isDeposit, type MoneyRequest } from './moneyRequests'

const DAYS = 12
const BETS_A_DAY = 25
const games = [60, 168, 84, 32].map(gameOf)

/**
 * Varies the bet by its index. Index 8 gives the digits 8, 1 and 4 (from 8, 11 and 14), so the
 * number is "8,1,4,,", with a unit of 0.2 and a multiple of 4.
 */
const lineAt = (index: number): Line => ({
  code: 21,
  name: '定位胆',
  number: `${[index, index + 3, index + 6].map((digit) => digit % 10).join(',')},,`,
  position: '',
  count: 3,
  unit: [2, 1, 0.2][index % 3] ?? 2,
  multiple: (index % 5) + 1,
  returnRate: 0,
})

const { DEPOSIT, WITHDRAW, USDT_DEPOSIT, USDT_WITHDRAW } = WithdrawAndDepositRecordType
const { CONFIRM, CANCEL } = DepositRequestState

type PastRequest = Pick<MoneyRequest, 'type' | 'state' | 'amount'> & Partial<MoneyRequest>

/** One a day, newest first. They take out what the bets may have won. */
const pastRequests: PastRequest[] = [
  { type: WITHDRAW, state: CONFIRM, amount: 5_000_000, fee: 50_000 },
  {
    type: DEPOSIT,
    state: CONFIRM,
    amount: 500_000,
    method: '在线支付',
    paymentPage: 'https://pay.example/order/1',
  },
  { type: USDT_DEPOSIT, state: CONFIRM, amount: 712_340, usdt: 100_000, fee: 1000, method: 'USDT_TRC20' },
  { type: USDT_WITHDRAW, state: CONFIRM, amount: 719_464, usdt: 100_000, fee: 7124 },
  { type: DEPOSIT, state: CONFIRM, amount: 88_000, method: '人工存款', note: '活动补发' },
  { type: WITHDRAW, state: CANCEL, amount: 20_000_000, note: '银行维护中' },
  { type: DEPOSIT, state: CONFIRM, amount: 1_000_000, method: '银行转帐', note: '首次充值' },
]

/** Gifts of the platform, one a day, newest first. */
const pastGifts: Pick<CashFlow, 'type' | 'amount' | 'note'>[] = [
  { type: CashFlowType.ACTIVITYBONUS, amount: 8800, note: '每日签到' },
  { type: CashFlowType.RETURNPOINT, amount: 1560 },
  { type: CashFlowType.DAILYPAY_RECEIVE, amount: 2400 },
  { type: CashFlowType.ACTIVITYBONUS, amount: 150, note: '余额宝' },
]

interface Records {
  bets: Bet[]
  chases: Chase[]
  moneyRequests: MoneyRequest[]
  cashFlows: CashFlow[]
}

/** Made-up records from before the stand-in started, up to the day before; every ready account has some. */
export class History {
  /**
   * Keyed by the player object. Without it, each call would make the records again, under new
   * entries.
   */
  private readonly kept = new Map<Player, Records>()

  constructor(
    private readonly entries: Entries,
    private readonly wallets: Wallets,
    private readonly clock: Clock,
    private readonly draws: Draws,
    private readonly offers: Offers,
  ) {}

  of(player: Player) {
    const records = this.kept.get(player) ?? this.make(player)
    this.kept.set(player, records)
    return records
  }

  private make(player: Player): Records {
    // A player with opened set has no past, and his empty lists are kept like any others.
    if (player.opened) return { bets: [], chases: [], moneyRequests: [], cashFlows: [] }
    const count = DAYS * BETS_A_DAY
    // Oldest first: bet 0 lies 12 days back and bet 299 a 25th of a day, so none of them reaches
    // into today.
    const bets = Array.from({ length: count }, (_, i) =>
      this.bet(player, i, (count - i) * (DAY / BETS_A_DAY)),
    )
    // The order of the spreads matters: a request's own fee replaces the 0, and the entry comes
    // last. Unlike the bets, these stay newest first.
    const moneyRequests = pastRequests.map((request, i) => ({
      fee: 0,
      ...request,
      ...this.entry('D', player, (i + 0.01) * DAY),
    }))
    const cashFlows = this.flowsOf(player, bets, moneyRequests)
    return { bets, chases: [this.chase(player)], moneyRequests, cashFlows }
  }

  /**
   * Counts back from the start of the business day, not from the present moment, so a positive ago
   * keeps the record out of today.
   */
  private entry(kind: string, player: Player, ago: number) {
    return this.entries.make(kind, player, businessDay(this.clock.now()) - ago)
  }

  private bet(player: Player, index: number, ago: number): Bet {
    const game = games[index % games.length] ?? gameOf(60)
    const entry = this.entry('T', player, ago)
    const issue = this.draws.at(game, entry.time)
    const line = lineAt(index)
    const winningNumber = issue.WinningNumber ?? ''
    // Worked out from the winning number of the issue, so that prize, state and number agree in
    // the record.
    const prize = prizeOf(line, game, winningNumber, this.offers, player)
    const state = prize ? BetState.WIN : BetState.NOPRIZE
    return {
      ...entry,
      game,
      line,
      issue: issue.SerialNumber,
      cost: costOf(line),
      prize,
      state,
      winningNumber,
    }
  }

  private chase(player: Player): Chase {
    const line = lineAt(1)
    const issues = Array.from(
      { length: 5 },
      (_, i): ChaseIssue => ({
        id: this.entries.nextId(),
        serialNumber: `${i}`,
        multiple: 1,
        state: ScheduleBetState.BET,
      }),
    )
    // The cost covers all five issues, so it is five times that of the line.
    return {
      ...this.entry('Z', player, DAY / 2),
      game: gameOf(60),
      line,
      cost: costOf(line) * issues.length,
      prize: 0,
      state: ScheduleState.DONE,
      stopIfWin: true,
      issues,
    }
  }

  /** The cash flow of all these records, worked out backwards from the balance when the stand-in started. */
  private flowsOf(player: Player, bets: Bet[], requests: MoneyRequest[]) {
    const today = businessDay(this.clock.now())
    // Cancelled requests move no money. A deposit arrives less its fee, 712,340 - 1000 = 711,340,
    // while a withdrawal takes its full amount. A prize stands before its bet because both have
    // the same time: the stable sort keeps that order and the final reversal puts the bet first.
    const moves = [
      ...bets.flatMap((source) => [
        { type: CashFlowType.PRIZE, amount: source.prize, time: source.time, source },
        { type: CashFlowType.BET, amount: -source.cost, time: source.time, source },
      ]),
      ...requests
        .filter(({ state }) => state === CONFIRM)
        .map((request) => ({
          type: flowTypes[request.type],
          amount: isDeposit(request) ? request.amount - request.fee : -request.amount,
          time: request.time,
          note: request.note,
        })),
      ...pastGifts.map((gift, i) => ({ ...gift, time: today - (i + 0.7) * DAY })),
    ]
    // The balance after the move at hand. If it is 100,000 and the newest move is a bet of -2000,
    // that flow shows 100,000 and the one before it 102,000.
    let balance = this.wallets.openingBalance(player)
    // Drops empty moves, such as the prize of a lost bet. The walk needs the newest first, but the
    // result is turned to oldest first, on which the sign-in promotion relies when it takes the
    // last deposit from the end.
    return moves
      .filter(({ amount }) => amount)
      .sort((a, b) => b.time - a.time)
      .map((move): CashFlow => {
        const flow = { ...this.entries.make('L', player, move.time), ...move, balance }
        balance -= move.amount
        return flow
      })
      .reverse()
  }
}
