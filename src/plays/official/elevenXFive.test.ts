/*
 * Exercises the plays of `ElevenXFive` through simulated taps, typed entries and random picks. The
 * tables check the number of bets, the number text and the span of prizes that one draw can pay.
 * The remaining tests cover entries longer than a draw and picks that must make exactly one bet.
 */
import { describe, expect, it } from 'vitest'
import { machinePick, openPlay, tap, type } from '../testing'
import { ElevenXFive } from './elevenXFive'

const all = '01 02 03 04 05 06 07 08 09 10 11'

describe('a selection on a board', () => {
  // The first row makes no bets because three positions need three different numbers and only 01
  // and 02 are offered. With 01 02, 03 and 04 05 there are 2 × 1 × 2 = 4. One 胆 and four 拖 leave
  // two places to fill, so C(4, 2) = 6.
  it.each([
    ['NumberPositionMatchForF3StarDouble', ['01 02', '01 02', '01 02'], 0],
    ['NumberPositionMatchForF3StarDouble', ['01 02', '03', '04 05'], 4],
    ['NumberMatchForF3StarC6Double', [all], 165],
    ['NumberMatchDantuoForF3Star', ['01', '02 03 04 05'], 6],
    ['CustomizedPositionD6Double', [all], 462],
    ['CustomizedPositionDantuoD6', ['01 02', '03 04 05 06 07 08 09'], 35],
  ])('of %s %j makes %i bets', (key, rows, count) => {
    const play = tap(openPlay(ElevenXFive, key), ...rows)
    expect(play).toMatchObject({ count, number: rows.join(',') })
  })

  it('leaves a field for every position', () => {
    expect(tap(openPlay(ElevenXFive, 'NumberPositionMatchFor5Star'), '01').number).toBe('01,,,,')
  })

  it('lists outcomes', () => {
    expect(tap(openPlay(ElevenXFive, 'OddEven'), '5单0双 3单2双').number).toBe('5单0双,3单2双')
  })
})

describe('the prize range', () => {
  // the lowest and the highest number of bets that can win together
  it.each([
    ['NumberPositionMatchFor5Star', ['01', '01', '02'], 1, 2],
    ['ArbitraryPositionForF3StarD1', ['01 02 03 04 05'], 1, 3],
    ['CustomizedPositionD1Double', ['01 02 03'], 1, 3],
    ['CustomizedPositionD2Double', [all], 1, 10],
    ['CustomizedPositionD5Double', ['01 02 03 04 05 06'], 1, 1],
    ['CustomizedPositionD8Double', [all], 1, 20],
    ['CustomizedPositionDantuoD2', ['01', '02 03 04 05 06 07'], 1, 4],
    ['CustomizedPositionDantuoD4', ['01 02 03', '04 05 06 07 08'], 1, 2],
    ['CustomizedPositionDantuoD6', ['01 02', '03 04 05 06 07 08 09'], 1, 4],
    ['CustomizedPositionDantuoD7', ['01 02 03 04 05 06', '07'], 1, 1],
    ['CustomizedPositionDantuoD8', ['01', '02 03 04 05 06 07 08 09'], 3, 4],
  ])('of %s %j covers %i to %i wins', (key, rows, least, most) => {
    const play = openPlay(ElevenXFive, key)
    // Equal top and low prizes remove any other spread, so the expected range shows nothing but
    // the number of wins, times 10.
    play.topPrize = play.lowPrize = 10
    expect(tap(play, ...rows).singlePrize).toEqual(least === most ? [10 * most] : [10 * least, 10 * most])
  })
})

it('takes typed entries of more numbers than a draw has', () => {
  // Six numbers are valid in any order and come back sorted. The second entry has only five and is
  // rejected.
  const play = type(openPlay(ElevenXFive, 'CustomizedPositionD6Single'), '11 08 07 09 10 05,01 02 03 04 05')
  expect(play).toMatchObject({ count: 1, number: '05 07 08 09 10 11' })
  expect(play.textNumber?.incorrect).toEqual(['01 02 03 04 05'])
})

it('picks one bet at random', () => {
  // Repeated, because a single random pick could make one bet by luck. The three plays cover
  // separate columns, a combination and single outcomes.
  for (const key of ['NumberPositionMatchForF3StarDouble', 'CustomizedPositionD7Double', 'SelectMedian']) {
    for (let i = 0; i < 20; i++) expect(machinePick(openPlay(ElevenXFive, key)).count).toBe(1)
  }
})
