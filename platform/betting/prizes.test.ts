// @vitest-environment node
import './phone'
import { describe, expect, it } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { fromMilli } from '@/core/values/money'
import { loadPlaySet } from '@/plays/loadPlaySet'
import type { InputPlay } from '@/plays/model/inputPlay'
import type { Play } from '@/plays/model/play'
import { menuLeaves } from '@/plays/model/playMenu'
import { createPlay } from '@/plays/model/playSet'
import { ShiShiCai } from '@/plays/official/shiShiCai'
import { everythingOpen, openPlay, playFamilies, tap, testStake } from '@/plays/testing'
import { gameOf } from '../lotteries'
import { ReturnPoints } from '../returnPoints'
import { Offers } from './offers'
import { readSelection } from './playSets'
import { prizeOf } from './prizes'
import { winOf } from './wins'

/**
 * Shared by the tests that call win. None of them changes an offer, closes or discounts a play, or
 * names a player, so the order in which they run doesn't matter.
 */
const offers = new Offers(new ReturnPoints())

/**
 * Reads the number text for its count, then lets prizeOf read it again and pay it. The multiple
 * follows the spread of testStake because it must replace the one in there.
 */
function win(gameId: number, code: number, number: string, position: string, result: string, multiple = 1) {
  const game = gameOf(gameId)
  const info = offers.betTypeInfos(game)[code]
  const count = (info && readSelection(game.category, { code, number, position }, info)?.count) ?? 0
  // A text that can't be read would also win 0, so without this check the cases that expect no
  // prize could pass for the wrong reason.
  expect(count).toBeGreaterThan(0)
  return prizeOf({ code, name: '', number, position, count, ...testStake, multiple }, game, result, offers)
}

it('every play pays back 90% over all possible draws', async () => {
  const game = gameOf(7)
  const set = await loadPlaySet('official', LottoCategory.FuCai3D, offers.betTypeInfos(game))
  if (!set) throw new Error('no plays')
  // The index becomes the draw: 7 is padded to 007 and joined to 0,0,7, so each of the 1000
  // results comes exactly once.
  const draws = Array.from({ length: 1000 }, (_, i) => [...`${i}`.padStart(3, '0')].join())
  for (const leaf of menuLeaves(set.menu)) {
    const play = createPlay(set, leaf)
    if (!play || play.spec.entry) continue
    play.createNumber()
    // Takes every third cell of a row, so ten cells give those at 0, 3, 6 and 9. Several cells in
    // a row let one ticket hold many bets, which also tests the count.
    tap(play, ...play.numbers.map((row) => row.flatMap(({ value }, i) => (i % 3 ? [] : value)).join(' ')))
    const [ticket] = play.createTickets(testStake)
    if (!ticket) throw new Error(`no ticket for ${play.name}`)
    const { betTypeCode, number, position = '' } = ticket
    const prizes = draws.map((draw) => win(7, Number(betTypeCode), number, position, draw))
    // Prizes are in thousandths of a yuan: one bet of 2 yuan costs 2000, and over 1000 draws
    // 2,000,000.
    const share = prizes.reduce((sum, prize) => sum + prize) / (ticket.count * 2_000_000)
    expect(share, play.name).toBeCloseTo(0.9, 3)
  }
})

it('knows how every play wins', async () => {
  const result = '1,2,3,4,5'
  const numbers = result.split(',')
  const draw = { result, numbers, values: numbers.map(Number), drum: { low: 0, high: 9, repeats: true } }
  // An empty selection without textNumber, so winOf has to look for a rule by key. What it pays is
  // of no interest: the test fails only if something throws, as ruleOf does for a key that no rule
  // fits.
  const nothing = { awards: [], selectedNumbers: [], nStar: 1, count: 0, number: '', spec: {} }
  for (const family of playFamilies) {
    for (const kind of ['official', 'input', 'luzhu'] as const) {
      const set = await loadPlaySet(kind, LottoCategory[family], {})
      if (!set) continue
      const open = { ...set, betTypeInfos: everythingOpen(set.betTypeDatas) }
      for (const leaf of menuLeaves(set.menu)) {
        const play = createPlay<Play | InputPlay>(open, leaf)
        if (play && 'entry' in play.spec) continue
        // One code at a time, since winOf looks only at the first.
        for (const code of play?.codes ?? []) winOf({ ...nothing, codes: [code] }, draw)
      }
    }
  }
})

