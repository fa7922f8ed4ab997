import { DecimalPrecision } from './constants'

/** Seven digits behind the shifted point absorb what a binary fraction adds to or takes from a decimal one. */
function shift(x: number, places: number) {
  return Number((x * 10 ** places).toFixed(7))
}

function unshift(x: number, places: number) {
  return x / 10 ** places || 0
}

/** `x` rounded to `places` decimals, a half away from zero. */
export function round(x: number, places: number) {
  return unshift(Math.sign(x) * Math.round(Math.abs(shift(x, places))), places)
}

/** `x` without the decimals behind `places`: what the player gets is never rounded up. */
export function cutDown(x: number, places = DecimalPrecision) {
  return unshift(Math.trunc(shift(x, places)), places)
}

/** `x` raised to the next value with `places` decimals. */
export function liftUp(x: number, places = DecimalPrecision) {
  return unshift(Math.ceil(shift(x, places)), places)
}

/** An amount in whole thousandths of a yuan, in which sums and comparisons are exact. */
export function toMilli(yuan: number | string) {
  return Math.round(shift(Number(yuan), 3))
}

export function fromMilli(milli: number) {
  return unshift(milli, 3)
}

/** An amount as the player reads it; asking for 0 places gives the usual three. */
export function fixFloatingNumber(x: number, places?: number) {
  return round(x, places || DecimalPrecision)
}
