/*
 * Runs KuaiKai plays through the shared test helpers: a play is opened by key, filled by tapping
 * or typing, then read back as bet count, number string, prizes or tickets. The cases pin how
 * ranks are joined, how repeated numbers count and how typed entries are sorted.
 */
import { describe, expect, it } from 'vitest'
import { machinePick, openPlay, tap, testStake, type } from '../testing'
import { KuaiKai } from './kuaiKai'

describe('KuaiKai', () => {
  // The first case has 2 x 1 x 2 = 4 bets. With 01 at two ranks the three-rank play makes none,
  // while R1Star treats each rank by itself and makes 2.
  it.each([
    ['NumberPositionMatchFor3StarDouble', ['01 02', '03', '04 05'], 4, '01 02,03,04 05', [1411.2]],
    ['NumberPositionMatchFor3StarDouble', ['01', '01', '02'], 0, '01,01,02', [0]],
    ['NumberPositionMatchForR1Star', ['01', '01'], 2, '01,01,,,,,,,,', [19.6]],
    ['NumberPositionMatchForR1Star', ['01 02', '01'], 3, '01 02,01,,,,,,,,', [19.6, 39.2]],
    ['SumForPos1_2_3Match', ['06 15 26'], 3, '06,15,26', [23.52, 235.2]],
    ['OddEvenFor10Star', ['大 单', '', '', '', '', '', '', '', '', '小'], 3, '大单,,,,,,,,,小', [0]],
  ])('%s with %j makes %i bets', (key, rows, count, number, singlePrize) => {
    expect(tap(openPlay(KuaiKai, key), ...rows)).toMatchObject({ count, number, singlePrize })
  })

  it('sets rank against rank in one ticket', () => {
    const play = tap(openPlay(KuaiKai, 'LongHuNum2'), '龙 虎')
    expect(play.createTickets(testStake)).toMatchObject([{ number: '龙,虎', position: '2,9', count: 2 }])
  })

  it('takes typed numbers in the order of the ranks', () => {
    const play = type(
      openPlay(KuaiKai, 'NumberPositionMatchFor3StarSingle'),
      '03 02 01;01 02 03,01 02 03,01 01 02,01 02 11,00 02 03,1 2 3',
    )
    expect(play.textNumber).toMatchObject({
      correct: ['01 02 03', '03 02 01'],
      duplicate: ['01 02 03'],
      incorrect: ['00 02 03', '01 01 02', '01 02 11', '1 2 3'],
    })
  })

  // Picks are random, hence the 50 rounds: a number drawn for two ranks would bring the count down
  // to 0.
  it('never picks a number for two ranks', () => {
    const play = openPlay(KuaiKai, 'NumberPositionMatchFor5StarDouble')
    for (let i = 0; i < 50; i++) expect(machinePick(play).count).toBe(1)
  })
})
