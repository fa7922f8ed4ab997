/*
 * Tests plays from opening to ticket, using the real families of several games. Most cases open a
 * play, tap cells or type entries, and then compare the counts and prices with the tickets made
 * from the same selection. Others change the server's bet type infos before opening, because a
 * play takes its name, codes and awards from them at that point. Random picks are repeated, since
 * a single one could pass by chance.
 */
import { describe, expect, it } from 'vitest'
import { isReactive, reactive } from 'vue'
import { LottoCategory } from '@/core/constants'
import { ElevenXFive } from '../official/elevenXFive'
import { Happy8 } from '../official/happy8'
import { Kuai3 } from '../official/kuai3'
import { Lucky28 } from '../official/lucky28'
import { ShiShiCai } from '../official/shiShiCai'
import { betTypeDataLucky28 } from '../tables/lucky28'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { everythingOpen, machinePick, openPlay, tap, testStake, type } from '../testing'
import type { Play } from './play'

/**
 * A menu entry that bets one selection on two codes, the first three and the last three positions.
 * `kind` chooses between the board and the typed form.
 */
const frontBackThree = (kind: string) => ({
  name: '',
  betTypeId: `NumberPositionMatchForFL3Star${kind}`,
  betTypes: [`NumberPositionMatchForF3Star${kind}`, `NumberPositionMatchForL3Star${kind}`],
})

/**
 * A menu entry that puts three different plays on one board, so its cells belong to different
 * codes.
 */
const payBack = {
  name: '',
  betTypeId: 'PayBack',
  betTypes: ['LUCKY28NumberMatch', 'LUCKY28SumOddEven', 'LUCKY28SumOddEvenDouble'],
}

describe('a play on a board', () => {
  it('counts, prices and bets a selection', () => {
    const play = tap(openPlay(ShiShiCai, 'NumberPositionMatchForF3StarDouble'), '1 2', '3', '7 8 9')
    // The count is 2 × 1 × 3 = 6. At 2 a bet the selection costs 12, which leaves 1960 - 12 = 1948
    // as the gain.
    expect(play).toMatchObject({ count: 6, number: '12,3,789', singlePrize: [1960], singleEarn: [1948] })
    expect(play.createTickets(testStake)).toMatchObject([
      { betTypeCode: 5, position: '1,2,3', number: '12,3,789', count: 6, leastPrize: 1960, unit: 2 },
    ])
    play.clearSelect()
    // Clearing resets the prize of the selection, but `topPrize` belongs to the play and stays.
    expect(play).toMatchObject({ count: 0, singlePrize: [0], topPrize: 1960 })
    expect(play.createTickets(testStake)).toEqual([])
  })

  it('takes its name from the server, else from its row', () => {
    const infos = everythingOpen(betTypeDataShiShiCai)
    expect(openPlay(ShiShiCai, 'CombinationForF3Star', infos).name).toBe('CombinationForF3Star')
    // An empty name counts as none, so the name of the row is used.
    Object.assign(infos[31] ?? {}, { Name: '' })
    expect(openPlay(ShiShiCai, 'CombinationForF3Star', infos).name).toBe('前三直选组合')
  })

  it('refuses a cell whose award the server does not list', () => {
    const infos = everythingOpen(betTypeDataShiShiCai)
    // The code stays open and loses just the award of 顺子. The cell must then ignore taps and be
    // left out of machine picks too.
    delete infos[88]?.Awards?.[89]
    const play = tap(openPlay(ShiShiCai, 'OtherForF3StarSpecial', infos), '豹子 顺子 对子')
    expect(play).toMatchObject({ count: 2, number: '豹子,对子' })
    for (let i = 0; i < 50; i++) expect(machinePick(play).number).not.toBe('顺子')
  })
})

