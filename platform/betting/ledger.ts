import { BetState, CashFlowType, ScheduleBetState, ScheduleState } from '@/core/constants'
import type { Draws, Issue } from '../draws'
import type { Entries, Entry } from '../entries'
import type { Hub } from '../hub'
import type { Lottery } from '../lotteries'
import type { Player } from '../players'
import type { Wallets } from '../wallets'
import type { Offers } from './offers'
import { costOf, type Line } from './orders'
import { prizeOf } from './prizes'

/** A bet or a chase; all money is in thousandths of a yuan. */
interface Stake extends Entry {
  game: Lottery
  line: Line
  cost: number
  prize: number
}

export interface Bet extends Stake {
  issue: string
  state: BetState
  winningNumber: string
  chase?: Chase
  /** The player whose bet this one follows, who gets a part of the prize. */
  followed?: Player
}

export interface Chase extends Stake {
  state: ScheduleState
  stopIfWin: boolean
  issues: ChaseIssue[]
}

export interface ChaseIssue {
  id: number
  serialNumber: string
  multiple: number
  state: ScheduleBetState
  /** Set once the issue has been bet on. */
  bet?: Bet
}

/** In percent of what a followed bet wins. */
export const FOLLOW_COMMISSION = 5
const commissionTypes = {
  paid: CashFlowType.PAY_BETPROPOSAL_COMMISSION,
  got: CashFlowType.RECEIVE_BETPROPOSAL_COMMISSION,
}

const sum = <T>(items: readonly T[], amount: (item: T) => number) =>
  items.reduce((total, item) => total + amount(item), 0)

/** Every bet and chase, the oldest first. Draws settle the bets and carry the chases on. */
export class Ledger {
  readonly bets: Bet[] = []
  readonly chases: Chase[] = []

  constructor(
    private readonly entries: Entries,
    private readonly wallets: Wallets,
    private readonly draws: Draws,
    private readonly offers: Offers,
    private readonly hub: Hub,
  ) {
    draws.onDrawn((game) => this.advance(game))
  }

  /** Places bets on an issue. An instant draw, whose issue has its number already, settles them at once. */
  placeBets(player: Player, game: Lottery, issue: Issue, lines: readonly Line[], followed?: Player) {
    this.wallets.check(player, sum(lines, costOf))
    const bets = lines.map((line) => {
      const bet = Object.assign(this.addBet(player, game, issue.SerialNumber, line), { followed })
      this.wallets.book(player, CashFlowType.BET, -bet.cost, { source: bet })
      return bet
    })
    if (issue.WinningNumber) for (const bet of bets) this.settle(bet, issue.WinningNumber)
    return bets
  }

  /** Starts a chase for each line. All issues are paid at once, and what isn't bet in the end is paid back. */
  startChases(
    player: Player,
    game: Lottery,
    lines: readonly Line[],
    issues: readonly Pick<ChaseIssue, 'serialNumber' | 'multiple'>[],
    stopIfWin: boolean,
  ) {
    const multiples = sum(issues, ({ multiple }) => multiple)
    this.wallets.check(player, sum(lines, costOf) * multiples)
    const chases = lines.map((line) => {
      const chase: Chase = {
        ...this.entries.make('Z', player),
        game,
        line,
        cost: costOf(line) * multiples,
        prize: 0,
        state: ScheduleState.ONGOING,
        stopIfWin,
        issues: issues.map((issue) => ({
          ...issue,
          id: this.entries.nextId(),
          state: ScheduleBetState.WAITING,
        })),
      }
      this.chases.push(chase)
      this.wallets.book(player, CashFlowType.SCHEDULE, -chase.cost, { source: chase })
      return chase
    })
    this.advance(game)
    return chases
  }

  /** The bets of a player that count as such; those that he took back don't. */
  validBets(player: Player) {
    return this.bets.filter((bet) => bet.player === player && bet.state !== BetState.CANCEL)
  }

