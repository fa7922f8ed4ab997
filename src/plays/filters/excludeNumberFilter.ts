import {
  digitSpace,
  elevenXFiveSpace,
  groupSpace,
  kuaiKaiSpace,
  type NumberSpace,
  numbersOf,
  type Trait,
  traits,
} from './numberSpace'

/** A trait, and whether an option excludes the numbers with a certain value of it. */
type Filter = readonly [trait: Trait, kills: (value: number, option: string) => boolean]

function countBits(bits: number) {
  let count = 0
  for (let rest = bits; rest; rest &= rest - 1) count++
  return count
}

const isOrder: Filter[1] = (bits, option) => bits === Number.parseInt(option, 2)
/** Compares only the first part of an option such as 2:3, which determines the second. */
const isRatio: Filter[1] = (bits, option) => countBits(bits) === Number.parseInt(option, 10)

const filters = {
  excludeCombination: ['used', (used, option) => !!(used & (1 << +option))],
  excludeEndSum: ['sum', (sum, option) => sum % 10 === +option],
  excludeSpan: ['used', (used, option) => Math.clz32(used & -used) - Math.clz32(used) === +option],
  excludeSumNumber: ['sum', (sum, option) => sum === +option],
  excludeRateBigSmall: ['big', isRatio],
  excludeRateOddEven: ['odd', isRatio],
  excludeRatePrimeComposite: ['prime', isRatio],
  excludeSortBigSmall: ['big', isOrder],
  excludeSortOddEven: ['odd', isOrder],
  excludeSortPrimeComposite: ['prime', isOrder],
  excludeZeroOneTwo: ['road', (road, option) => road === Number.parseInt(option, 3)],
} satisfies Record<string, Filter>

/** The longest run of consecutive elements. 9 and 0 are consecutive too, which concerns only digits. */
function longestRun(used: number) {
  let length = 0
  for (let ends = used; ends && length < 5; length++) ends &= (ends << 1) | ((ends >> 9) & 1)
  return length
}

const hasRun = (length: number): Filter => ['used', (used) => longestRun(used) === length]
const hasEqual = (...pairs: number[]): Filter => ['equal', (equal) => pairs.includes(equal)]
const hasSteps = (shape: RegExp): Filter => ['steps', (steps) => shape.test(steps.toString(3))]

/** The filters behind the patterns of 特别排除. */
const patterns: Readonly<Record<string, Filter>> = {
  Continuous_1: hasRun(1),
  Continuous_2: hasRun(2),
  Continuous_3: hasRun(3),
  Continuous_4: hasRun(4),
  Continuous_5: hasRun(5),

  ABCDE: hasEqual(0),
  AABCD: hasEqual(1),
  AABBC: hasEqual(2),
  AAABC: hasEqual(3),
  AAABB: hasEqual(4),
  AAAAB: hasEqual(6),
  AAAAA: hasEqual(10),
  ABCD: hasEqual(0),
  AABC: hasEqual(1),
  AABB: hasEqual(2),
  AAAB: hasEqual(3),
  AAAA: hasEqual(6),
  combine6: hasEqual(0),
  combine3: hasEqual(1),
  Triple: hasEqual(3),
  Pair: hasEqual(1),
  singlePair: hasEqual(1, 2, 4),
  threeOfKing: hasEqual(3, 4),

  Increment: hasSteps(/^1[01]*$/),
  Decrement: hasSteps(/^2[02]*$/),
  MType: hasSteps(/^1212$/),
  WType: hasSteps(/^2121$/),
  NType: hasSteps(/^121$/),
  reverseNType: hasSteps(/^212$/),
  Mountain: hasSteps(/^12$/),
  Valley: hasSteps(/^21$/),
}

export type ExcludePanel =
  'excludeNumbers' | 'excludeDanList' | 'excludeHitList' | 'excludeSpecial' | keyof typeof filters

/** The selected options in each row of every list. */
export interface ExcludeSelection extends Partial<Record<ExcludePanel, readonly (readonly string[])[]>> {
  /** Whether a 胆 that occurs twice counts as two hits. */
  readonly isDanHitCountRepeat?: boolean
}

