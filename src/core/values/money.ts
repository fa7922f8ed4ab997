import { DecimalPrecision } from '../constants'

/**
 * Moves the decimal point of `x` to the right by `places`. Drops all digits after the fourteenth, and decimals after
 * the seventh, because they are noise of binary fractions.
 */
function shift(x: number, places: number) {
  return Number(Number((x * 10 ** places).toPrecision(14)).toFixed(7))
}

/** Undoes `shift`. Adding 0 turns -0 into 0, which would be shown with its sign. */
function unshift(x: number, places: number) {
  return x / 10 ** places + 0
}

/** Rounds halves away from zero. */
function toWhole(x: number) {
  return Math.sign(x) * Math.round(Math.abs(x))
}

/** `x` rounded to `places` decimals. */
export function round(x: number, places: number) {
  return unshift(toWhole(shift(x, places)), places)
}

/** Cuts off further decimals, since what a player receives is never rounded up. */
export function cutDown(x: number, places = DecimalPrecision) {
  return unshift(Math.trunc(shift(x, places)), places)
}

/** `x` rounded up to `places` decimals. */
export function liftUp(x: number, places = DecimalPrecision) {
  return unshift(Math.ceil(shift(x, places)), places)
}

/** Converts to whole thousandths of a yuan, which can be added and compared exactly. */
export function toMilli(yuan: number | string) {
  return toWhole(shift(Number(yuan), 3))
}

export function fromMilli(milli: number) {
  return unshift(milli, 3)
}

/** Rounds an amount for display. 0 places count as not given, which means three. */
export function fixFloatingNumber(x: number, places?: number) {
  return round(x, places || DecimalPrecision)
}
