import { BetState, CashFlowType, ScheduleBetState, ScheduleState } from '@/core/constants'
import { newAccount } from '../accounts'
import type { Bet, CashFlow, Chase, ChaseIssue } from '../betting/ledger'
import type { Offers } from '../betting/offers'
import { costOf, type Line } from '../betting/orders'
import { prizeOf } from '../betting/prizes'
import { businessDay, type Clock, DAY } from '../clock'
import type { Draws } from '../draws'
import { gameOf } from '../lotteries'
import type { Player } from '../players'

const DAYS = 12
const BETS_A_DAY = 25
/** Beyond the ids of what players do now. */
const FIRST_ID = 1_000_000

const games = [60, 168, 84, 32].map(gameOf)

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

/** Made-up records from before the stand-in started, up to the day before; every player has some. */
export class History {
  private readonly kept = new Map<Player, { bets: Bet[]; chases: Chase[]; cashFlows: CashFlow[] }>()
  private lastId = FIRST_ID

  constructor(
    private readonly clock: Clock,
    private readonly draws: Draws,
    private readonly offers: Offers,
  ) {}

  of(player: Player) {
    const known = this.kept.get(player)
    if (known) return known
    const count = DAYS * BETS_A_DAY
    const bets = Array.from({ length: count }, (_, i) =>
      this.bet(player, i, (count - i) * (DAY / BETS_A_DAY)),
    )
    const records = { bets, chases: [this.chase(player)], cashFlows: this.flowsOf(player, bets) }
    this.kept.set(player, records)
    return records
  }

  private entry(kind: string, player: Player, ago: number) {
    const id = ++this.lastId
    return { id, serial: `${kind}${id}`, player, time: businessDay(this.clock.now()) - ago }
  }

  private bet(player: Player, index: number, ago: number): Bet {
    const game = games[index % games.length] ?? gameOf(60)
    const entry = this.entry('T', player, ago)
    const issue = this.draws.at(game, entry.time)
    const line = lineAt(index)
    const winningNumber = issue.WinningNumber ?? ''
    const prize = prizeOf(line, game, winningNumber, this.offers)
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
        id: ++this.lastId,
        serialNumber: `${i}`,
        multiple: 1,
        state: ScheduleBetState.BET,
      }),
    )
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

  /** What the bets moved, so that the newest balance is what the player started with. */
  private flowsOf(player: Player, bets: Bet[]) {
    const moves = bets.flatMap((source) => [
      { type: CashFlowType.BET, amount: -source.cost, source },
      ...(source.prize ? [{ type: CashFlowType.PRIZE, amount: source.prize, source }] : []),
    ])
    let balance: number = newAccount.wallet
    return moves
      .reverse()
      .map(({ type, amount, source }): CashFlow => {
        const flow = { ...this.entry('L', player, 0), time: source.time, type, amount, balance, source }
        balance -= amount
        return flow
      })
      .reverse()
  }
}
