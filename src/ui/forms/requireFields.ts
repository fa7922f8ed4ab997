import type { Messages } from './useFormValidation'

/** Checks for empty fields and returns their messages. */
export function requireFields<Field extends string>(messages: Record<Field, string>) {
  return (form: Record<Field, unknown>): Messages =>
    Object.fromEntries(Object.entries<string>(messages).filter(([field]) => !form[field as Field]))
}
