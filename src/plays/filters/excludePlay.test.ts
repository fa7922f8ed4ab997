/*
 * Tests the filter plays through the same loading path for five families: the codes they bet on,
 * the options and titles they offer, and the numbers and tickets they produce. The helpers load a
 * set with everything open, set the prize, create the panels and then select options by value.
 * Selections stay in the play object, so steps within a test build on each other, while each call
 * of openFilter starts with fresh plays.
 */
import { describe, expect, it } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { loadPlaySet } from '../loadPlaySet'
import { menuLeaves } from '../model/playMenu'
import { createPlay } from '../model/playSet'
import { everythingOpen, testStake } from '../testing'
import type { ExcludePanel } from './excludeNumberFilter'
import type { ExcludePlay } from './excludePlay'

const families = ['ShiShiCai', 'ElevenXFive', 'KuaiKai', 'FuCai3D', 'P3P5'] as const

async function loadFilters(family: (typeof families)[number]) {
  // Loads the set twice: the first time without any infos, just to learn its bet types, and then
  // with infos that open all of those.
  const empty = await loadPlaySet('exclude', LottoCategory[family], {})
  const infos = everythingOpen(empty?.betTypeDatas ?? {})
  const set = await loadPlaySet('exclude', LottoCategory[family], infos)
  if (!set) throw new Error(`no filters for ${family}`)
  return menuLeaves(set.menu).map((leaf) => {
    const play = createPlay(set, leaf) as ExcludePlay
    play.calculatePrize({ floorOdds: 1800, userReturnPoint: 8, unit: 2 })
    // Creates the panels, which `select` needs to find any options.
    play.createNumber()
    return play
  })
}

async function openFilter(family: (typeof families)[number], betTypeId: string) {
  const play = (await loadFilters(family)).find((one) => one.betTypeId === betTypeId)
  if (!play) throw new Error(`no such play: ${betTypeId}`)
  return play
}

/**
 * Adds to what is already selected and takes several values separated by spaces. A panel, row or
 * value that does not exist is skipped silently, so a typing error here shows only in the counts
 * that a test expects.
 */
function select(play: ExcludePlay, panel: ExcludePanel, values: string, row = 0) {
  for (const option of play.panels[panel]?.[row] ?? []) {
    if (values.split(' ').includes(option.value)) option.selected = true
  }
}

// In the codes, a comma separates plays and a space separates the bets of one play: 6 8 10 is a
// single filter that bets on three codes.
it.each([
  ['ShiShiCai', 16, '269 4,6 8 10,66 67 68,6 10,66 68,12 14,2,4,6,66,8,67,10,68,12,14'],
  ['ElevenXFive', 4, '1046,1044,1042,1040'],
  ['KuaiKai', 4, '3012,3010,3002,3004'],
  ['FuCai3D', 4, '2002,2016,2004,2006'],
  ['P3P5', 4, '2102,2116,2104,2106'],
] as const)('%s has %i filters, which bet on %s', async (family, count, codes) => {
  const plays = await loadFilters(family)
  expect(plays).toHaveLength(count)
  expect(plays.map((play) => play.codes.map(({ code }) => code).join(' ')).join()).toBe(codes)
})

describe('a filter offers', () => {
  // Each pair gives a list and the first and last option of its first row. The limits follow from
  // the numbers: five distinct ones from 1 to 11 sum to at least 1 + 2 + 3 + 4 + 5 = 15 and at
  // most 7 + 8 + 9 + 10 + 11 = 45. The mixed play starts at 1 and ends at 26 because 000 and 999
  // are not among its numbers.
  it.each([
    ['ShiShiCai', 'Exclude_Star5', 'SumNumber 0-45 Special AAAAA-Decrement RateOddEven 0:5-5:0'],
    ['ShiShiCai', 'Exclude_MixStarF3', 'SumNumber 1-26 Span 1-9 Special combine3-combine6'],
    ['ElevenXFive', 'Exclude_Star5', 'SumNumber 15-45 Span 4-10 Special Continuous_1-Decrement'],
    ['ElevenXFive', 'Exclude_Star2', 'SumNumber 3-21 Span 1-10 ZeroOneTwo 00-22 Combination 01-11'],
    ['KuaiKai', 'Exclude_Star4', 'SumNumber 10-34 Span 3-9 SortBigSmall 0000-1111 HitList 0-4'],
  ] as const)('%s %s: %s', async (family, betTypeId, rows) => {
    const { panels } = await openFilter(family, betTypeId)
    const pairs = rows.split(' ')
    for (let i = 0; i < pairs.length; i += 2) {
      const values = panels[`exclude${pairs[i]}` as ExcludePanel]?.[0]?.map(({ value }) => value) ?? []
      expect(`${values[0]}-${values[values.length - 1]}`, pairs[i]).toBe(pairs[i + 1])
    }
  })

  it('only lists that its numbers can be told apart by', async () => {
    const lists = async (...play: Parameters<typeof openFilter>) =>
      Object.keys((await openFilter(...play)).panels)
    expect(await lists('ShiShiCai', 'Exclude_Star5')).not.toContain('excludeZeroOneTwo')
    expect(await lists('KuaiKai', 'Exclude_Star3')).not.toContain('excludeRateBigSmall')
    // The pattern has Numbers with an s, so excludeSumNumber may still be offered.
    expect((await lists('FuCai3D', 'Exclude_MixStar3')).join()).not.toMatch(/Numbers|Sort|Rate|ZeroOneTwo/)
  })
})

