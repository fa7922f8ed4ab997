import { plainNumber } from './plainNumber'

/** A positive whole number. Empty if its field is, and NaN if the field holds anything else. */
export type Multiple = number | ''

export const mostMultiple = 999_999_999

/**
 * Reads the whole number in a text: 0 if there are no digits, and NaN if a point, a comma, a minus sign or anything
 * between two digits makes it another number. Other signs are ignored.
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
