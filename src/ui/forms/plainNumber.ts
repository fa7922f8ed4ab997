/** A text with plain digits for full-width ones, and without the blanks that people put between groups of them. */
export const plainCode = (text: string) => text.normalize('NFKC').replace(/\s/g, '')

/**
 * An amount as a program writes it, from a text as people write or paste it: with full-width digits, outer blanks and
 * separated thousands. Whatever else the text holds stays, for the checks to find: `10 5` may be meant as 10.5.
 */
export function plainNumber(text: string) {
  const plain = text.normalize('NFKC').trim()
  return /^\d{1,3}([,\s]\d{3})+(\.\d*)?$/.test(plain) ? plain.replace(/[,\s]/g, '') : plain
}

/** Reads an amount: 0 for an empty text, NaN for anything else, also for `0x100` and `1e1`, which `Number` accepts. */
export function readAmount(text: string) {
  return /^\d*\.?\d*$/.test(text) ? Number(text) : Number.NaN
}
