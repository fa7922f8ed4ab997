import { BetMode } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { costOf, type LotteryTicket } from './ticket'

/** Four random hexadecimal digits. */
function digits() {
  return Math.floor(65536 * (1 + Math.random()))
    .toString(16)
    .slice(1)
}

/** The first part of all GUIDs, until the app restarts. */
const run = digits() + digits()

export function createGuid() {
  return [run, digits(), digits(), digits(), digits() + digits() + digits()].join('-')
}

export interface ScheduledIssue {
  serialNumber: string
  multiple: number
}

interface BetOrder {
  lotteryGameID: number
  serialNumber: string
  BetMode?: BetMode
  /** The contest bet that this one follows. */
  lionKingBetID?: number
  lotteryTickets: readonly LotteryTicket[]
  /** The issues of a chase. Undefined for a plain bet. */
  scheduledIssues?: readonly ScheduledIssue[]
  stopIfWin?: boolean
}

/** The cost in yuan, of all issues if it is a chase. */
export function costOfOrder({
  lotteryTickets,
  scheduledIssues,
}: Pick<BetOrder, 'lotteryTickets' | 'scheduledIssues'>) {
  const times = scheduledIssues?.reduce((sum, { multiple }) => sum + multiple, 0) ?? 1
  return fromMilli(toMilli(costOf(...lotteryTickets)) * times)
}

/** The body of every request that places bets. */
export class BetInput {
  /** In yuan. It is not sent, since functions aren't. */
  readonly cost: () => number
  readonly LotteryGameID: number
  readonly SerialNumber: string
  readonly Guid = createGuid()
  readonly BetMode: BetMode
  /** Set just before sending, because the player may have passed the password check only then. */
  BetGuid?: string
  IsLoginByWeChat?: boolean
  readonly LionKingBetID: number
  readonly Bets: readonly object[]
  readonly StopIfWin?: boolean
  readonly Schedules?: readonly object[]

  constructor(order: BetOrder) {
    const cost = costOfOrder(order)
    this.cost = () => cost
    this.LotteryGameID = order.lotteryGameID
    this.SerialNumber = order.serialNumber
    this.BetMode = order.BetMode ?? BetMode.GENERAL
    this.LionKingBetID = order.lionKingBetID ?? 0
    this.Bets = order.lotteryTickets.map((ticket) => ({
      BetTypeCode: Number(ticket.betTypeCode),
      Number: ticket.compressedNumber || ticket.number,
      CompressedNumberCrc: ticket.compressedNumberCrc,
      IsCompressed: !!ticket.compressedNumber,
      Position: ticket.position,
      Unit: ticket.unit,
      Multiple: ticket.multiple,
      ReturnRate: ticket.returnRate,
    }))
    if (!order.scheduledIssues) return
    this.StopIfWin = order.stopIfWin
    this.Schedules = order.scheduledIssues.map(({ serialNumber, multiple }) => ({
      SerialNumber: serialNumber,
      Multiple: multiple,
    }))
  }
}

/** The body of the request that follows a plan of the plan room. */
export class FollowBetInput {
  /** In yuan. It is not sent, since functions aren't. */
  readonly cost: () => number
  readonly BetPlanID: number
  readonly Multiple: number
  readonly Unit: number
  /** Set just before sending. */
  BetGuid?: string
  readonly Guid = createGuid()

  constructor(order: { betPlanID: number; count: number; multiple: number; unit: number }) {
    const cost = costOf(order)
    this.cost = () => cost
    this.BetPlanID = order.betPlanID
    this.Multiple = order.multiple
    this.Unit = order.unit
  }
}
