import { fromMilli, toMilli } from '@/core/values/money'

/** One line of a bet; its cost is `multiple` x `count` x `unit`. */
export interface LotteryTicket {
  betTypeName?: string
  betTypeCode: number | string
  number: string
  compressedNumber?: string | null
  /** The checksum of `number`, beside its compressed form. */
  compressedNumberCrc?: string | null
  position?: string
  count: number
  /** What the line can win at most at multiple 1. */
  topPrize?: number
  unit: number
  multiple: number
  /** The part of the player's return point taken as a rebate instead of in the prize. */
  returnRate?: number
}

interface Stake extends Pick<LotteryTicket, 'count' | 'unit'> {
  /** As the player has it in the field. */
  multiple: number | ''
}

/** What tickets cost together, in yuan; one whose multiple is emptied costs nothing. */
export function costOf(...tickets: readonly Stake[]) {
  return fromMilli(
    tickets.reduce((sum, { count, unit, multiple }) => sum + toMilli(unit) * count * (multiple || 0), 0),
  )
}
