/*
 * Checks that reading or changing the favourites of one game leaves the other stored texts
 * untouched, even one that is not JSON.
 */
import { expect, it } from 'vitest'
import { playsOfGame, withPlaysOfGame } from './myPlays'

const stored = ['no JSON', '{"code":"CQSSC","betType":["A","B"]}', '{"code":"XJSSC","betType":["C"]}']

it('reads the favourites of a game and none for others', () => {
  expect(playsOfGame(stored, 'CQSSC')).toEqual(['A', 'B'])
  expect(playsOfGame(stored, 'BJPK10')).toEqual([])
})

// With no plays left, the XJSSC entry goes, and the first two texts remain.
it.each([
  ['replaces', 'CQSSC', ['B'], ['no JSON', '{"code":"CQSSC","betType":["B"]}', stored[2]]],
  ['appends', 'BJPK10', ['D'], [...stored, '{"code":"BJPK10","betType":["D"]}']],
  ['drops', 'XJSSC', [], stored.slice(0, 2)],
])('%s an entry and keeps what it can not read', (_, code, plays, result) => {
  expect(withPlaysOfGame(stored, code, plays)).toEqual(result)
})