// Row titles and places can differ: Exclude_Star4 numbers its rows from one, although it covers
// places two to five. Two places are joined with 和, a longer run is written with 至.
it.each([
  ['ShiShiCai', 'Exclude_Star4', '第一位,第二位,第三位,第四位', '第二位至第五位'],
  ['ShiShiCai', 'Exclude_StarM3', '第二位,第三位,第四位', '第二位至第四位'],
  ['FuCai3D', 'Exclude_StarL2', '第二位,第三位', '第二位和第三位'],
  ['P3P5', 'Exclude_StarL2', '第四位,第五位', '第四位和第五位'],
] as const)('%s %s names its rows %s and its places %s', async (family, betTypeId, titles, places) => {
  const play = await openFilter(family, betTypeId)
  expect(play.numberTitle.join()).toBe(titles)
  expect(play.tip).toContain(`位置从左到右为${places}`)
})

// Of 1000 three-digit numbers, 9 * 9 * 9 = 729 have no 1, which leaves 271.
it('bets what the filters leave, or turned round what they kill, on every code', async () => {
  const play = await openFilter('ShiShiCai', 'Exclude_StarFML3')
  select(play, 'excludeDanList', '1')
  select(play, 'excludeHitList', '1')
  const numbers = play.generateNum()
  expect(numbers).toHaveLength(271)
  expect(play.generateNumReverse()).toHaveLength(729)

  const number = numbers.join(',')
  // The same numbers go on all three codes, with one ticket for each. Only the listed fields are
  // compared.
  expect(play.createTickets(numbers, testStake)).toMatchObject([
    { betTypeCode: 6, position: '1,2,3', betTypeName: '前三直选单式', number, count: 271, leastPrize: 1960 },
    { betTypeCode: 8, position: '2,3,4', betTypeName: '中三直选单式', number, count: 271 },
    { betTypeCode: 10, position: '3,4,5', betTypeName: '后三直选单式', number, count: 271 },
  ])
  expect(play.createTickets([], testStake)).toEqual([])

  // Now a 1 that occurs twice counts as two hits, so exactly one 1 is needed: 3 * 81 = 243.
  // Creating the panels again clears the selections but must keep this setting.
  play.isDanHitCountRepeat = true
  expect(play.generateNum()).toHaveLength(243)
  play.createNumber()
  expect(play.generateNum()).toHaveLength(1000)
  expect(play.isDanHitCountRepeat).toBe(true)
})

// Pairs make 10 * 9 = 90 group numbers and three distinct digits make 120, together 210. The
// ticket with one of each kind must state the lower prize, that of 012.
it('filters group numbers, which stand once whatever their order', async () => {
  const play = await openFilter('FuCai3D', 'Exclude_MixStar3')
  const all = play.generateNum()
  expect([all.length, all[0], all[209]]).toEqual([210, '001', '899'])
  select(play, 'excludeSpecial', 'combine3')
  expect(play.generateNum()).toHaveLength(120)
  expect(play.generateNumReverse()).toHaveLength(90)
  // pairs win twice as much
  expect(play.createTickets(['001', '012'], testStake)).toMatchObject([{ leastPrize: 326.666 }])
})

// There are 100 two-digit numbers, so with a limit of 3 a bet on three numbers is still capped,
// while for four the result is undefined, meaning no cap.
it('asks before a bet on so few numbers that its win is capped', async () => {
  const play = await openFilter('ShiShiCai', 'Exclude_StarFL2')
  const setting = { ...testStake, danTiaoProbability: 3, maxPrizePerDanTiao: 100 }
  expect(play.dantiaoCap({ ...setting, count: 3 })).toBe(100)
  expect(play.dantiaoCap({ ...setting, count: 4 })).toBeUndefined()
})
