/**
 * A number as a program writes it, from a text as people write or paste it: with full-width digits, blanks around and
 * between groups, and separated thousands. Whatever else the text holds stays, for the checks to find.
 */
export function plainNumber(text: string) {
  const plain = text.normalize('NFKC').replace(/\s/g, '')
  return /^\d{1,3}(,\d{3})+(\.\d*)?$/.test(plain) ? plain.replace(/,/g, '') : plain
}

/** Reads an amount: 0 for an empty text, NaN for anything else, also for `0x100` and `1e1`, which `Number` accepts. */
export function readAmount(text: string) {
  return /^\d*\.?\d*$/.test(text) ? Number(text) : Number.NaN
}
