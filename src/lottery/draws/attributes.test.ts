/*
 * Pins the codes that the classifiers give to drawn numbers and sums, above all at the borders
 * between two codes. The lists are compared with `toEqual`, so the order of the codes counts as
 * much as their presence.
 */
import { expect, test } from 'vitest'
import {
  DrawAttributeCode as Code,
  classifyBall,
  classifyKuaiLe10Ball,
  classifyLucky28Sum,
  classifyOddEvenCount,
  classifySum,
  classifyThreeSpecial,
  classifyUpDown,
} from './attributes'

test('a ball is called by its number, size and parity', () => {
  expect(classifyBall(5, 4.5)).toEqual([5, Code.BIGODD_BIG, Code.BIGODD_ODD])
  expect(classifyBall(0, 4.5)).toEqual([0, Code.BIGODD_SMALL, Code.BIGODD_EVEN])
  // 42 is above 20, so it has no code of its own and the list starts with its size.
  expect(classifyBall(42, 40.5)).toEqual([Code.BIGODD_BIG, Code.BIGODD_EVEN])
})

// 20 leaves 0 when divided by 4, which is north, and its digits add up to 2, which is even. 7
// leaves 3, which is west, and is the last red number.
test('a KuaiLe10 ball also has a direction, a colour, a digit sum and a tail', () => {
  expect(classifyKuaiLe10Ball(20)).toEqual([
    20,
    Code.BIGODD_BIG,
    Code.BIGODD_EVEN,
    Code.DIRECTION_NORTH,
    Code.COLOR_WHITE,
    Code.JOIN_EVEN,
    Code.TAIL_SMALL,
  ])
  expect(classifyKuaiLe10Ball(7)).toEqual([
    7,
    Code.BIGODD_SMALL,
    Code.BIGODD_ODD,
    Code.DIRECTION_WEST,
    Code.COLOR_RED,
    Code.JOIN_ODD,
    Code.TAIL_BIG,
  ])
})

// 8 9 0 has the step from 8 to 9 and, in the ring, the one from 9 to 0: two steps make a straight,
// one a semi. 0 9 5 has only the ring step, so without it nothing is left.
test.each([
  [[3, 3, 3], Code.SPECIAL_TRIPLE, Code.SPECIAL_TRIPLE],
  [[0, 0, 9], Code.SPECIAL_PAIR, Code.SPECIAL_PAIR],
  [[4, 2, 3], Code.SPECIAL_STRAIGHT, Code.SPECIAL_STRAIGHT],
  [[8, 9, 0], Code.SPECIAL_STRAIGHT, Code.SPECIAL_SEMI],
  [[9, 0, 1], Code.SPECIAL_STRAIGHT, Code.SPECIAL_SEMI],
  [[0, 9, 5], Code.SPECIAL_SEMI, Code.SPECIAL_COMPLEX],
  [[2, 3, 9], Code.SPECIAL_SEMI, Code.SPECIAL_SEMI],
  [[3, 5, 7], Code.SPECIAL_COMPLEX, Code.SPECIAL_COMPLEX],
] as const)('the shape of %j, in a ring of digits and in a row', ([a, b, c], ring, row) => {
  expect(classifyThreeSpecial(a, b, c)).toEqual([ring])
  expect(classifyThreeSpecial(a, b, c, false)).toEqual([row])
})

test('a sum on its threshold is a tie', () => {
  expect(classifySum(30, 30)).toEqual([Code.SUM_HE, Code.SUM_EVEN])
  expect(classifySum(23, 22.5)).toEqual([Code.SUM_BIG, Code.SUM_ODD])
})

// 13 and 14 lie on either side of the border between small and big; 5 and 22 are the innermost
// sums that are still extreme.
test.each([
  [5, [Code.SUM_SMALLODD, Code.EXTRENE_SMALL]],
  [13, [Code.SUM_SMALLODD]],
  [14, [Code.SUM_BIGEVEN]],
  [22, [Code.SUM_BIGEVEN, Code.EXTREME_BIG]],
])('the Lucky28 sum %i', (sum, codes) => {
  expect(classifyLucky28Sum(sum)).toEqual(codes)
})

test('twenty numbers lie up or down, odd or even, by their majority', () => {
  // The numbers 31 to 50: ten on each side of 40.5, ten odd and ten even.
  const halves = Array.from({ length: 20 }, (_, i) => 31 + i)
  expect(classifyUpDown(halves, 40.5)).toEqual([Code.UPDOWN_MIDDLE])
  expect(classifyOddEvenCount(halves)).toEqual([Code.ODDEVEN_HE])
  expect(classifyUpDown([1, 2, 80], 40.5)).toEqual([Code.UPDOWN_UP])
  expect(classifyOddEvenCount([1, 2, 80])).toEqual([Code.ODDEVEN_EVEN])
})
