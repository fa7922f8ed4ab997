/*
 * Checks the generators mainly by the size of their results, which can be worked out by counting.
 * The pattern tests ask for the killed numbers, the table of filters for the kept ones, and the
 * last test compares actual texts to fix their order in both directions.
 */
import { describe, expect, it } from 'vitest'
import {
  type ExcludeSelection,
  generateExcludeNum115,
  generateExcludeNumDigit,
  generateExcludeNumPK10,
} from './excludeNumberFilter'

const generators = {
  digits: generateExcludeNumDigit,
  '11x5': generateExcludeNum115,
  KuaiKai: generateExcludeNumPK10,
}

describe('patterns', () => {
  // Each string alternates pattern names and sizes. AABCD has 10 digits for the pair, 10 ways to
  // place it and 9 * 8 * 7 for the rest, which makes 50400. singlePair covers AABCD, AABBC and
  // AAABB: 50400 + 10800 + 900 = 62100. The five Continuous sizes of five digits add up to 100000,
  // since a number has just one longest run.
  it.each([
    ['digits', 5, 'AAAAA 10 AABCD 50400 AABBC 10800 AAABB 900 AAABC 7200 AAAAB 450 ABCDE 30240'],
    ['digits', 5, 'Continuous_1 14800 Continuous_2 51300 Continuous_3 25500 Continuous_4 7200'],
    ['digits', 5, 'Continuous_5 1200 MType 10317 WType 10317 Increment 1992 Decrement 1992'],
    ['digits', 5, 'singlePair 62100 threeOfKing 8100'],
    ['digits', 4, 'AAAA 10 AABB 270 AAAB 360 AABC 4320 ABCD 5040 NType 1695 reverseNType 1695'],
    ['digits', 4, 'Continuous_1 2900 Continuous_4 240 Decrement 705 singlePair 4590 threeOfKing 360'],
    ['digits', 3, 'Triple 10 combine3 270 combine6 720 Mountain 285 Valley 285 Increment 210'],
    ['digits', 2, 'Continuous_1 80 Continuous_2 20 Increment 45 Decrement 45 Pair 10'],
    ['11x5', 5, 'Continuous_1 2520 Continuous_5 840 MType 7392 WType 7392 Increment 462'],
    ['KuaiKai', 3, 'Continuous_1 336 Continuous_2 336 Continuous_3 48 Decrement 120 Valley 240'],
  ] as const)('of %s, %i long, kill %s', (space, n, sizes) => {
    const generate = generators[space]
    const pairs = sizes.split(' ')
    for (let i = 0; i < pairs.length; i += 2) {
      const selection = { excludeSpecial: [[pairs[i] ?? '']] }
      expect(generate(selection, n, true).length, pairs[i]).toBe(Number(pairs[i + 1]))
    }
  })

  it('must be known', () => {
    // Ignoring an unknown name would leave numbers in the result that were meant to go, so it must
    // throw and name the option.
    expect(() => generateExcludeNumDigit({ excludeSpecial: [['Triplet']] }, 3)).toThrow('Triplet')
  })
})

describe('filters', () => {
  // Two 胆 groups of one digit each, 1 and 2. The cases that spread this replace the hit lists.
  const noDans = { excludeDanList: [['1'], ['2']], excludeHitList: [[], ['0', '1', '2']] }
  // `left` counts the kept numbers. Road 012 kills 4 * 3 * 3 = 36 of 1000, as four digits leave no
  // remainder when divided by 3. Hits of 1 in both 胆 groups keep the numbers with both a 1 and a
  // 2: 1000 - 2 * 729 + 512 = 54. With repeats counted, two hits mean exactly two 1s: 3 * 9 = 27.
  // Without them, a single 胆 never reaches two hits, so nothing is left.
  it.each<[what: string, keyof typeof generators, n: number, selection: ExcludeSelection, left: number]>([
    ['nothing', 'digits', 5, {}, 100000],
    ['two elements at a position', 'digits', 2, { excludeNumbers: [['3', '7'], []] }, 80],
    ['a whole position', 'digits', 3, { excludeNumbers: [[], [...'0123456789'], []] }, 0],
    ['a sum', 'digits', 5, { excludeSumNumber: [['45', '44']] }, 99994],
    ['a tail of the sum', 'digits', 2, { excludeEndSum: [['0']] }, 90],
    ['a span', 'digits', 5, { excludeSpan: [['0']] }, 99990],
    ['an element anywhere', 'digits', 2, { excludeCombination: [['7']] }, 81],
    ['an order', 'digits', 2, { excludeSortBigSmall: [['10']] }, 75],
    ['a ratio', 'digits', 5, { excludeRateBigSmall: [['0:5']] }, 96875],
    ['a road', 'digits', 3, { excludeZeroOneTwo: [['012']] }, 964],
    ['a road of distinct elements', '11x5', 2, { excludeZeroOneTwo: [['22']] }, 98],
    ['an element at one position only', '11x5', 2, { excludeNumbers: [['01'], []] }, 100],
    ['composites at every position', '11x5', 2, { excludeSortPrimeComposite: [['00']] }, 90],
    ['all but big ones', 'KuaiKai', 4, { excludeRateBigSmall: [['0:4', '1:3', '2:2', '3:1']] }, 120],
    ['胆 groups without hits', 'digits', 3, { ...noDans, excludeHitList: [[], []] }, 1000],
    ['what misses the hits of any 胆 group', 'digits', 3, { ...noDans, excludeHitList: [['1'], ['1']] }, 54],
    [
      'repeats of a 胆',
      'digits',
      3,
      { ...noDans, excludeHitList: [['2'], []], isDanHitCountRepeat: true },
      27,
    ],
    ['what can not hit', 'digits', 3, { ...noDans, excludeHitList: [['2'], []] }, 0],
  ])('kill %s (%s, %i long)', (_, space, n, selection, left) => {
    expect(generators[space](selection, n)).toHaveLength(left)
  })

  it('leave numbers in ascending order, and turned round the others', () => {
    // Only 01 and 02 survive, so 2 of the 11 * 10 = 110 ordered pairs are kept and 108 killed. The
    // killed ones start at 01 03 because 01 02 is kept.
    const selection = { excludeCombination: [['03', '04', '05', '06', '07', '08', '09', '10', '11']] }
    expect(generateExcludeNum115(selection, 2)).toEqual(['01 02', '02 01'])
    expect(generateExcludeNum115(selection, 2, true).slice(0, 2)).toEqual(['01 03', '01 04'])
    expect(generateExcludeNum115(selection, 2, true)).toHaveLength(108)
  })
})
