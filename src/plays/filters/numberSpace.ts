/** Describes the numbers that a play can bet on. Each consists of elements, one for each draw position. */
export interface NumberSpace {
  readonly first: number
  readonly last: number
  /** Whether no element can occur twice. Such elements are written with two digits. */
  readonly distinct?: boolean
  /** Whether the order doesn't matter. Only numbers with sorted digits are listed, without those of a single digit. */
  readonly group?: boolean
}

export const digitSpace: NumberSpace = { first: 0, last: 9 }
export const groupSpace: NumberSpace = { first: 0, last: 9, group: true }
export const elevenXFiveSpace: NumberSpace = { first: 1, last: 11, distinct: true }
export const kuaiKaiSpace: NumberSpace = { first: 1, last: 10, distinct: true }

/** The traits by which numbers are filtered, with the number of their possible values. */
export const traits = { sum: 46, used: 4096, big: 32, odd: 32, prime: 32, road: 243, equal: 11, steps: 81 }
export type Trait = keyof typeof traits

/** Up to 100,000 numbers in ascending order, with parallel lists of their traits. */
interface NumberTable extends Readonly<Record<Trait, Uint16Array>> {
  readonly texts: string[]
  /** The elements of each number, with four bits for each. */
  readonly places: Uint32Array
  readonly sum: Uint16Array
  /** The elements that occur, as bits. */
  readonly used: Uint16Array
  /** The positions whose element is big, as bits. The same goes for odd and prime. */
  readonly big: Uint16Array
  readonly odd: Uint16Array
  readonly prime: Uint16Array
  /** The elements modulo 3, as digits in base 3. */
  readonly road: Uint16Array
  /** The number of pairs of positions with the same element. */
  readonly equal: Uint16Array
  /** The changes between neighbouring positions, as digits in base 3: 0 for equal, 1 for up, 2 for down. */
  readonly steps: Uint16Array
}

function emptyTable(most: number): NumberTable {
  const list = () => new Uint16Array(most)
  return {
    texts: [],
    places: new Uint32Array(most),
    sum: list(),
    used: list(),
    big: list(),
    odd: list(),
    prime: list(),
    road: list(),
    equal: list(),
    steps: list(),
  }
}

const primes = [1, 2, 3, 5, 7, 11]

export function elementsOf({ first, last, distinct }: NumberSpace) {
  return Array.from({ length: last - first + 1 }, (_, i) => {
    const element = first + i
    return {
      element,
      text: distinct ? String(element).padStart(2, '0') : String(element),
      big: i < 5 ? 0 : 1,
      odd: element % 2,
      prime: primes.includes(element) ? 1 : 0,
      road: element % 3,
    }
  })
}

function countIn(places: number, length: number, element: number) {
  let count = 0
  for (let k = 0; k < length; k++) if (((places >> (4 * k)) & 15) === element) count++
  return count
}

/** Creates the numbers with one more element from shorter ones. */
function lengthen(space: NumberSpace, shorter: NumberTable, length: number, isLast: boolean) {
  const elements = elementsOf(space)
  const longer = emptyTable(shorter.texts.length * elements.length)
  shorter.texts.forEach((start, i) => {
    const at = (list: Uint16Array | Uint32Array) => list[i] as number
    const places = at(shorter.places)
    const before = places & 15
    for (const { element, text, big, odd, prime, road } of elements) {
      const occurs = (at(shorter.used) >> element) & 1
      if ((space.distinct && occurs) || (space.group && element < before)) continue
      const step = !length || element === before ? 0 : element > before ? 1 : 2
      const steps = at(shorter.steps) * 3 + step
      if (space.group && isLast && !steps) continue
      const k = longer.texts.push(space.distinct && length ? `${start} ${text}` : start + text) - 1
      longer.places[k] = (places << 4) | element
      longer.sum[k] = at(shorter.sum) + element
      longer.used[k] = at(shorter.used) | (1 << element)
      longer.big[k] = at(shorter.big) * 2 + big
      longer.odd[k] = at(shorter.odd) * 2 + odd
      longer.prime[k] = at(shorter.prime) * 2 + prime
      longer.road[k] = at(shorter.road) * 3 + road
      longer.equal[k] = at(shorter.equal) + (occurs && countIn(places, length, element))
      longer.steps[k] = steps
    }
  })
  return longer
}

/** Lists all numbers of n elements with their traits. */
function describeNumbers(space: NumberSpace, n: number) {
  let numbers = emptyTable(1)
  numbers.texts.push('')
  for (let length = 0; length < n; length++) numbers = lengthen(space, numbers, length, length === n - 1)
  return numbers
}

let latest: { space: NumberSpace; n: number; numbers: NumberTable } | undefined

/** Caches the numbers of the last play, because players try one filter after the other. */
export function numbersOf(space: NumberSpace, n: number) {
  if (latest?.space !== space || latest.n !== n) latest = { space, n, numbers: describeNumbers(space, n) }
  return latest.numbers
}
