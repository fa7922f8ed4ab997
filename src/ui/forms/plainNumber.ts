/**
 * Replaces full-width digits, and removes the spaces that people put between groups of digits, and the invisible signs
 * around a number that was copied from a phone's contacts.
 */
export const plainCode = (text: string) => text.normalize('NFKC').replace(/[\s\p{Cf}]/gu, '')

/** Removes outer spaces, and the narrow ones that iPhones leave between syllables typed with a Chinese keyboard. */
export const plainName = (text: string) => text.replace(/\u2006/g, '').trim()

/**
 * Replaces full-width digits in an amount, and removes outer spaces and the separators of thousands. Anything else is
 * left for the checks to refuse: `10 5` may be meant as 10.5.
 */
export function plainNumber(text: string) {
  const plain = text.normalize('NFKC').trim()
  return /^\d{1,3}([,\s]\d{3})+(\.\d*)?$/.test(plain) ? plain.replace(/[,\s]/g, '') : plain
}

/** Reads an amount: 0 for an empty text, NaN for anything else, also for `0x100` and `1e1`, which `Number` accepts. */
export function readAmount(text: string) {
  return /^\d*\.?\d*$/.test(text) ? Number(text) : Number.NaN
}
