import { fromMilli, toMilli } from '@/core/values/money'

/** One line of a bet. It costs `multiple` x `count` x `unit`. */
export interface LotteryTicket {
  betTypeName?: string
  betTypeCode: number | string
  number: string
  compressedNumber?: string | null
  /** The checksum of `number`, sent with its compressed form. */
  compressedNumberCrc?: string | null
  position?: string
  count: number
  /** The least that a win of the line brings at multiple 1. */
  leastPrize?: number
  unit: number
  multiple: number
  /** The part of the player's return point that is paid as a rebate instead of raising the prize. */
  returnRate?: number
}

interface Stake extends Pick<LotteryTicket, 'count' | 'unit'> {
  /** The value of the field, which may be empty or invalid. */
  multiple: number | ''
}

/** The total cost of tickets in yuan. Those without a valid multiple cost nothing. */
export function costOf(...tickets: readonly Stake[]) {
  return fromMilli(
    tickets.reduce((sum, { count, unit, multiple }) => sum + toMilli(unit) * count * (multiple || 0), 0),
  )
}
