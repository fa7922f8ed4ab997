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

/** A number by the small values that the filters look at. */
export interface DescribedNumber {
  readonly text: string
  /** The elements, four bits each. */
  readonly places: number
  readonly sum: number
  /** A bit for each element that occurs. */
  readonly used: number
  /** A bit for each position, set where the element is big, and the same for odd and prime. */
  readonly big: number
  readonly odd: number
  readonly prime: number
  /** The remainders by 3 of the elements, as digits to base 3. */
  readonly road: number
  /** How many pairs of positions hold the same element. */
  readonly equal: number
  /** From position to position, as digits to base 3: 0 the same, 1 up, 2 down. */
  readonly steps: number
}

const empty: DescribedNumber = {
  text: '',
  places: 0,
  sum: 0,
  used: 0,
  big: 0,
  odd: 0,
  prime: 0,
  road: 0,
  equal: 0,
  steps: 0,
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

/** Every number of n elements, in ascending order. */
function describeNumbers(space: NumberSpace, n: number) {
  const elements = elementsOf(space)
  let numbers = [empty]
  for (let length = 0; length < n; length++) {
    const longer: DescribedNumber[] = []
    for (const number of numbers) {
      const before = number.places & 15
      for (const { element, text, big, odd, prime, road } of elements) {
        const occurs = (number.used >> element) & 1
        if ((space.distinct && occurs) || (space.group && element < before)) continue
        const step = !length || element === before ? 0 : element > before ? 1 : 2
        longer.push({
          text: space.distinct && length ? `${number.text} ${text}` : number.text + text,
          places: (number.places << 4) | element,
          sum: number.sum + element,
          used: number.used | (1 << element),
          big: number.big * 2 + big,
          odd: number.odd * 2 + odd,
          prime: number.prime * 2 + prime,
          road: number.road * 3 + road,
          equal: number.equal + (occurs && countIn(number.places, length, element)),
          steps: number.steps * 3 + step,
        })
      }
    }
    numbers = longer
  }
  return space.group ? numbers.filter(({ steps }) => steps) : numbers
}

let latest: { space: NumberSpace; n: number; numbers: readonly DescribedNumber[] } | undefined

/** Kept for the play that was filtered last, since a player tries one filter after the other. */
export function numbersOf(space: NumberSpace, n: number) {
  if (latest?.space !== space || latest.n !== n) latest = { space, n, numbers: describeNumbers(space, n) }
  return latest.numbers
}
