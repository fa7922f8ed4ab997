import { DecimalPrecision } from '../constants'

/**
 * `x` with its point `places` further right. What was calculated with binary fractions lies a little beside
 * the decimal number that is meant, so only fourteen digits, at most seven of them behind the point, count.
 */
function shift(x: number, places: number) {
  return Number(Number((x * 10 ** places).toPrecision(14)).toFixed(7))
}

/** The way back; adding 0 makes 0 of -0, which would be shown with its sign. */
function unshift(x: number, places: number) {
  return x / 10 ** places + 0
}

/** A half goes away from zero. */
function toWhole(x: number) {
  return Math.sign(x) * Math.round(Math.abs(x))
}

/** `x` rounded to `places` decimals. */
export function round(x: number, places: number) {
  return unshift(toWhole(shift(x, places)), places)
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
  return toWhole(shift(Number(yuan), 3))
}

export function fromMilli(milli: number) {
  return unshift(milli, 3)
}

/** An amount as the player reads it; asking for 0 places gives the usual three. */
export function fixFloatingNumber(x: number, places?: number) {
  return round(x, places || DecimalPrecision)
}
