import type { Messages } from './useFormValidation'

/** Checks that fields are filled in, and gives the message of each that is not. */
export function requireFields<Field extends string>(messages: Record<Field, string>) {
  return (form: Record<Field, unknown>): Messages =>
    Object.fromEntries(Object.entries<string>(messages).filter(([field]) => !form[field as Field]))
}
