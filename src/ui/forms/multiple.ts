import { plainNumber } from './plainNumber'

/** A positive whole number, or nothing as long as a field holds none. */
export type Multiple = number | ''

export const mostMultiple = 999_999_999

/**
 * The multiple in a text. A point, a comma, a minus sign or anything between two digits makes it something else than a
 * whole number, which counts as nothing; other signs around it are left out.
 */
export function readMultiple(typed: string | number): Multiple {
  const text = plainNumber(String(typed))
  if (/[.。,−–-]|\d\D+\d/.test(text)) return ''
  const multiple = Number(text.replace(/\D/g, ''))
  return isMultiple(multiple) ? multiple : ''
}

export function isMultiple(value: unknown) {
  return Number.isInteger(value) && Number(value) > 0 && Number(value) <= mostMultiple
}
