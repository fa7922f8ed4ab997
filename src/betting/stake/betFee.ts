import { cutDown, fromMilli, toMilli } from '@/core/money'

interface FeeSetting {
  /** In percent. */
  betFeePercentage: number
}

/** What the server will charge for an amount, cut to whole thousandths; below one yuan it charges nothing. */
export function calculateBetFee(amount: number, { betFeePercentage }: FeeSetting) {
  const fee = cutDown((amount * betFeePercentage) / 100)
  return fee < 1 ? 0 : fee
}

/** Every amount is charged by itself. */
export function calculateTotalBetFee(amounts: readonly number[], setting: FeeSetting) {
  return fromMilli(amounts.reduce((sum, amount) => sum + toMilli(calculateBetFee(amount, setting)), 0))
}