it.each(['OtherForM3StarSpecial', 'NiuNiu', 'NiuNiuTwoSide', 'NiuNiuStud'])(
  '%s wins as often as its chances say',
  (key) => {
    const play = openPlay(ShiShiCai, key)
    const wins = new Map(play.numbers.flat().map((cell) => [cell, 0]))
    // Five stars make 100,000 draws, where one wrongly judged draw moves a share by 0.00001, more
    // than the six decimals below let pass.
    const size = 10 ** play.nStar
    for (let i = 0; i < size; i++) {
      const numbers = [...`${i}`.padStart(play.nStar, '0')]
      const draw = {
        result: '',
        numbers,
        values: numbers.map(Number),
        drum: { low: 0, high: 9, repeats: true },
      }
      for (const cell of wins.keys()) {
        // The cell is bet alone, so that a win can't come from another one.
        if (winOf({ ...play, selectedNumbers: [[cell]] }, draw)) wins.set(cell, (wins.get(cell) ?? 0) + 1)
      }
    }
    for (const [{ award, value }, count] of wins) {
      expect(count / size, value).toBeCloseTo((award?.probNume ?? 0) / (award?.probDeno ?? 1), 6)
    }
  },
)

describe('2 yuan', () => {
  // A prize is 2 yuan × 0.9 / chance. 组选60 has 60 orders among 100,000 draws, which gives 3000.
  // 五星直选组合 with the last three right adds 1800, 180 and 18 to 1998, twice because the first row
  // holds two digits. A stake that comes back is just 2.
  it.each([
    ['五星直选', 168, 1, '12,3,4,5,6', '1,2,3,4,5', '1,3,4,5,6', 180_000],
    ['五星直选组合', 168, 22, '12,3,4,5,6', '1,2,3,4,5', '0,0,4,5,6', 2 * 1998],
    ['定位胆', 168, 21, '7,7,,,1', '', '7,7,0,0,1', 54],
    ['组选60', 168, 41, '18,0168', '1,2,3,4,5', '8,0,1,8,6', 3000],
    ['组选60 on another pattern', 168, 41, '18,0168', '1,2,3,4,5', '8,0,0,8,6', 0],
    ['前三混合组选', 168, 66, '112,123', '1,2,3', '2,1,1,0,0', 600],
    ['typed 任二 at ticked positions', 168, 20, '12,34', '1,3,5', '1,9,2,9,2', 360],
    ['龙虎和 that ties', 168, 149, '龙,和', '1,2', '5,5,0,0,0', 18],
    ['龙虎 without 和 that ties', 168, 306, '龙', '1,2', '5,5,0,0,0', 2],
    ['百家乐 by the last digits', 168, 318, '闲赢', '1,2,3,4,5', '9,9,0,0,9', 4],
    ['百家乐 of the weaker hand', 168, 317, '庄赢', '1,2,3,4,5', '9,9,0,0,9', 0],
    ['三公 with ten as the best hand', 168, 297, '左闲', '1,2,3,4,5', '1,2,7,1,1', 4],
    ['the sum in words', 168, 146, '总和大,总和双', '1,2,3,4,5', '9,9,5,0,0', 3.6],
    ['任选六中五', 5, 1047, '01 02 03 04 05 06 07', '1,2,3,4,5', '05,04,03,02,01', 2 * 138.6],
    ['冠亚军和值', 159, 3023, '03,11', '1,2', '02,01,03,04,05,06,07,08,09,10', 81],
    ['冠亚军和值 of one sum', 159, 3023, '05', '1,2', '02,03,01,04,05,06,07,08,09,10', 40.5],
    ['二中二 of three numbers', 5, 1039, '01 05 09', '', '05,04,09,02,01', 29.7],
    ['a ball of 11 on a credit board', 5, 1361, ',大,,,', '', '01,11,03,04,05', 2],
    ['尾小 on a credit board', 13, 9106, ',,尾小,,,,,', '', '01,02,13,04,05,06,07,08', 3.6],
    ['选二连直', 13, 9010, '01,02', '1,2,3,4,5,6,7,8', '05,01,02,13,04,06,07,08', 97.2],
    ['选二连直 in the other order', 13, 9010, '01,02', '1,2,3,4,5,6,7,8', '05,02,01,13,04,06,07,08', 0],
    ['选二连组', 13, 9011, '01 02 03', '1,2,3,4,5,6,7,8', '02,01,03,13,04,06,07,08', 2 * 48.6],
    ['定单双', 5, 1053, '5单0双,3单2双', '1,2,3,4,5', '05,04,09,02,01', 4.158],
    ['猜中位', 5, 1059, '04,05', '1,2,3,4,5', '05,04,09,02,01', 13.2],
    ['快3 和值', 11, 4010, '9,10', '3,4,5', '3,3,3', 15.552],
  ] as const)('on %s', (_, game, code, number, position, result, prize) => {
    // Compares exactly, as prizeOf adds up whole prizes in thousandths.
    expect(fromMilli(win(game, code, number, position, result))).toBe(prize)
  })
})

it('caps what a bet on few outcomes can win', () => {
  // At multiple 2 the bet would win 2 × 180,000 = 360,000. The cap limits the gain, so the stake
  // of 4 yuan comes on top of it.
  expect(fromMilli(win(168, 1, '1,2,3,4,5', '1,2,3,4,5', '1,2,3,4,5', 2))).toBe(4 + 200_000)
})
