import { LottoCategory } from '@/core/constants'
import type { Lottery } from './lotteries'

/** What the players' prizes are reckoned from. */
export const odds = { FloorOdds: 1800, UserReturnPoint: 0 }

/** Prizes are capped, in yuan: for an issue, and for a bet on so few outcomes that it is a 单挑. */
export const limits = {
  DanTiaoProbability: 1,
  HighFreqMaxPrizePerIssue: 400_000,
  MaxPrizePerDanTiao: 200_000,
  LowFreqMaxPrizePerIssue: 200_000,
  LowFreqMaxPrizePerDanTiao: 20_000,
  LongHuHeMaxPrizePerDanTiao: 50_000,
}

/** The categories whose games draw a few times a day at most. */
const lowFrequency: LottoCategory[] = [LottoCategory.FuCai3D, LottoCategory.P3P5, LottoCategory.QiXingCai]

export const prizeCaps = ({ category }: Pick<Lottery, 'category'>) =>
  lowFrequency.includes(category)
    ? {
        MaxPrizePerIssue: limits.LowFreqMaxPrizePerIssue,
        MaxPrizePerDanTiao: limits.LowFreqMaxPrizePerDanTiao,
      }
    : { MaxPrizePerIssue: limits.HighFreqMaxPrizePerIssue, MaxPrizePerDanTiao: limits.MaxPrizePerDanTiao }
