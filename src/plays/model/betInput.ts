import { BetMode } from '@/core/constants'
import type { LotteryTicket } from './ticket'

/** Four random hexadecimal digits. */
function digits() {
  return Math.floor(65536 * (1 + Math.random()))
    .toString(16)
    .slice(1)
}

/** All requests of one run share it. */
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
  /** The contest bet that is followed. */
  lionKingBetID?: number
  lotteryTickets: readonly LotteryTicket[]
  /** The issues of a chase; a plain bet has none. */
  scheduledIssues?: readonly ScheduledIssue[]
  stopIfWin?: boolean
}

/** The body of every request that places bets. */
export class BetInput {
  readonly LotteryGameID: number
  readonly SerialNumber: string
  readonly Guid = createGuid()
  readonly BetMode: BetMode
  /** The sender puts in these two, the token as it then is: the player may have passed the check only just now. */
  BetGuid?: string
  IsLoginByWeChat?: boolean
  readonly LionKingBetID: number
  readonly Bets: readonly object[]
  readonly StopIfWin?: boolean
  readonly Schedules?: readonly object[]

  constructor(order: BetOrder) {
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

/** The body of the request that follows a plan in the plan room. */
export class FollowBetInput {
  readonly BetPlanID: number
  readonly Multiple: number
  readonly Unit: number
  /** The sender puts it in. */
  BetGuid?: string
  readonly Guid = createGuid()

  constructor(order: { betPlanID: number; multiple: number; unit: number }) {
    this.BetPlanID = order.betPlanID
    this.Multiple = order.multiple
    this.Unit = order.unit
  }
}