  /** How much a player has bet. */
  betAmount(player: Player) {
    return sum(this.validBets(player), ({ cost }) => cost)
  }

  /** Takes a bet back that waits for its draw; false when it is too late. */
  cancelBet(bet: Bet) {
    const isOpen = this.draws.current(bet.game)?.SerialNumber === bet.issue
    if (bet.state !== BetState.BET || !isOpen) return false
    bet.state = BetState.CANCEL
    this.wallets.book(bet.player, CashFlowType.BET_CANCELLED, bet.cost, { source: bet })
    return true
  }

  /** Drops issues of a chase that aren't bet yet, and pays them back. */
  cancelIssues(
    chase: Chase,
    issues: readonly ChaseIssue[],
    state: ScheduleBetState = ScheduleBetState.CANCEL,
  ) {
    const waiting = issues.filter((issue) => issue.state === ScheduleBetState.WAITING)
    for (const issue of waiting) issue.state = state
    const amount = costOf(chase.line) * sum(waiting, ({ multiple }) => multiple)
    this.wallets.book(chase.player, CashFlowType.SCHEDULE_CANCELLED, amount, { source: chase })
    this.finish(chase)
  }

  private addBet(player: Player, game: Lottery, issue: string, line: Line, chase?: Chase) {
    const bet: Bet = {
      ...this.entries.make('T', player),
      game,
      line,
      issue,
      cost: costOf(line),
      prize: 0,
      state: BetState.BET,
      winningNumber: '',
      chase,
    }
    this.bets.push(bet)
    return bet
  }

  /** Settles the bets whose draw has come and places those issues of the chases that are on sale. */
  private advance(game: Lottery) {
    for (const bet of this.bets) if (bet.game === game) this.settleIfDrawn(bet)
    for (const chase of this.chases) if (chase.game === game) this.carryOn(chase)
  }

  /** The clock may have been moved past several issues. */
  private carryOn(chase: Chase) {
    const { SerialNumber: next } = this.draws.next(chase.game)
    for (const issue of chase.issues) {
      if (issue.state !== ScheduleBetState.WAITING || issue.serialNumber > next) continue
      const line = { ...chase.line, multiple: chase.line.multiple * issue.multiple }
      issue.bet = this.addBet(chase.player, chase.game, issue.serialNumber, line, chase)
      issue.state = ScheduleBetState.BET
      this.settleIfDrawn(issue.bet)
    }
    this.finish(chase)
  }

  private finish(chase: Chase) {
    const isOver = chase.issues.every(({ state }) => state !== ScheduleBetState.WAITING)
    if (isOver && chase.state === ScheduleState.ONGOING) chase.state = ScheduleState.DONE
  }

  private settleIfDrawn(bet: Bet) {
    const number = bet.state === BetState.BET && this.draws.find(bet.game, bet.issue)?.WinningNumber
    if (number) this.settle(bet, number)
  }

  private settle(bet: Bet, winningNumber: string) {
    const { player, chase, followed } = bet
    bet.winningNumber = winningNumber
    bet.prize = prizeOf(bet.line, bet.game, winningNumber, this.offers, player)
    bet.state = bet.prize ? BetState.WIN : BetState.NOPRIZE
    if (!bet.prize) return
    this.wallets.book(player, CashFlowType.PRIZE, bet.prize, { source: bet })
    const commission = Math.floor((bet.prize * FOLLOW_COMMISSION) / 100)
    if (followed && followed !== player && commission) {
      this.wallets.transfer(player, followed, commission, commissionTypes, '跟投佣金')
    }
    this.hub.push('BetAwardNotify', { LotteryID: bet.game.id }, { userName: player.userName })
    if (!chase) return
    chase.prize += bet.prize
    if (!chase.stopIfWin || chase.state !== ScheduleState.ONGOING) return
    chase.state = ScheduleState.CANCELDUETOWIN
    this.cancelIssues(chase, chase.issues, ScheduleBetState.CANCELDUETOWIN)
  }
}