const bitsOf = (numbers: readonly string[]) => numbers.reduce((bits, number) => bits | (1 << +number), 0)

/** The 胆 groups with a selection, as bits for the elements and for the numbers of hits. */
function danGroups({ excludeDanList = [], excludeHitList = [] }: ExcludeSelection) {
  return excludeDanList
    .map((dans, group) => ({ dans: bitsOf(dans), hits: bitsOf(excludeHitList[group] ?? []) }))
    .filter(({ dans, hits }) => dans && hits)
}

/** Marks the excluded values of each trait, for all traits that exclude any. */
function killedValues(selection: ExcludeSelection) {
  const tables = new Map<Trait, Uint8Array>()
  const kill = ([trait, kills]: Filter, option = '') => {
    const table = tables.get(trait) ?? new Uint8Array(traits[trait])
    tables.set(trait, table)
    for (let value = 0; value < table.length; value++) if (kills(value, option)) table[value] = 1
  }

  for (const [panel, filter] of Object.entries(filters)) {
    for (const option of selection[panel as keyof typeof filters]?.flat() ?? []) kill(filter, option)
  }
  for (const option of selection.excludeSpecial?.flat() ?? []) {
    const pattern = patterns[option]
    if (!pattern) throw new Error(`no such pattern: ${option}`)
    kill(pattern)
  }
  if (!selection.isDanHitCountRepeat) {
    for (const { dans, hits } of danGroups(selection)) {
      kill(['used', (used) => !((hits >> countBits(used & dans)) & 1)])
    }
  }
  return tables
}

/** Limits at how many positions a number may have an element that is marked for that position. */
interface PlaceRule {
  /** The marked elements of each position as bits, starting with the last position. */
  readonly marked: readonly number[]
  /** The allowed numbers of positions, as bits. */
  readonly counts: number
}

function placeRules(selection: ExcludeSelection, n: number) {
  const rules: PlaceRule[] = []
  const killed = selection.excludeNumbers?.map(bitsOf).reverse() ?? []
  // excluded elements may occur at no position
  if (killed.some(Boolean)) rules.push({ marked: killed, counts: 1 << 0 })
  if (selection.isDanHitCountRepeat) {
    for (const { dans, hits } of danGroups(selection))
      rules.push({ marked: Array(n).fill(dans), counts: hits })
  }
  return rules
}

function obeys(places: number, { marked, counts }: PlaceRule) {
  let count = 0
  let rest = places
  for (const elements of marked) {
    count += (elements >> (rest & 15)) & 1
    rest >>= 4
  }
  return !!((counts >> count) & 1)
}

/** Returns the texts with this mark. Counts them first, because growing a list is far slower on cheap phones. */
function pick(texts: readonly string[], marks: Uint8Array, mark: number) {
  let count = 0
  for (let i = 0; i < marks.length; i++) if (marks[i] === mark) count++
  const picked = new Array<string>(count)
  for (let i = 0, k = 0; i < marks.length; i++) if (marks[i] === mark) picked[k++] = texts[i] as string
  return picked
}

/** Generates the numbers that no filter excludes, in ascending order, or the excluded ones if `reverse` is set. */
function generator(space: NumberSpace) {
  return (selection: ExcludeSelection, n: number, reverse = false) => {
    const numbers = numbersOf(space, n)
    const { texts, places } = numbers
    const killed = new Uint8Array(texts.length)
    for (const [trait, table] of killedValues(selection)) {
      const values = numbers[trait]
      for (let i = 0; i < killed.length; i++) if (table[values[i] as number]) killed[i] = 1
    }
    for (const rule of placeRules(selection, n)) {
      for (let i = 0; i < killed.length; i++) if (!obeys(places[i] as number, rule)) killed[i] = 1
    }
    return pick(texts, killed, reverse ? 1 : 0)
  }
}

export const generateExcludeNumDigit = generator(digitSpace)
export const generateExcludeNumGroup = generator(groupSpace)
export const generateExcludeNum115 = generator(elevenXFiveSpace)
export const generateExcludeNumPK10 = generator(kuaiKaiSpace)
