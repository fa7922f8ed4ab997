export type Multiple = number | ''

export const mostMultiple = 999_999_999

/** What a field for multiples makes of any text: a whole number from 1 to the most, or nothing while it is empty. */
export function readMultiple(typed: string | number): Multiple {
  const text = String(typed)
  return text === '' ? '' : Number(/[1-9]\d{0,8}/.exec(text)?.[0] ?? 1)
}

export function isMultiple(value: unknown) {
  return Number.isInteger(value) && Number(value) > 0 && Number(value) <= mostMultiple
}
