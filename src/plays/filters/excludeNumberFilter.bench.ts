/*
 * Times one selection of filters on the 100,000 five-digit numbers: with the number cache holding
 * another play, with the cache filled, and with sets of killed texts. `selection` and `kills`
 * state the same conditions in two forms, so a change to one needs the same change in the other to
 * keep the timings comparable.
 */
import { bench, describe } from 'vitest'
import { type ExcludeSelection, generateExcludeNumDigit } from './excludeNumberFilter'

/**
 * Built outside the timed functions, so the last benchmark does not pay for generating the
 * numbers.
 */
const everything = generateExcludeNumDigit({}, 5)

/**
 * The hit list names the counts to keep, unlike the other lists: with 胆 1 and 6 and hits 0 and 1,
 * only numbers that contain both digits are killed.
 */
const selection: ExcludeSelection = {
  excludeNumbers: [['3'], [], [], [], []],
  excludeDanList: [['1', '6'], [], [], [], []],
  excludeHitList: [['0', '1'], [], [], [], []],
  excludeCombination: [['7']],
  excludeEndSum: [['3']],
  excludeSpan: [['4']],
  excludeSumNumber: [['20', '21']],
  excludeRateBigSmall: [['2:3']],
  excludeRateOddEven: [['5:0']],
  excludeRatePrimeComposite: [['0:5']],
  excludeSortBigSmall: [['10101']],
  excludeSortOddEven: [['11000']],
  excludeSortPrimeComposite: [['00111']],
  excludeSpecial: [['AAABB', 'Increment']],
}

const digits = (text: string) => [...text].map(Number)
const sum = (text: string) => digits(text).reduce((total, digit) => total + digit, 0)
/**
 * Writes 1 for a digit among the members and 0 for another: 70512 with the members 56789 gives
 * 10100.
 */
const classes = (text: string, members: string) =>
  [...text].map((digit) => (members.includes(digit) ? '1' : '0')).join('')
/**
 * Removing the zeros leaves one character per member, so 10100 counts as 2.
 */
const ones = (text: string, members: string) => classes(text, members).replace(/0/g, '').length

/** The same filters as plain functions, which return true for the numbers to exclude. */
const kills: ((text: string) => boolean)[] = [
  (text) => text.startsWith('3'),
  (text) => text.includes('1') && text.includes('6'),
  (text) => text.includes('7'),
  (text) => sum(text) % 10 === 3,
  (text) => Math.max(...digits(text)) - Math.min(...digits(text)) === 4,
  (text) => [20, 21].includes(sum(text)),
  (text) => ones(text, '56789') === 2,
  (text) => ones(text, '13579') === 5,
  (text) => ones(text, '12357') === 0,
  (text) => classes(text, '56789') === '10101',
  (text) => classes(text, '13579') === '11000',
  (text) => classes(text, '12357') === '00111',
  (text) =>
    /^(.)\1\1(.)\2$/.test([...text].sort().join('')) || /^(.)\1(.)\2\2$/.test([...text].sort().join('')),
  (text) => [...text].sort().join('') === text && text[0] !== text[4],
]

describe('13 filters on 100,000 numbers', () => {
  bench('first press', () => {
    // replaces the cached numbers with those of another play
    generateExcludeNumDigit({}, 2)
    generateExcludeNumDigit(selection, 5)
  })

  bench('later presses', () => {
    generateExcludeNumDigit(selection, 5)
  })

  bench('lists of killed texts, taken from all numbers', () => {
    let left = everything
    // Each filter scans all numbers, even those already killed by an earlier one.
    for (const kill of kills) {
      const killed = new Set(everything.filter(kill))
      left = left.filter((text) => !killed.has(text))
    }
  })
})
