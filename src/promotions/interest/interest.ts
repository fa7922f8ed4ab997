import { toMilli } from '@/core/values/money'

interface InterestLevel {
  /** What a player has to bet a day, in yuan. */
  AverageBettingAmount: number
  /** Per cent a day. */
  Rate: number
}

/** Amounts are in yuan; the texts have markup. */
export interface DailyInterestReply {
  /** Whether the promotion is on. */
  Enable: boolean
  /** What was in the wallet at the last settlement. */
  LastBalance: number
  DailyInterestAmount: number
  InterestAmountYesterday: number
  InterestAmountIn7Days: number
  InterestAmountIn30Days: number
  LastPeriod_AverageBetAmount: number
  CurrentPeriod_AverageBetAmount: number
  /** From the lowest level up. */
  AmountLimitList?: InterestLevel[] | null
  Content?: string
  Settlement?: string
  Attention?: string
  Example?: string
  MobileImageFile?: string
}

/** The index of the player's level: the last one before the first that he has not reached. */
export function levelOf({ AmountLimitList, LastPeriod_AverageBetAmount }: DailyInterestReply) {
  const levels = AmountLimitList ?? []
  const bet = toMilli(LastPeriod_AverageBetAmount)
  const missed = levels.findIndex(({ AverageBettingAmount }) => toMilli(AverageBettingAmount) > bet)
  return Math.max(0, (missed < 0 ? levels.length : missed) - 1)
}
