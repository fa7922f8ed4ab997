/*
 * Checks number-filter plays on a small family defined from one row of data. `openFilter` creates
 * the play, prices it and builds its panels; the tests then make tickets, select a cell or ask
 * whether the win is capped. Each call gives a new play, so selections don't carry over from one
 * test to the next.
 */
import { expect, it } from 'vitest'
import { configShiShiCai } from '../tables/menus/shiShiCai'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'
import { everythingOpen, testStake } from '../testing'
import { defineExcludePlaySet, type ExcludePlay } from './excludePlay'
import { createPlay } from './playSet'
import { numberRow } from './spec'

const leaf = {
  name: '',
  betTypeId: 'Exclude_StarFL2',
  betTypes: ['NumberPositionMatchForF2StarSingle', 'NumberPositionMatchForL2StarSingle'],
}

const Filters = defineExcludePlaySet({
  name: 'Exclude_SSC',
  config: configShiShiCai,
  betTypeDatas: betTypeDataShiShiCai,
  plays: {
    Exclude_StarFL2: {
      name: '前后二星',
      titles: ['MPos1', 'MPos2'],
      panels: {
        excludeNumbers: [numberRow(0, 9), numberRow(0, 9)],
        excludeSpecial: [[['Pair', '对子']]],
      },
    },
  },
})

function openFilter() {
  const play = createPlay(new Filters(everythingOpen(betTypeDataShiShiCai)), leaf) as ExcludePlay
  // Tickets copy `topPrize`, which is 0 until this call, so pricing has to come before
  // `createTickets`.
  play.calculatePrize({ floorOdds: 1800, userReturnPoint: 8, unit: 2 })
  play.createNumber()
  return play
}

it('bets the numbers that are left on every code', () => {
  const play = openFilter()
  expect(play.createTickets([], testStake)).toEqual([])
  // Each code bets the whole list at its own position, so the count of 3 is per ticket and not
  // over both.
  expect(play.createTickets(['01', '23', '45'], testStake)).toMatchObject([
    { betTypeCode: 12, position: '1,2', number: '01,23,45', count: 3, topPrize: 196 },
    { betTypeCode: 14, position: '4,5', number: '01,23,45', count: 3, topPrize: 196 },
  ])
})

it('has the panels of its row beside the common ones, and clears them', () => {
  const play = openFilter()
  expect(play.numberTitle).toEqual(['第一位', '第二位'])
  expect(play.panels.excludeSpan?.[0]).toHaveLength(10)
  const special = play.panels.excludeSpecial?.[0]?.[0]
  expect(special).toEqual({ value: 'Pair', text: '对子', selected: false })
  Object.assign(special ?? {}, { selected: true })
  // This builds new cells. The check below has to read `play.panels` again, because `special`
  // still points to the old cell, which stays selected.
  play.createNumber()
  expect(play.panels.excludeSpecial?.[0]?.[0]?.selected).toBe(false)
})

it('asks before a bet on so few numbers that its win is capped', () => {
  const setting = { ...testStake, danTiaoProbability: 3, maxPrizePerDanTiao: 100 }
  expect(openFilter().excludeCheckDantiao({ ...setting, count: 3 })).toBe(true)
  expect(openFilter().excludeCheckDantiao({ ...setting, count: 4 })).toBe(false)
})
