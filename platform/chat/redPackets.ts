import { type ActivityReceiveResult, CashFlowType } from '@/core/constants'
import { type Clock, DAY } from '../clock'
import type { Entries, Entry } from '../entries'
import type { Player } from '../players'
import type { Wallets } from '../wallets'

interface Share {
  player: Player
  amount: number
  time: number
}

/** Money that somebody gives to a group. Amounts are in thousandths of a yuan. */
export interface RedPacket extends Entry {
  title: string
  isAverage: boolean
  total: number
  /** The shares that nobody has taken yet. */
  left: number[]
  taken: Share[]
  isExpired?: boolean
}

/** Splits an amount into equal or random shares. Random ones range from a thousandth to nearly twice the average. */
function split(total: number, count: number, isAverage: boolean) {
  let rest = total
  return Array.from({ length: count }, (_, i) => {
    const even = Math.floor(rest / (count - i))
    const share = isAverage ? even : 1 + Math.floor(Math.random() * (2 * even - 1))
    const given = i === count - 1 ? rest : share
    rest -= given
    return given
  })
}

/** The red packets of the chat. */
export class RedPackets {
  private readonly packets: RedPacket[] = []

  constructor(
    private readonly entries: Entries,
    private readonly wallets: Wallets,
    private readonly clock: Clock,
  ) {}

  find(serial: unknown) {
    return this.packets.find((packet) => packet.serial === serial)
  }

  /** Charges the sender. What nobody has taken within a day is paid back. */
  create(player: Player, title: string, total: number, count: number, isAverage: boolean) {
    const packet: RedPacket = {
      ...this.entries.make('H', player),
      title,
      isAverage,
      total,
      left: split(total, count, isAverage),
      taken: [],
    }
    this.wallets.book(player, CashFlowType.AGENT_ACTIVITY_PAY, -total, { note: '发红包' })
    this.packets.push(packet)
    this.clock.later(DAY, () => {
      packet.isExpired = true
      const rest = packet.left.reduce((sum, share) => sum + share, 0)
      this.wallets.book(player, CashFlowType.AGENT_ACTIVITY_RETURN, rest, { note: '红包退回' })
    })
    return packet
  }

  take(player: Player, packet: RedPacket): keyof typeof ActivityReceiveResult {
    if (packet.taken.some((share) => share.player === player)) return 'PRIZE_RECEIVED'
    if (packet.isExpired) return 'EXCEED_DEADLINE'
    const amount = packet.left.pop()
    if (!amount) return 'EXCEED_ACTIVITY_QUOTA'
    packet.taken.push({ player, amount, time: this.clock.now() })
    this.wallets.book(player, CashFlowType.ACTIVITYBONUS, amount, { note: '红包' })
    return 'SUCCESS'
  }

  /** The newest first. */
  sentBy(player: Player) {
    return this.packets.filter((packet) => packet.player === player).reverse()
  }

  /** The shares that a player has taken, with their packets. */
  receivedBy(player: Player) {
    return this.packets
      .flatMap((packet) =>
        packet.taken.filter((share) => share.player === player).map((share) => ({ ...share, packet })),
      )
      .reverse()
  }
}
