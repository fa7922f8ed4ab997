/*
 * Pins the axis steps for empty, fractional, large, mixed and negative input.
 */
import { expect, it } from 'vitest'
import { valueSteps } from './valueSteps'

// For -30 and 55 a fifth of the range is 17, which rounds up to steps of 20.
it.each([
  [[], [0, 1]],
  [
    [0.4, 0],
    [0, 1],
  ],
  [
    [3, 1],
    [0, 1, 2, 3],
  ],
  [[1234.5], [0, 500, 1000, 1500]],
  [
    [-30, 55],
    [-40, -20, 0, 20, 40, 60],
  ],
  [[-7], [-8, -6, -4, -2, 0]],
])('divides the axis for %j', (values, steps) => {
  expect(valueSteps(values)).toEqual(steps)
})
