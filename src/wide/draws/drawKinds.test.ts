/*
 * Checks the shape codes of three numbers, and the 牛牛 value and group code of a whole issue,
 * including one without a draw.
 */
import { expect, it } from 'vitest'
import { issuesOf } from '@/draw/testing'
import { get3StarSpecial, get5StarGroup, getNiuNiu } from './drawKinds'

const issue = (drawn: string | null) => issuesOf([drawn])[0] as ReturnType<typeof issuesOf>[number]

it.each([
  ['7,7,7', 0],
  ['1,3,2', 1],
  ['9,0,1', 3],
  ['8,5,1', 4],
  ['5,1,5', 2],
  ['5,1', 5],
])('tells the shape of %s', (drawn, shape) => {
  expect(get3StarSpecial(drawn.split(','))).toBe(shape)
})

// In 1,2,7,3,4 the first three make 10 and the sum is 17, hence 7; no number repeats, hence group
// 6.
it.each([
  ['1,2,7,3,4', 7, 6],
  ['5,5,0,5,5', 10, 1],
  ['1,1,1,1,1', 0, 0],
  ['1,1,1,2,2', 0, 2],
  ['1,1,2,3,4', 0, 5],
  [null, 0, 6],
])('tells the 牛牛 and the group of %s', (drawn, niuNiu, group) => {
  expect([getNiuNiu(issue(drawn)), get5StarGroup(issue(drawn))]).toEqual([niuNiu, group])
})
