/*
 * Checks the dice plays of `Kuai3`: bet counts, number texts and prize ranges, the rule that pair
 * and single differ, the symmetry of the sums, and which lists of hot figures are used when the
 * server sends only some of them.
 */
import { describe, expect, it } from 'vitest'
import { openPlay, tap } from '../testing'
import { Kuai3 } from './kuai3'

it.each([
  ['KUAI3ThreeDifference', ['1 3'], 0, '13', 0],
  ['KUAI3ThreeDifference', ['1 2 3 4 5 6'], 20, '123456', 1],
  ['KUAI3ThreeDifferenceDantuo', ['1 2', '3 4 5'], 3, '12,345', 1],
  ['KUAI3TwoDifference', ['1 2 3 4'], 6, '1234', 3],
  ['KUAI3TwoDifferenceDantuo', ['1', '2 3 4 5 6'], 5, '1,23456', 2],
  ['KUAI3TwoDanXuan', ['1 2', '3'], 2, '12,3', 1],
  ['KUAI3ThreeDanXuan', ['1 6'], 2, '1,6', 1],
  ['KUAI3Match', ['1 2 3 4 5'], 5, '1,2,3,4,5', 3],
])('%s %j makes %i bets', (key, rows, count, number, wins) => {
  const play = openPlay(Kuai3, key)
  // With both prizes at 10, the expected range depends only on how many bets can win together. One
  // win gives a single figure instead of a range.
  play.topPrize = play.lowPrize = 10
  const singlePrize = wins > 1 ? [10, 10 * wins] : [10 * wins]
  expect(tap(play, ...rows)).toMatchObject({ count, number, singlePrize })
})

it('never takes a value as the pair and the single', () => {
  // Tapping 1 in the second row takes it out of the first, which leaves pair 2 with single 3 or 1.
  const play = tap(openPlay(Kuai3, 'KUAI3TwoDanXuan'), '1 2', '3 1')
  expect(play).toMatchObject({ count: 2, number: '2,13' })
})

it('prices a sum like its mirror image', () => {
  const prizes = openPlay(Kuai3, 'KUAI3Sum').numbers[0]?.map((cell) => cell.award?.prize) ?? []
  expect(prizes).toHaveLength(16)
  expect(prizes).toEqual([...prizes].reverse())
  // The sums start at 3, so index 7 is the sum 10 and index 0 the sum 3. The lower prize comes
  // first.
  expect(tap(openPlay(Kuai3, 'KUAI3Sum'), '3 10').singlePrize).toEqual([prizes[7], prizes[0]])
})

describe('hot figures', () => {
  const figures = [1, 2, 3, 4, 5, 6]
  const hotOf = (key: string, hot: Record<string, number[]>) => {
    const play = openPlay(Kuai3, key)
    play.calculateHotMiss({ hot })
    return play.numbers.map((row) => row.map((cell) => cell.hot))
  }

  it('of sums include triples where the server tells them', () => {
    expect(hotOf('KUAI3Sum', { Sum: [7], SumWithTriple: [8] })[0]?.[0]).toBe(8)
    expect(hotOf('KUAI3Sum', { Sum: [7] })[0]?.[0]).toBe(7)
  })

  it('of pair and single come together', () => {
    const none = [0, 0, 0, 0, 0, 0]
    // Without `DoubleOther` neither row is filled, although the figures of the pairs are there.
    expect(hotOf('KUAI3TwoDanXuan', { Double: figures })).toEqual([none, none])
    expect(hotOf('KUAI3TwoDanXuan', { Double: figures, DoubleOther: none })).toEqual([figures, none])
  })
})