// Where picks pay differently, the ticket states the lowest prize: 10 pays less than 3 in the
// Kuai3 case. Where combinations win together, their prizes are added up. In the last case five of
// the eight numbers are drawn, and a combination of seven wins if it leaves out one of the other
// three. Three combinations therefore win at once, and 129.36 is 3 × 43.12.
it.each([
  ['one prize', ShiShiCai, 'NumberPositionMatchForF3StarDouble', ['1', '2', '3 4'], 1960],
  ['a prize for each pick', Kuai3, 'KUAI3Sum', ['3 10'], 15.68],
  ['a prize for each pick, some of which win together', ElevenXFive, 'HeZhiForF3Star', ['大 6'], 4.255],
  ['tiers', ShiShiCai, 'NumberMatchForF3StarSum', ['10'], 326.666],
  ['combinations that share hits', Happy8, 'CustomizedNumber4', ['01 02 03 04 05'], 135.96],
  [
    'combinations that contain the draw',
    ElevenXFive,
    'CustomizedPositionD7Double',
    ['01 02 03 04 05 06 07 08'],
    129.36,
  ],
] as const)('a ticket of a play with %s tells the least that a win brings', (_, Family, key, rows, prize) => {
  const [ticket] = tap(openPlay(Family, key), ...rows).createTickets(testStake)
  expect(ticket?.leastPrize).toBe(prize)
})

describe('selection limits', () => {
  it('keep one 包胆 digit, the newest, also after a machine pick', () => {
    const play = openPlay(ShiShiCai, 'NumberMatchionForF3StarD1')
    expect(tap(play, '3 7')).toMatchObject({ number: '7', count: 54 })
    for (let i = 0; i < 20; i++) {
      // Picks a digit that differs from the machine's, so that the tap has to replace the selected
      // one.
      const other = machinePick(play).number === '5' ? '6' : '5'
      expect(tap(play, other).number).toBe(other)
    }
  })

  it('leave room for a 拖 and keep a number out of the other row', () => {
    const play = openPlay(ElevenXFive, 'NumberMatchDantuoForF3Star')
    // The first row holds two numbers at most, so 03 takes the place of 02. Each 拖 then completes
    // one group of three, which gives 2 bets.
    expect(tap(play, '01 02 03', '04 05')).toMatchObject({ number: '01 03,04 05', count: 2 })
    // Tapping 03 in the second row removes it from the first. With 01 fixed, two of the three
    // others complete a group, which can be done in 3 ways.
    expect(tap(play, '', '03')).toMatchObject({ number: '01,03 04 05', count: 3 })
    for (let i = 0; i < 20; i++) {
      expect(machinePick(play).count).toBe(1)
      // However many numbers the machine put in the first row, two further taps must leave exactly
      // two there.
      const free = play.numbers[0]?.filter((cell) => !cell.selected).slice(0, 2) ?? []
      tap(play, free.map((cell) => cell.value).join(' '))
      expect(play.selectedNumbers[0]).toHaveLength(2)
    }
  })
})

describe('typed entries', () => {
  it('make one ticket of the correct ones', () => {
    // 123 is entered twice, so it is bet once and also listed as a duplicate. 45 is too short for
    // three positions.
    const play = type(openPlay(ShiShiCai, 'NumberPositionMatchForF3StarSingle'), '123,123 45')
    expect(play.textNumber).toMatchObject({ correct: ['123'], incorrect: ['45'], duplicate: ['123'] })
    expect(play).toMatchObject({ count: 1, number: '123', singlePrize: [1960] })
  })

  it('are not watched one by one, of which a paste may bring 100,000', () => {
    // Vue wraps nested arrays when they are read through a reactive object, so the list has to be
    // exempted from that to pass this check.
    const play = reactive(openPlay(ShiShiCai, 'NumberPositionMatchForF3StarSingle')) as Play
    expect(isReactive(type(play, '123').textNumber?.correct)).toBe(false)
  })
})

it('shows hot figures where its games have them', () => {
  const digit = openPlay(ShiShiCai, 'NumberPositionMatchForR1Star')
  // A play shows figures only if its category has statistics and the play itself can display them.
  // The sum play fails on the second condition, even in a category that passes here.
  const shown = (play: Play, category: LottoCategory) => {
    play.updateHotMissDisplay(category)
    return play.displayHotMiss
  }
  expect(shown(digit, LottoCategory.FenFenCai)).toBe(true)
  expect(shown(digit, LottoCategory.MiaoMiaoCai)).toBe(false)
  expect(shown(digit, LottoCategory.TronHash)).toBe(false)
  expect(shown(openPlay(ShiShiCai, 'NumberMatchForF3StarSum'), LottoCategory.FenFenCai)).toBe(false)
})

