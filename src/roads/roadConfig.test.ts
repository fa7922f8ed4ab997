/*
 * Checks the rules of the roads with sample draws, and the layout of ties with a short streak. A
 * further test runs through the menus of the luzhu plays and compares each play's own sample draw
 * with the road it names, so that roads and bets cannot drift apart. The helper road looks a
 * setting up by category and name for these tests.
 */
import { expect, test, vi } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { readDraw } from '@/lottery/draws/cells'
import { loadPlaySet } from '@/plays/loadPlaySet'
import { menuLeaves } from '@/plays/model/playMenu'
import type { PlaySetClass } from '@/plays/model/playSet'
import { openPlay, playFamilies } from '@/plays/testing'
import { placeStreaks } from './dots'
import { outcomeMarks } from './marks'
import { getRoadTrendConfig } from './roadConfig'

// Vitest lifts this call above the imports, so the modules loaded by them already see a mobile
// device.
vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))

const { ShiShiCai, QiXingCai, ElevenXFive, KuaiKai, Kuai3, Lucky28, Happy8, KuaiLe10, FuCai3D, P3P5 } =
  LottoCategory

const road = (category: number, name: string) => {
  const setting = getRoadTrendConfig(category)?.[name]
  // A misspelt or removed road fails here with its name, and not later as a read from undefined.
  if (!setting) throw new Error(`no road ${name}`)
  return setting
}

// Samples often sit on both sides of a limit: 9,9,4,0,0 adds up to 22 and is small, 9,9,5,0,0 to
// 23 and is big. For ElevenXFive 30 is the tie between 29 and 31. The triple 4,4,4 is big on
// Luzhu_BS_SUM with its 12, but a tie on ShaiBao.
test.each<[category: number, name: string, outcomes: Record<string, string>]>([
  [ShiShiCai, 'Luzhu_BS_SUM', { '9,9,4,0,0': 'SMALL', '9,9,5,0,0': 'BIG' }],
  [ShiShiCai, 'Luzhu_BS_P4', { '9,9,9,9,4': 'SMALL', '0,0,0,0,5': 'BIG' }],
  [ShiShiCai, 'Luzhu_LH_15', { '5,0,0,0,4': 'LONG', '4,9,0,0,5': 'HU', '4,0,0,0,4': 'HE' }],
  // as the bets are settled: 18 counts as 8, and so loses against 9
  [ShiShiCai, 'Luzhu_Baccarat', { '9,9,0,0,9': 'Xiam', '1,2,5,2,1': 'HE', '1,2,5,0,1': 'Zhuang' }],
  [ShiShiCai, 'Luzhu_SanGon', { '1,2,7,1,1': 'Left', '1,1,7,1,2': 'Right' }],
  [ShiShiCai, 'LH_04', { '5,0,0,0,4': 'LONG' }],
  [ShiShiCai, 'NUM_N3', { '1,3,3,7,9': 'APPEAR', '1,2,2,7,9': 'VANISH' }],
  [QiXingCai, 'BS_P0', { '5,0,0,0,0': 'BIG' }],
  [
    ElevenXFive,
    'Luzhu_BS_P0',
    { '11,01,02,03,04': 'HE', '06,01,02,03,04': 'BIG', '05,01,02,03,04': 'SMALL' },
  ],
  [ElevenXFive, 'Luzhu_OE_P1', { '01,11,02,03,04': 'HE', '01,09,02,03,04': 'ODD' }],
  [ElevenXFive, 'BS_SUM', { '04,05,06,07,08': 'HE', '04,05,06,07,09': 'BIG', '03,05,06,07,08': 'SMALL' }],
  [ElevenXFive, 'NUM_N10', { '11,01,02,03,04': 'APPEAR', '10,01,02,03,04': 'VANISH' }],
  [KuaiKai, 'BS_SUM', { '05,06,10,09,08,07,04,03,02,01': 'SMALL', '05,07,10,09,08,06,04,03,02,01': 'BIG' }],
  [KuaiKai, 'Luzhu_LH_18', { '01,09,02,03,04,05,06,07,08,10': 'LONG' }],
  [Kuai3, 'Luzhu_BS_SUM', { '4,4,4': 'BIG', '1,4,5': 'SMALL', '2,4,5': 'BIG' }],
  [Kuai3, 'ShaiBao', { '4,4,4': 'HE', '2,4,5': 'BIG' }],
  [Lucky28, 'Luzhu_BS_SUM', { '9,4,0': 'SMALL', '9,5,0': 'BIG' }],
  [Happy8, 'OE_SUM', { '800,10': 'HE', '800,11': 'ODD' }],
  [KuaiLe10, 'BS_SUM', { '80,04': 'HE', '80,05': 'BIG', '80,03': 'SMALL' }],
  [KuaiLe10, 'Luzhu_BS_P0', { '10,11': 'SMALL', '11,10': 'BIG' }],
  [FuCai3D, 'OE_12', { '1,2,4': 'EVEN' }],
  [FuCai3D, 'Luzhu_LH_02', { '5,9,5': 'HE' }],
  [P3P5, 'Luzhu_BS_SUM_F2', { '4,5,9,9,9': 'SMALL', '5,5,0,0,0': 'BIG' }],
  [P3P5, 'Luzhu_BS_SUM_F3', { '4,5,4,9,9': 'SMALL', '4,5,5,0,0': 'BIG' }],
  [P3P5, 'Luzhu_OE_SUM_L2', { '0,0,1,2,3': 'ODD' }],
])('the draws of category %i on the road %s', (category, name, outcomes) => {
  const { rule } = road(category, name)
  // The draw stays the key of its outcome, so one comparison covers the row and a failure shows
  // which draw was read differently.
  const read = Object.keys(outcomes).map((number) => [number, rule(readDraw(number.split(',')))])
  expect(Object.fromEntries(read)).toEqual(outcomes)
})

test('ties break no streak on the roads that are bet on', () => {
  for (const [category, name] of [
    [FuCai3D, 'Luzhu_LH_02'],
    [ShiShiCai, 'Luzhu_LH_12'],
    [ElevenXFive, 'Luzhu_BS_P0'],
  ] as const) {
    // Only the column is compared: the tie and the A after it must stay in column 0, where the
    // first A began the streak.
    const columns = placeStreaks(['A', 'HE', 'A'], road(category, name)).map(({ x }) => x)
    expect(columns).toEqual([0, 0, 0])
  }
})

test.each(playFamilies)('%s has the road of every play that is bet on by it', async (family) => {
  const category = LottoCategory[family]
  const set = await loadPlaySet('luzhu', category, {})
  // Goes through the leaves of the menu, since these are the plays that name a road.
  for (const leaf of menuLeaves(set?.menu ?? [])) {
    const { roadTrendTestNum = '', numbers } = openPlay(set?.constructor as PlaySetClass, leaf)
    const outcome = road(category, leaf.roadName ?? '').rule(readDraw(roadTrendTestNum.split(',')))
    // The sample draw must lead to the outcome whose mark has the same text as the play's first
    // number, in the class redtext. The bet type is passed as the message, to tell which play
    // failed.
    expect(outcomeMarks[outcome], leaf.betTypeId).toEqual({ class: 'redtext', text: numbers[0]?.[0]?.text })
  }
})

test('instant draws and dice tables have no roads', () => {
  expect(getRoadTrendConfig(LottoCategory.MiaoMiaoCai)).toBeUndefined()
  expect(getRoadTrendConfig(LottoCategory.ShaiBao)).toBeUndefined()
})
