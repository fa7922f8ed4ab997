import { plainNumber } from './plainNumber'

/** A positive whole number, or nothing as long as a field holds none. */
export type Multiple = number | ''

export const mostMultiple = 999_999_999

/**
 * The whole number in a text, 0 if it has no digits. A point, a comma, a minus sign or anything between two digits makes
 * it something else, which counts as nothing; other signs around it are left out.
 */
export function readWhole(typed: string): number | '' {
  const text = plainNumber(typed)
  return /[.。,−–-]|\d\D+\d/.test(text) ? '' : Number(text.replace(/\D/g, ''))
}

export function readMultiple(typed: string | number): Multiple {
  const number = readWhole(String(typed))
  return isMultiple(number) ? number : ''
}

export function isMultiple(value: unknown) {
  return Number.isInteger(value) && Number(value) > 0 && Number(value) <= mostMultiple
}
