import { sumOf } from '@/lottery/draws/cells'
import { displayFamily } from '@/lottery/draws/families'

/** A figure for each outcome; a list that covers several positions has one position after the other. */
export type Figures = Record<string, number[]>

/** How often each outcome of a list came in one draw. */
type Count = (drawn: number[]) => number[]

const flags = (...came: boolean[]) => came.map(Number)
const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, i) => from + i)

const oneOf = (from: number, to: number) => (value: number) =>
  range(from, to).map((number) => Number(number === value))
const bigSmall = (average: number) => (value: number) => flags(value > average, value < average)
const oddEven = (value: number) => flags(value % 2 === 1, value % 2 === 0)
const sides = (average: number) => (value: number) => [...bigSmall(average)(value), ...oddEven(value)]
/** Big odd, small odd, big even, small even. */
const twoSides = (average: number) => (value: number) =>
  [1, 0].flatMap((odd) => bigSmall(average)(value).map((came) => came * Number(value % 2 === odd)))

const each =
  (of: (value: number) => number[]): Count =>
  (drawn) =>
    drawn.flatMap(of)
const ofSum =
  (of: (value: number) => number[]): Count =>
  (drawn) =>
    of(sumOf(drawn))
const anywhere =
  (from: number, to: number): Count =>
  (drawn) =>
    range(from, to).map((number) => drawn.filter((value) => value === number).length)

/** The number at one position against that at another: larger, smaller and, where it can be, equal. */
const against =
  (pairs: [number, number][], withTie = false): Count =>
  (drawn) =>
    pairs.flatMap(([a, b]) => {
      const more = (drawn[a] ?? 0) - (drawn[b] ?? 0)
      return withTie ? flags(more > 0, more < 0, more === 0) : flags(more > 0, more < 0)
    })
const everyPair = (length: number) =>
  range(0, length - 1).flatMap((a) => range(a + 1, length - 1).map((b): [number, number] => [a, b]))

const firstTwo = (drawn: number[]) => sumOf(drawn.slice(0, 2))
const isTriple = (drawn: number[]) => new Set(drawn).size === 1

/** Triple, straight, pair, half straight or mixed; 0 follows 9. */
function shape(three: number[]) {
  const [x = 0, y = 0, z = 0] = [...three].sort((a, b) => a - b)
  const different = new Set(three).size
  const steps = flags(y === x + 1, z === y + 1, x === 0 && z === 9)
  const place = different < 3 ? (different === 1 ? 0 : 2) : ([4, 3, 1][sumOf(steps)] ?? 1)
  return oneOf(0, 4)(place)
}

