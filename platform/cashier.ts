import { CashFlowType, DepositRequestState } from '@/core/constants'
import type { Clock } from './clock'
import type { Entries } from './entries'
import type { Player } from './players'
import { flowTypes, isDeposit, type MoneyRequest } from './records/moneyRequests'
import type { Wallets } from './wallets'

const { WAITING, CONFIRM, CANCEL } = DepositRequestState

/** Deposits and withdrawals that players ask for, and that the platform's staff accept or refuse. */
export class Cashier {
  /** The oldest first. */
  readonly requests: MoneyRequest[] = []

  constructor(
    private readonly entries: Entries,
    private readonly wallets: Wallets,
    clock: Clock,
  ) {
    clock.onPassed((_, now) => {
      for (const request of this.requests) if (request.due && request.due <= now) this.settle(request, true)
    })
  }

  /** A withdrawal leaves the wallet at once. */
  ask(player: Player, asked: Pick<MoneyRequest, 'type' | 'amount' | 'fee'> & Partial<MoneyRequest>) {
    const request = { ...this.entries.make('D', player), state: WAITING, ...asked }
    if (!isDeposit(request)) this.wallets.book(player, flowTypes[request.type], -request.amount)
    this.requests.push(request)
    return request
  }

  /** Requests that wait for the staff or for the player's payment. */
  waiting(player: Player) {
    return this.requests.filter((request) => request.player === player && request.state === WAITING)
  }

  settle(request: MoneyRequest, isAccepted: boolean) {
    if (request.state !== WAITING) return
    request.state = isAccepted ? CONFIRM : CANCEL
    const { player, type, amount, fee } = request
    if (isAccepted && isDeposit(request)) this.wallets.book(player, flowTypes[type], amount - fee, { fee })
    else if (!isAccepted && !isDeposit(request))
      this.wallets.book(player, CashFlowType.CANCELLED_DRAW, amount)
  }
}
