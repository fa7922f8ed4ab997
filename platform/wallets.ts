import type { CashFlowType } from '@/core/constants'
import type { Bet, Chase } from './betting/ledger'
import type { Entries, Entry } from './entries'
import type { Player } from './players'
import { Refusal } from './refusal'

/** One change of a player's wallet. */
export interface CashFlow extends Entry {
  type: CashFlowType
  /** Below 0 for what the player paid. */
  amount: number
  balance: number
  /** What the records say about it; without one they name its kind. */
  note?: string
  /** The bet or chase behind it. */
  source?: Bet | Chase
}

/** The players' money, in whole thousandths of a yuan. Nothing else changes a wallet. */
export class Wallets {
  /** The oldest first. */
  readonly cashFlows: CashFlow[] = []

  constructor(private readonly entries: Entries) {}

  /** Changes a wallet by `amount`, which is below 0 for what the player pays. */
  book(player: Player, type: CashFlowType, amount: number, about: Pick<CashFlow, 'note' | 'source'> = {}) {
    if (!Number.isSafeInteger(amount)) throw new Error(`${amount} is no whole number of thousandths`)
    if (!amount) return
    this.check(player, -amount)
    const balance = player.wallet + amount
    ;(player as { wallet: number }).wallet = balance
    this.cashFlows.push({ ...this.entries.make('L', player), type, amount, balance, ...about })
  }

  /** Moves money from one player to another; each gets his own line of the cash flow. */
  transfer(
    from: Player,
    to: Player,
    amount: number,
    { paid, got }: { paid: CashFlowType; got: CashFlowType },
    note?: string,
  ) {
    if (amount <= 0) throw new Refusal('金额错误')
    this.book(from, paid, -amount, { note })
    this.book(to, got, amount, { note })
  }

  /** Refuses what the player can't pay, for several payments that are made together or not at all. */
  check(player: Player, cost: number) {
    if (cost > player.wallet) throw new Refusal('余额不足')
  }

  /** What a player had before all of this. */
  openingBalance(player: Player) {
    const first = this.cashFlows.find((flow) => flow.player === player)
    return first ? first.balance - first.amount : player.wallet
  }
}