/** The lists of each lottery family, by the family's name. */
const lists: Record<string, Record<string, Count>> = {
  ShiShiCai: {
    Position: each(oneOf(0, 9)),
    Distribution: anywhere(0, 9),
    OddEven: each(sides(4.5)),
    SumOddEven: ofSum(sides(22.5)),
    S3Special: (drawn) => [0, 1, 2].flatMap((from) => shape(drawn.slice(from, from + 3))),
    Longhu: against(everyPair(5), true),
  },
  ElevenXFive: {
    Position: each(oneOf(1, 11)),
    Distribution: anywhere(1, 11),
    OddEven: each(sides(5.5)),
    SumOddEven: ofSum(sides(30)),
    SumLast: ofSum((sum) => bigSmall(4.5)(sum % 10)),
    Longhu: against(everyPair(5)),
  },
  Kuai3: {
    Position: each(oneOf(1, 6)),
    SumOddEven: ofSum(sides(10.5)),
    SanJun: anywhere(1, 6),
    Triple: (drawn) => (isTriple(drawn) ? oneOf(1, 6)(drawn[0] ?? 0) : range(1, 6).fill(0)),
    AllTriple: (drawn) => flags(isTriple(drawn)),
    Double: (drawn) => anywhere(1, 6)(drawn).map((times) => Number(times > 1)),
    DoubleWithTriple: (drawn) => anywhere(1, 6)(drawn).map((times) => Number(times > 1)),
    DoubleOther: (drawn) => {
      const counts = anywhere(1, 6)(drawn)
      return counts.map((times) => Number(times === 1 && counts.includes(2)))
    },
    Straight: (drawn) => flags(new Set(drawn).size === 3 && Math.max(...drawn) - Math.min(...drawn) === 2),
    Diff: (drawn) =>
      range(1, 6).flatMap((a) => range(a + 1, 6).map((b) => Number(drawn.includes(a) && drawn.includes(b)))),
    Sum: ofSum(oneOf(4, 17)),
    SumWithTriple: ofSum(oneOf(3, 18)),
  },
  FC3D: {
    Position: each(oneOf(0, 9)),
    Distribution: anywhere(0, 9),
    OddEven: each(sides(4.5)),
    Sum: ofSum(oneOf(0, 27)),
  },
  P3P5: {
    Position: each(oneOf(0, 9)),
    Distribution: anywhere(0, 9),
    OddEven: each(sides(4.5)),
    Sum: (drawn) => oneOf(0, 27)(sumOf(drawn.slice(0, 3))),
  },
  KuaiKai: {
    Position: each(oneOf(1, 10)),
    OddEven: each(sides(5.5)),
    PK10Longhu: against(range(0, 4).map((a) => [a, 9 - a])),
    PK10SumForPos1Pos2: (drawn) => oneOf(3, 19)(firstTwo(drawn)),
    PK10OddEvenSumForPos1Pos2: (drawn) => sides(11.5)(firstTwo(drawn)),
    PK10Pos1Pos2: ([a = 0, b = 0]) =>
      everyPair(10).map(([x, y]) => Number(Math.min(a, b) === x + 1 && Math.max(a, b) === y + 1)),
  },
  KuaiLe10: {
    Position: each(oneOf(1, 20)),
    OddEven: each(sides(10.5)),
    SumOddEven: ofSum(sides(84)),
    SumLast: ofSum((sum) => bigSmall(4.5)(sum % 10)),
    Longhu: against(everyPair(8)),
  },
  Lucky28: {
    SumOddEven: ofSum(sides(13.5)),
    SumCombineOddEven: ofSum(twoSides(13.5)),
    Extreme: ofSum((sum) => flags(sum > 21, sum < 6)),
    Sum: ofSum(oneOf(0, 27)),
    Triple: (drawn) => flags(isTriple(drawn)),
  },
  Happy8: {
    SumOddEven: ofSum(sides(810)),
    SumCombineOddEven: ofSum(twoSides(810)),
    Sum: ofSum((sum) => flags(sum === 810)),
    Distribution: anywhere(1, 80),
  },
}

/** Draws that are counted before the ones asked for, so that their misses are known. */
export const DRAWS_BEFORE = 150

/**
 * The figures of a row of draws, oldest first: the misses after each draw, and after the last one how often
 * each outcome came and how many draws in a row it has come now. Nothing for a category without figures.
 */
export function issueStatistics(category: number, draws: string[]) {
  const counts = Object.entries(lists[displayFamily(category)?.name ?? ''] ?? {})
  if (!counts.length || !draws.length) return undefined

  const misses: Figures[] = draws.map(() => ({}))
  const hot: Figures = {}
  const combos: Figures = {}
  for (const [name, count] of counts) {
    let missed: number[] = []
    const times: number[] = []
    const runs: number[] = []
    draws.forEach((text, place) => {
      const came = count(text.split(',').map(Number))
      // an outcome that came counts 0, one that came twice -1
      missed = came.map((n, i) => (n ? 1 - n : Math.max(missed[i] ?? 0, 0) + 1))
      came.forEach((n, i) => {
        times[i] = (times[i] ?? 0) + Number(n > 0)
        runs[i] = n ? (runs[i] ?? 0) + 1 : 0
      })
      ;(misses[place] as Figures)[name] = missed
    })
    hot[name] = times
    combos[name] = runs
  }
  return { misses, hot, combos }
}
