import { fromMilli, toMilli } from '@/core/values/money'
import { type Multiple, mostMultiple } from '@/ui/forms/multiple'
import { units } from './units'

const unitsInMilli = units.map(({ value }) => toMilli(value)).reverse()

/** The largest of 1000, 100, 10 and 1 that divides an amount. */
function stepOf(milli: number) {
  return [1000, 100, 10].find((step) => milli % step === 0) ?? 1
}

/** The message if an amount doesn't cover `count` bets even at the smallest unit. */
export function amountFault(amount: Multiple, count: number) {
  return amount && toMilli(amount) < count ? `投注金额最少${fromMilli(count)}元` : ''
}

/**
 * The unit and multiple at which `count` bets cost an amount, or as little less as possible. The multiple is NaN for
 * an amount below the least.
 */
export function bestUnitAndMultiple(count: number, yuan: number) {
  const perBet = toMilli(yuan) / count
  const step = stepOf(perBet)
  const isEven = Math.floor(perBet / step) % 2 === 0
  const finest = isEven ? 2 * step : step
  const unit = unitsInMilli.find((one) => one >= finest && perBet / one < mostMultiple + 1) ?? toMilli(2)
  return { unit: fromMilli(unit), multiple: Math.min(Math.floor(perBet / unit), mostMultiple) || Number.NaN }
}

/** The largest multiple that the wallet covers; 0 when it covers none, or is overdrawn. */
export function allInMultiple(wallet: number, count: number, unit: number) {
  const multiple = Math.floor(toMilli(wallet) / (count * toMilli(unit)))
  return Math.min(Math.max(0, multiple), mostMultiple)
}
