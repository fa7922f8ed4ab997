/**
 * A number as a program writes it, from a text as people write or paste it: with full-width digits, blanks around and
 * between groups, and separated thousands. Whatever else the text holds stays, for the checks to find.
 */
export function plainNumber(text: string) {
  const plain = text.normalize('NFKC').replace(/\s/g, '')
  return /^\d{1,3}(,\d{3})+(\.\d*)?$/.test(plain) ? plain.replace(/,/g, '') : plain
}