describe('a play at several positions', () => {
  it('makes a ticket for each, with the name of its code', () => {
    const play = tap(openPlay(ShiShiCai, frontBackThree('Double')), '1 2', '3 4', '5 6')
    // The selection has 2 × 2 × 2 = 8 bets, and both codes take all of them, which makes 16.
    expect(play).toMatchObject({ name: '前后三星直选复式', count: 16 })
    expect(play.calculateEarn).toBeUndefined()
    expect(play.randomPick).toBeUndefined()
    expect(play.createTickets(testStake)).toMatchObject([
      { betTypeName: 'NumberPositionMatchForF3StarDouble', betTypeCode: 5, position: '1,2,3', count: 8 },
      { betTypeName: 'NumberPositionMatchForL3StarDouble', betTypeCode: 9, position: '3,4,5', count: 8 },
    ])
  })

  it('bets only on the codes that the server has', () => {
    const infos = everythingOpen(betTypeDataShiShiCai)
    // Without the code for the first three positions, the two entries count once each instead of
    // twice.
    delete infos[6]
    const play = type(openPlay(ShiShiCai, frontBackThree('Single'), infos), '123 456')
    expect(play.count).toBe(2)
    expect(play.createTickets(testStake)).toMatchObject([{ betTypeCode: 10, count: 2, number: '123,456' }])
  })
})

describe('a board of several plays', () => {
  it('makes a ticket of every selected cell', () => {
    // The four cells are bets of their own and are not multiplied across rows. 5 and 13 get
    // separate tickets although they share a code.
    const play = tap(openPlay(Lucky28, payBack), '5 13', '大', '大单')
    expect(play).toMatchObject({ count: 4, isSplitTicket: true })
    expect(play.createTickets(testStake)).toMatchObject([
      {
        betTypeCode: 5001,
        number: '5',
        position: '3,4,5',
        count: 1,
        leastPrize: play.numbers[0]?.[5]?.award?.prize,
      },
      { betTypeCode: 5001, number: '13' },
      { betTypeCode: 5015, number: '大' },
      { betTypeCode: 5016, number: '大单' },
    ])
  })

  it('closes the cells of a play that the server does not have', () => {
    const infos = everythingOpen(betTypeDataLucky28)
    delete infos[5015]
    const play = tap(openPlay(Lucky28, payBack, infos), '5', '大')
    expect(play.createTickets(testStake)).toMatchObject([{ betTypeCode: 5001 }])
  })
})

describe('the test for bets on few outcomes', () => {
  const setting = { unit: 2, multiple: 1, danTiaoProbability: 3, maxPrizePerDanTiao: 500 }

  it('compares whole numbers', () => {
    const play = openPlay(ShiShiCai, 'NumberPositionMatchForF3StarDouble')
    // 6 × 5 × 1 = 30 bets cover exactly 3 percent of the 1000 results of three digits, and the
    // limit itself still counts as few. A seventh digit in the first row makes it 35 bets, which
    // is over the limit.
    tap(play, '1 2 3 4 5 6', '1 2 3 4 5', '1')
    expect(play.dantiaoCap(setting)).toBe(500)
    expect(tap(play, '7').dantiaoCap(setting)).toBeUndefined()
    expect(tap(play, '7').dantiaoCap({ ...setting, maxPrizePerDanTiao: 1900 })).toBeUndefined()
    // the platform has set no cap
    expect(play.dantiaoCap({ ...setting, danTiaoProbability: 100, maxPrizePerDanTiao: 0 })).toBeUndefined()
  })

  it('looks at the best award among selected cells', () => {
    const play = tap(openPlay(ShiShiCai, 'OtherForF3StarSpecial'), '顺子')
    expect(play.dantiaoCap({ ...setting, maxPrizePerDanTiao: 10 })).toBeUndefined()
    // 豹子 covers just 10 of the 1000 results. Adding it brings the cap into play, although 顺子 alone
    // did not.
    expect(tap(play, '豹子').dantiaoCap({ ...setting, maxPrizePerDanTiao: 10 })).toBe(10)
  })
})
