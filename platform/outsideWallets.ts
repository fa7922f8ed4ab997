import { CashFlowType, GameType } from '@/core/constants'
import type { Player } from './players'
import { Refusal } from './refusal'
import type { Wallets } from './wallets'

const types: Partial<Record<string, CashFlowType>> = CashFlowType

/** How the cash flow calls money that goes to a platform, or comes back from it. */
function typeOf(platform: GameType, isBack: boolean) {
  const name = Object.entries(GameType)
    .find(([, value]) => value === platform)?.[0]
    .toUpperCase()
  return types[isBack ? `${name}_TRANS_TO_LOTTERY` : `LOTTERY_TRANS_TO_${name}`] ?? CashFlowType.TRANSFEROTHER
}

/** What players have at the platforms of the outside games, in thousandths of a yuan. */
export class OutsideWallets {
  private readonly byPlayer = new Map<Player, Map<GameType, number>>()

  constructor(private readonly wallets: Wallets) {}

  /** The player's balance at each platform that he ever moved money to; what he plays there changes it. */
  of(player: Player) {
    const balances = this.byPlayer.get(player) ?? new Map<GameType, number>()
    this.byPlayer.set(player, balances)
    return balances
  }

  /** Moves money from the player's own wallet to a platform; below 0 it comes back. */
  move(player: Player, platform: GameType, amount: number) {
    const balances = this.of(player)
    const balance = (balances.get(platform) ?? 0) + amount
    if (balance < 0) throw new Refusal('余额不足')
    this.wallets.book(player, typeOf(platform, amount < 0), -amount)
    balances.set(platform, balance)
  }
}
