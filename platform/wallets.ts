import type { CashFlowType } from '@/core/constants'
import type { Bet, Chase } from './betting/ledger'
import type { Entries, Entry } from './entries'
import type { Player } from './players'
import { Refusal } from './refusal'

/** One change of a player's wallet. */
export interface CashFlow extends Entry {
  type: CashFlowType
  /** Negative if the player paid. */
  amount: number
  balance: number
  /** What a deposit has cost; the player paid this in as well. */
  fee?: number
  /** Shown in the records. Without a note they show the type. */
  note?: string
  /** The bet or chase behind it. */
  source?: Bet | Chase
}

/** The players' money, in whole thousandths of a yuan. Nothing else changes a wallet. */
export class Wallets {
  /** The oldest first. */
  readonly cashFlows: CashFlow[] = []

  constructor(private readonly entries: Entries) {}

  /** Changes a wallet by `amount`, which is negative if the player pays. */
  book(
    player: Player,
    type: CashFlowType,
    amount: number,
    about: Pick<CashFlow, 'fee' | 'note' | 'source'> = {},
  ) {
    if (!Number.isSafeInteger(amount)) throw new Error(`${amount} is no whole number of thousandths`)
    if (!amount) return
    this.check(player, -amount)
    const balance = player.wallet + amount
    ;(player as { wallet: number }).wallet = balance
    this.cashFlows.push({ ...this.entries.make('L', player), type, amount, balance, ...about })
  }

  /** Moves money from one player to another, with an entry in the cash flow of each. */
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

  /** Refuses a payment that the player can't afford. Also takes the sum of several that belong together. */
  check(player: Player, cost: number) {
    if (cost > player.wallet) throw new Refusal('余额不足')
  }

  /** The player's balance before his first entry. */
  openingBalance(player: Player) {
    const first = this.cashFlows.find((flow) => flow.player === player)
    return first ? first.balance - first.amount : player.wallet
  }
}
