/*
 * Checks credit boards, where the player puts a stake on single cells. Two small families cover
 * the two ways of betting: `Sums` turns each staked cell into a ticket, while `Pairs` sets
 * `combine` and turns the whole selection into one. `stake` plays the part of the player, and the
 * tests compare the count, the total stake and the tickets that follow from it.
 */
import { describe, expect, it } from 'vitest'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { everythingOpen, openPlay } from '../testing'
import { defineInputPlaySet, type InputPlay } from './inputPlay'
import { cellsOf, numberRow } from './spec'
import type { BetTypeInfos } from './types'

const Sums = defineInputPlaySet({
  name: 'Input_SSC',
  betTypeDatas: betTypeDataShiShiCai,
  tip: '',
  plays: [
    {
      name: '总和',
      betTypeId: 'Input_Sum',
      tables: [
        { title: '总和', rows: [cellsOf('SumOddEvenFor5Star', '总和大 总和小')] },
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
  ],
})

const numbers = numberRow(1, 11, 2).map((value) => [value, 'CustomizedPositionD2'] as const)

const Pairs = defineInputPlaySet({
  name: 'Input_115',
  betTypeDatas: betTypeDataElevenXFive,
  tip: '',
  plays: [
    {
      name: '二中二',
      betTypeId: 'Input_D2',
      combine: 2,
      tables: [{ rows: [cellsOf('CustomizedPositionD2Double', numbers)] }],
    },
  ],
})

/**
 * Selects the cells whose value is a key of `stakes` and deselects the others. An empty string
 * stands for a cell that is picked but has no stake yet.
 */
function stake(play: InputPlay, stakes: Record<string, number | ''>) {
  for (const cell of play.tables.flatMap((table) => table.numbers.flat())) {
    cell.selected = cell.value in stakes
    cell.multiple = stakes[cell.value] ?? ''
  }
  // The count, the sum and the tickets are worked out from `selectedNumbers`, which changes only
  // here and not when a cell is marked.
  play.recount()
  return play
}

const openSums = (infos?: BetTypeInfos) => openPlay(Sums, 'Input_Sum', infos)
const openPairs = () => openPlay(Pairs, 'Input_D2')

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
        leastPrize: 1.96,
        unit: 1,
        multiple: 5,
        returnRate: 0,
      },
      expect.objectContaining({ betTypeCode: 143, number: '和', leastPrize: 9.8, multiple: 2 }),
    ])
    // The fast stake also reaches 总和小, which was selected without a stake. That makes three cells
    // at 3 each, so the sum is 9.
    play.setFastMultiple(3)
    play.recount()
    expect(play).toMatchObject({ count: 3, sum: 9 })
    play.clearSelect()
    expect(play).toMatchObject({ count: 0, sum: 0 })
    // Clearing replaces the cells, yet the new ones show a priced award without another
    // `calculatePrize`.
    expect(play.tables[0]?.numbers[0]?.[0]?.award?.prize).toBe(1.96)
  })

  it.each([
    ['an unknown code', (infos: BetTypeInfos) => delete infos[146]],
    ['a closed code', ({ 146: sum }: BetTypeInfos) => Object.assign(sum ?? {}, { State: false })],
  ])('bets neither on %s nor without an award', (_, close) => {
    const infos = everythingOpen(betTypeDataShiShiCai)
    close(infos)
    // Takes the award from 和 while its code stays open for 龙. As the other change closes 总和大, only
    // the stake of 1 on 龙 is left.
    delete infos[143]?.Awards?.[145]
    const play = stake(openSums(infos), { 总和大: 5, 龙: 1, 和: 2 })
    expect(play).toMatchObject({ count: 1, sum: 1 })
    expect(play.createTickets(setting)).toMatchObject([{ number: '龙' }])
  })
})

describe('a credit board of combinations', () => {
  // Four numbers form 6 pairs, which cost 18 at a stake of 3. A single number forms no pair, and
  // three numbers without a stake form 3 pairs but are dropped because their stake counts as 0.
  it.each([
    [{ '01': 3, '05': 3, '09': 3, '11': 3 }, 6, 18, '01 05 09 11'],
    [{ '01': 3 }, 0, 0, undefined],
    [{ '01': '', '05': '', '09': '' }, 0, 0, undefined],
  ] as const)('stakes %j as one ticket, if at all', (stakes, count, sum, number) => {
    const play = stake(openPairs(), stakes)
    expect(play).toMatchObject({ count, sum })
    const tickets = number ? [{ betTypeCode: 1039, number, count, leastPrize: 5.39, multiple: 3 }] : []
    expect(play.createTickets(setting)).toMatchObject(tickets)
  })
})
