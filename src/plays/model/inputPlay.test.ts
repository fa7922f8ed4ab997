import { describe, expect, it } from 'vitest'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { everythingOpen } from '../testing'
import { defineInputPlaySet, type InputPlay } from './inputPlay'
import { createPlay } from './playSet'
import { cellsOf, numberRow } from './spec'
import type { BetTypeInfos } from './types'

const sums = {
  name: '',
  betTypeId: 'Input_Sum',
  betTypes: ['SumOddEvenFor5Star', 'LongHuHeFor5Star'],
}

const Sums = defineInputPlaySet({
  name: 'Input_SSC',
  config: { menu: [sums] },
  betTypeDatas: betTypeDataShiShiCai,
  plays: {
    Input_Sum: {
      name: '总和',
      tables: [
        {
          title: '总和',
          rows: [
            cellsOf('SumOddEvenFor5Star', [
              ['总和大', 'SumOddEvenFor5Star'],
              ['总和小', 'SumOddEvenFor5Star'],
            ]),
          ],
        },
        {
          title: '龙虎',
          rows: [
            cellsOf('LongHuHeFor5Star', [
              ['龙', 'LongFor5Star'],
              ['和', 'HeFor5Star'],
            ]),
          ],
        },
      ],
    },
  },
})

const pairs = { name: '', betTypeId: 'Input_D2', betTypes: ['CustomizedPositionD2Double'] }

const Pairs = defineInputPlaySet({
  name: 'Input_115',
  config: { menu: [pairs] },
  betTypeDatas: betTypeDataElevenXFive,
  plays: { Input_D2: { name: '二中二', combine: 2, tables: [{ rows: [numberRow(1, 11, 2)] }] } },
})

function stake(play: InputPlay, stakes: Record<string, number | ''>) {
  for (const cell of play.tables.flatMap((table) => table.numbers.flat())) {
    cell.selected = cell.value in stakes
    cell.multiple = stakes[cell.value] ?? ''
  }
  play.selectNumber()
  play.calculateCount()
  return play
}

function openSums(infos: BetTypeInfos = everythingOpen(betTypeDataShiShiCai)) {
  const play = createPlay(new Sums(infos), sums) as InputPlay
  play.createNumber()
  play.calculatePrize({ floorOdds: 1960, userReturnPoint: 0, unit: 1 })
  return play
}

function openPairs() {
  const play = createPlay(new Pairs(everythingOpen(betTypeDataElevenXFive)), pairs) as InputPlay
  play.createNumber()
  return play
}

const setting = { unit: 1, returnRate: 0 }

describe('a credit board', () => {
  it('makes a ticket of every cell with a stake', () => {
    const play = stake(openSums(), { 总和大: 5, 总和小: '', 和: 2 })
    expect(play).toMatchObject({ count: 2, sum: 7 })
    expect(play.createTickets(setting)).toEqual([
      {
        betTypeName: 'SumOddEvenFor5Star',
        betTypeCode: 146,
        number: '总和大',
        count: 1,
        topPrize: 1.96,
        unit: 1,
        multiple: 5,
        returnRate: 0,
      },
      expect.objectContaining({ betTypeCode: 143, number: '和', topPrize: 9.8, multiple: 2 }),
    ])
    play.setFastMultiple(3)
    play.calculateCount()
    expect(play).toMatchObject({ count: 3, sum: 9 })
    play.clearSelect()
    expect(play).toMatchObject({ count: 0, sum: 0 })
    expect(play.tables[0]?.numbers[0]?.[0]?.award?.prize).toBe(1.96)
  })

  it('bets on nothing that the server does not offer', () => {
    const infos = everythingOpen(betTypeDataShiShiCai)
    delete infos[146]
    delete infos[143]?.Awards[145]
    const play = stake(openSums(infos), { 总和大: 5, 龙: 1, 和: 2 })
    expect(play).toMatchObject({ count: 1, sum: 1 })
    expect(play.createTickets(setting)).toMatchObject([{ number: '龙' }])
  })
})

describe('a credit board of combinations', () => {
  it.each([
    [{ '01': 3, '05': 3, '09': 3, '11': 3 }, 6, 18, '01 05 09 11'],
    [{ '01': 3 }, 0, 0, undefined],
    [{ '01': '', '05': '', '09': '' }, 0, 0, undefined],
  ] as const)('stakes %j as one ticket, if at all', (stakes, count, sum, number) => {
    const play = stake(openPairs(), stakes)
    expect(play).toMatchObject({ count, sum })
    const tickets = number ? [{ betTypeCode: 1039, number, count, multiple: 3 }] : []
    expect(play.createTickets(setting)).toMatchObject(tickets)
  })
})
