export interface Entries {
  /** Every valid entry once, in text order. */
  correct: readonly string[]
  incorrect: readonly string[]
  /** The valid entries typed more than once. */
  duplicate: readonly string[]
}

/** Sorts typed entries into correct and wrong ones. Each correct one has `n` numbers. */
export type EntryRule = (input: string, n: number) => Entries

/** Entries of n digits in a fixed order, such as 12345 54321. */
export const parseDigitEntries: EntryRule = (input, n) => sortOutDigits(input, n)

/**
 * Entries of n digits in any order. `repeats` lists how often the most frequent digit may occur: twice in a 组三,
 * once in a 组六 or a two-star group, either in a 混合组选. Entries are returned with their digits sorted.
 */
export function parseGroupEntries(...repeats: number[]): EntryRule {
  return (input, n) => sortOutDigits(input, n, repeats)
}

/** Uses an array with a slot for every possible entry, because hashing or sorting 100,000 numbers would be slow. */
function sortOutDigits(input: string, n: number, repeats?: readonly number[]): Entries {
  const slots = 10 ** n
  const counts = new Uint32Array(slots)
  const wrong = new Set<string>()
  const isEntry = new RegExp(`^[0-9]{${n}}$`)
  for (const piece of input.split(/[\s,;|]/)) {
    if (isEntry.test(piece)) counts[+piece] = (counts[+piece] ?? 0) + 1
    else if (piece) wrong.add(repeats ? [...piece].sort().join('') : piece)
  }
  const correct: string[] = []
  const duplicate: string[] = []
  const textOf = (slot: number) => String(slots + slot).slice(1)
  if (repeats) mergeOrders(counts, textOf)
  counts.forEach((count, slot) => {
    if (!count) return
    const entry = textOf(slot)
    if (repeats && !repeats.includes(mostFrequent(entry))) wrong.add(entry)
    else {
      correct.push(entry)
      if (count > 1) duplicate.push(entry)
    }
  })
  return { correct, incorrect: [...wrong].sort(), duplicate }
}

/** Counts 321 and 213 as 123. Sorted digits form the smallest number, so that slot has already been visited. */
function mergeOrders(counts: Uint32Array, textOf: (slot: number) => string) {
  counts.forEach((count, slot) => {
    const ordered = count ? +[...textOf(slot)].sort().join('') : slot
    if (ordered === slot) return
    counts[slot] = 0
    counts[ordered] = (counts[ordered] ?? 0) + count
  })
}

function mostFrequent(entry: string) {
  return Math.max(...[...entry].map((digit) => entry.split(digit).length - 1))
}

/**
 * Entries of n different two-digit numbers up to `highest`. Blanks separate the numbers, and commas, semicolons or line
 * breaks the entries: 01 02 03, 04 05 06.
 */
export function parseSpacedEntries(highest: number, inAnyOrder = false): EntryRule {
  return (input, n) => {
    const counts = new Map<string, number>()
    const wrong = new Set<string>()
    for (const piece of input.split(/[|;,\r\n]/)) {
      const typed = piece.trim().replace(/\s+/g, ' ')
      const numbers = typed.split(' ')
      const isEntry =
        numbers.length === n &&
        numbers.every((number) => /^[0-9]{2}$/.test(number) && +number >= 1 && +number <= highest) &&
        new Set(numbers).size === n
      const entry = inAnyOrder ? numbers.sort((a, b) => +a - +b).join(' ') : typed
      if (isEntry) counts.set(entry, (counts.get(entry) ?? 0) + 1)
      else if (typed) wrong.add(entry)
    }
    const correct = [...counts.keys()].sort()
    const duplicate = correct.filter((entry) => (counts.get(entry) ?? 0) > 1)
    return { correct, incorrect: [...wrong].sort(), duplicate }
  }
}
