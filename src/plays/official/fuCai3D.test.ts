/*
 * Checks the three-digit plays of `FuCai3D` with taps and typed groups, and compares its positions
 * with those of `P3P5`, which has five digits. The expected values cover bet counts, number texts,
 * prizes, tickets and the place of hot figures.
 */
import { describe, expect, it } from 'vitest'
import { openPlay, tap, testStake, type } from '../testing'
import { FuCai3D } from './fuCai3D'
import { P3P5 } from './p3p5'

describe('FuCai3D boards', () => {
  // The sums 13 and 14 have 75 draws each, hence 150. Ten digits form 45 pairs, and either digit
  // can be the double one, hence 90. Selections that make no bet or no complete one have a prize
  // of 0.
  it.each([
    ['NumberPositionMatchFor3StarDouble', ['1', '', '5'], 0, '1,,5', [0]],
    ['NumberPositionMatchFor3StarSum', ['13 14'], 150, '13,14', [1960]],
    ['NumberMatchFor3StarC3Double', ['0 1 2 3 4 5 6 7 8 9'], 90, '0123456789', [653.333]],
    ['NumberMatchFor3StarC6Double', ['0 1 2 3 4 5 6 7 8 9'], 120, '0123456789', [326.666]],
    ['NumberMatchFor3StarSum', ['1 26'], 2, '1,26', [326.666, 653.333]],
    ['NumberMatchForL2StarDouble', ['3 4 5'], 3, '345', [98]],
    ['NumberPositionMatchForR1Star', ['1', '', '5 6'], 3, '1,,56', [19.6, 39.2]],
    ['ArbitraryPositionFor3StarD1', ['1 2 3 4 5'], 5, '12345', [7.232, 21.696]],
    ['ArbitraryPositionFor3StarD2', ['1 2'], 1, '12', [36.296]],
    ['OddEvenForF2Star', ['大 单', '小'], 2, '大单,小', [0]],
  ])('%s with %j makes %i bets', (key, rows, count, number, singlePrize) => {
    expect(tap(openPlay(FuCai3D, key), ...rows)).toMatchObject({ count, number, singlePrize })
  })

  it('take typed groups in any order', () => {
    // 212 and 221 are the same group, so the second is a duplicate of 122. A digit drawn three
    // times is no 组三.
    const play = type(openPlay(FuCai3D, 'NumberMatchFor3StarC3Single'), '212 122;221,111')
    expect(play.textNumber).toMatchObject({ correct: ['122'], duplicate: ['122'], incorrect: ['111'] })
  })
})

describe('the last two digits', () => {
  it.each([
    ['FuCai3D', FuCai3D, 'L2Star', '4,5', ['十位', '个位'], 10],
    ['P3P5', P3P5, 'P5L2Star', '4,5', ['十位', '个位'], 30],
  ] as const)('of %s have their own titles, position and figures', (_, Family, key, position, titles, at) => {
    const play = tap(openPlay(Family, `NumberPositionMatchFor${key}Double`), '3', '4')
    expect(play.numberTitle).toEqual(titles)
    expect(play.createTickets(testStake)).toMatchObject([{ number: '3,4', position, count: 1 }])
    // Ten figures per position, each equal to its index. The cell of digit 0 therefore shows where
    // a row starts reading: at 10 for the second position and at 30 for the fourth.
    play.calculateHotMiss({ hot: { Position: Array.from({ length: 50 }, (_, i) => i) } })
    expect(play.numbers.map((row) => row[0]?.hot)).toEqual([at, at + 10])
  })
})

it('P3P5 bets on all five digits at fixed positions', () => {
  const play = tap(openPlay(P3P5, 'NumberPositionMatchForP5R1Star'), '1', '', '', '', '5')
  // Two positions can win together, which doubles the prize of 19.6 to 39.2.
  expect(play).toMatchObject({ count: 2, number: '1,,,,5', singlePrize: [19.6, 39.2] })
})
