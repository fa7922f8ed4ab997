import { cutDown, liftUp, round } from '@/core/values/money'
import type { WithdrawChannelSettings } from './withdrawData'

/** Free withdrawals count only once enough has been bet. */
function settle(
  fee: number,
  { DrawFee, FreeFeeTime, UsedFreeFeeTimes }: WithdrawChannelSettings,
  hasBet: boolean,
) {
  const due = Math.max(fee, DrawFee ?? 0)
  return hasBet && (UsedFreeFeeTimes ?? 0) < (FreeFeeTime ?? 0) ? 0 : due
}

/** The fee for a withdrawal of so many yuan, in whole yuan. */
export function feeOf(amount: number, settings: WithdrawChannelSettings, hasBet: boolean) {
  const { DrawFeePercentage } = settings
  const normal = settings.DrawFeeWhenReachBetRequired ?? 0
  const rate = hasBet ? normal : normal > 0 && (DrawFeePercentage || normal)
  if (!(amount > 0) || !rate || rate < 0) return 0
  return settle(cutDown(round((amount * rate) / 100, 1), 0), settings, hasBet)
}

/** What a withdrawal of so many USDT comes to in yuan: their value, the fee, and what leaves the wallet. */
export function usdtSums(amount: number, settings: WithdrawChannelSettings, hasBet: boolean) {
  const { ExchangeRate } = settings
  const rate = settings.DrawFeeWhenReachBetRequired ?? 0
  const usdtConvert = amount > 0 && Number(ExchangeRate) > 0 ? liftUp(amount * Number(ExchangeRate)) : 0
  const usdtFee =
    usdtConvert && hasBet && rate > 0 ? settle(liftUp((usdtConvert * rate) / 100), settings, hasBet) : 0
  return { usdtConvert, usdtFee, usdtResultTotal: cutDown(usdtConvert + usdtFee) }
}
