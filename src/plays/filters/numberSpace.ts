/** All numbers that a play can bet on, as rows of elements: what a draw shows at the play's positions. */
export interface NumberSpace {
  readonly first: number
  readonly last: number
  /** An element is drawn once only, and is written with two digits. */
  readonly distinct?: boolean
  /** The order doesn't count: a number stands once, its digits rising, and they are never all the same. */
  readonly group?: boolean
}

export const digitSpace: NumberSpace = { first: 0, last: 9 }
export const groupSpace: NumberSpace = { first: 0, last: 9, group: true }
export const elevenXFiveSpace: NumberSpace = { first: 1, last: 11, distinct: true }
export const kuaiKaiSpace: NumberSpace = { first: 1, last: 10, distinct: true }

/** What numbers are filtered by, each trait with how many values it can have. */
export const traits = { sum: 46, used: 4096, big: 32, odd: 32, prime: 32, road: 243, equal: 11, steps: 81 }
export type Trait = keyof typeof traits

/** Numbers in ascending order, and a list as long for everything that is known of them: there are up to 100,000. */
interface NumberTable extends Readonly<Record<Trait, Uint16Array>> {
  readonly texts: string[]
  /** The elements, four bits each. */
  readonly places: Uint32Array
  readonly sum: Uint16Array
  /** A bit for each element that occurs. */
  readonly used: Uint16Array
  /** A bit for each position, set where the element is big, and the same for odd and prime. */
  readonly big: Uint16Array
  readonly odd: Uint16Array
  readonly prime: Uint16Array
  /** The remainders by 3 of the elements, as digits to base 3. */
  readonly road: Uint16Array
  /** How many pairs of positions hold the same element. */
  readonly equal: Uint16Array
  /** From position to position, as digits to base 3: 0 the same, 1 up, 2 down. */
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

/** The numbers with one more element. */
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

/** Every number of n elements. */
function describeNumbers(space: NumberSpace, n: number) {
  let numbers = emptyTable(1)
  numbers.texts.push('')
  for (let length = 0; length < n; length++) numbers = lengthen(space, numbers, length, length === n - 1)
  return numbers
}

let latest: { space: NumberSpace; n: number; numbers: NumberTable } | undefined

/** Kept for the play that was filtered last, since a player tries one filter after the other. */
export function numbersOf(space: NumberSpace, n: number) {
  if (latest?.space !== space || latest.n !== n) latest = { space, n, numbers: describeNumbers(space, n) }
  return latest.numbers
}
