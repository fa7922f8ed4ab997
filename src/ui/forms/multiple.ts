import { plainNumber } from './plainNumber'

/** A positive whole number; nothing while its field is empty, and NaN while something else stands there. */
export type Multiple = number | ''

export const mostMultiple = 999_999_999

/**
 * The whole number in a text, 0 if it has no digits. A point, a comma, a minus sign or anything between two digits makes
 * it something else (NaN); other signs around it are left out.
 */
export function readWhole(typed: string) {
  const text = plainNumber(typed)
  return /[.。,−–-]|\d\D+\d/.test(text) ? Number.NaN : Number(text.replace(/\D/g, ''))
}

export function readMultiple(typed: string): Multiple {
  const number = readWhole(typed)
  if (isMultiple(number)) return number
  return typed.trim() ? Number.NaN : ''
}

export function isMultiple(value: unknown) {
  return Number.isInteger(value) && Number(value) > 0 && Number(value) <= mostMultiple
}
