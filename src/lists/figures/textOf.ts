import { fixFloatingNumber } from '@/core/values/money'

/** A value as players read it: amounts like the balance, and nothing where a server sends null or a record. */
export function textOf(value: unknown) {
  // rounding would change long ids
  if (Number.isInteger(value)) return String(value)
  if (typeof value === 'number') return Number.isNaN(value) ? '' : String(fixFloatingNumber(value))
  return typeof value === 'string' ? value : ''
}
