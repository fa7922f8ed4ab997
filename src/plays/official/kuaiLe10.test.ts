/*
 * Checks KuaiLe10 plays by tapping rows and reading back counts, number strings, prizes and
 * tickets. The main table also covers how many bets can win in one draw.
 */
import { expect, it } from 'vitest'
import { machinePick, openPlay, tap, testStake } from '../testing'
import { KuaiLe10 } from './kuaiLe10'

const ten = '01 02 03 04 05 06 07 08 09 10'

// The last column is the highest number of winning bets. Two rows of 2 and 3 numbers give 6 pairs,
// less 2 with equal numbers, so 4 bets. Ten numbers give 45 pairs, of which at most 7 win.
it.each([
  ['NumberPositionMatchForR1Star', ['01 05', '', '20'], 3, '01 05,,20,,,,,', 2],
  ['NumberMatchOrderFor2Star', ['01 02', '01 02 03'], 4, '01 02,01 02 03', 1],
  ['NumberMatchNonOrderFor2Star', ['01 02 03'], 3, '01 02 03', 2],
  ['NumberMatchNonOrderFor2Star', [ten], 45, ten, 7],
  ['CustomizedPositionD5', ['01 02 03 04 05 06'], 6, '01 02 03 04 05 06', 1],
])('%s %j makes %i bets', (key, rows, count, number, wins) => {
  const play = openPlay(KuaiLe10, key)
  // With both prize bounds at 10, a spread in singlePrize can come from several wins alone: 2 wins
  // give [10, 20].
  play.topPrize = play.lowPrize = 10
  const singlePrize = wins === 1 ? [10] : [10, 10 * wins]
  expect(tap(play, ...rows)).toMatchObject({ count, number, singlePrize })
})

it('writes the classes of a position together and outcomes of the whole draw apart', () => {
  const play = tap(openPlay(KuaiLe10, 'OddEvenFor8Star'), '大 单', '', '', '', '', '', '', '双')
  expect(play).toMatchObject({ count: 3, number: '大单,,,,,,,双' })
  expect(tap(openPlay(KuaiLe10, 'SumBigSmallHeFor8Star'), '大 和').number).toBe('大,和')
})

it('bets 龙虎 on the positions of its pair', () => {
  const play = tap(openPlay(KuaiLe10, 'LongHuPos37'), '龙 虎')
  expect(play.createTickets(testStake)).toMatchObject([
    { betTypeCode: 9066, position: '3,7', number: '龙,虎', count: 2 },
  ])
})

it('picks different numbers for a direct bet', () => {
  // Repeated because the pick is random; equal numbers in two columns would make no bet.
  for (let i = 0; i < 20; i++) {
    expect(machinePick(openPlay(KuaiLe10, 'NumberPositionMatchForL3Star')).count).toBe(1)
  }
})
