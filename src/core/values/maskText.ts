/** Hides the middle of an address or a name. */
export function maskText(text: string, keep: number, mask = '*', count = 6) {
  const characters = Array.from(text)
  return [...characters.slice(0, keep), mask.repeat(count), ...characters.slice(-keep)].join('')
}
