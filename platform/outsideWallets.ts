import { CashFlowType, GameType } from '@/core/constants'
import type { Entries, Entry } from './entries'
import type { Player } from './players'
import { Refusal } from './refusal'
import type { Wallets } from './wallets'

const types: Partial<Record<string, CashFlowType>> = CashFlowType

/** The cash flow types for money that goes to a platform and comes back. */
function typeOf(platform: GameType, isBack: boolean) {
  const name = Object.entries(GameType)
    .find(([, value]) => value === platform)?.[0]
    .toUpperCase()
  return types[isBack ? `${name}_TRANS_TO_LOTTERY` : `LOTTERY_TRANS_TO_${name}`] ?? CashFlowType.TRANSFEROTHER
}

/** A transfer to or from a platform, or a round that was played there. */
interface Move extends Entry {
  platform: GameType
  transferIn: number
  transferOut: number
  bet: number
  prize: number
}

const still = { transferIn: 0, transferOut: 0, bet: 0, prize: 0 }

/** The players' wallets at the platforms of outside games, in thousandths of a yuan. */
export class OutsideWallets {
  readonly moves: Move[] = []
  private readonly byPlayer = new Map<Player, Map<GameType, number>>()

  constructor(
    private readonly wallets: Wallets,
    private readonly entries: Entries,
  ) {}

  /** The player's balance at each platform that he has ever moved money to. */
  of(player: Player) {
    const balances = this.byPlayer.get(player) ?? new Map<GameType, number>()
    this.byPlayer.set(player, balances)
    return balances
  }

  /** Moves money from the player's wallet to a platform, or back if the amount is negative. */
  move(player: Player, platform: GameType, amount: number) {
    this.check(player, platform, -amount)
    this.wallets.book(player, typeOf(platform, amount < 0), -amount)
    this.change(player, platform, amount, {
      transferIn: Math.max(0, amount),
      transferOut: Math.max(0, -amount),
    })
  }

  /** Plays one round of a game. */
  play(player: Player, platform: GameType, bet: number, prize: number) {
    this.check(player, platform, bet)
    this.change(player, platform, prize - bet, { bet, prize })
  }

  private check(player: Player, platform: GameType, cost: number) {
    if (cost > (this.of(player).get(platform) ?? 0)) throw new Refusal('余额不足')
  }

  private change(player: Player, platform: GameType, amount: number, figures: Partial<typeof still>) {
    const balances = this.of(player)
    balances.set(platform, (balances.get(platform) ?? 0) + amount)
    this.moves.push({ ...this.entries.make('P', player), platform, ...still, ...figures })
  }
}
