/*
 * Checks that the two rows of the `Happy8` board act as one selection with a common limit, and
 * that outcomes become a ticket.
 */
import { expect, it } from 'vitest'
import { openPlay, tap, testStake } from '../testing'
import { Happy8 } from './happy8'

it('makes one list of the numbers of both rows', () => {
  const play = tap(openPlay(Happy8, 'CustomizedNumber2'), '', '80 41')
  expect(play).toMatchObject({ count: 1, number: '41,80' })
  // Four numbers in two rows form C(4, 2) = 6 pairs, listed in board order rather than tap order.
  expect(tap(play, '05 12')).toMatchObject({ count: 6, number: '05,12,41,80' })
})

it('keeps eight numbers, of which the newest gives way', () => {
  const play = tap(openPlay(Happy8, 'CustomizedNumber4'), '01 02 03 04 05 06 07 08', '50')
  // 50 takes the place of 08, the last one tapped, and C(8, 4) = 70 remains.
  expect(play).toMatchObject({ count: 70, number: '01,02,03,04,05,06,07,50' })
  expect(tap(play, '', '60').number).toBe('01,02,03,04,05,06,07,60')
})

it('bets on the outcomes of a board', () => {
  const play = tap(openPlay(Happy8, 'UpOrDownBoard'), '上 中')
  const [up, draw] = play.numbers[0]?.map((cell) => cell.award?.prize) ?? []
  expect(play.singlePrize).toEqual([up, draw])
  expect(play.createTickets(testStake)).toMatchObject([
    { betTypeCode: 6100, position: '1', number: '上,中', count: 2 },
  ])
})
