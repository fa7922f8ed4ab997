/*
 * Checks which play sets the lottery categories get and whether their cells can be bet on. Some
 * tests ask just for the family name, while others load the real sets through loadPlaySet and open
 * their plays. The device is mocked as a phone for the whole run, since part of the plays are
 * withheld elsewhere.
 */
import { describe, expect, it, vi } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { loadPlaySet, playFamily } from './loadPlaySet'
import type { InputPlay } from './model/inputPlay'
import type { Play } from './model/play'
import { menuLeaves } from './model/playMenu'
import type { PlaySetClass } from './model/playSet'
import { openPlay, playFamilies } from './testing'

// vitest hoists this above the imports, so loadPlaySet already sees the mock. Without a phone,
// playFamily would return undefined for all road beads and for the credit board of Happy8, and the
// rows expecting those would fail.
vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))

describe('official play sets', () => {
  it.each([
    ['TronHash', 'ShiShiCai'],
    ['KENO3D', 'FuCai3D'],
    ['MiaoMiaoKuai3', 'Kuai3'],
    ['Lucky28', 'Lucky28'],
    ['FenFenLucky28', 'Lucky28'],
    ['Baccarat', undefined],
  ] as const)('%s games play %s', async (category, name) => {
    // A category without plays loads as null, which the optional chaining turns into the undefined
    // expected for Baccarat.
    expect((await loadPlaySet('official', LottoCategory[category], {}))?.name).toBe(name)
  })

  it('belong to the game they were loaded for', async () => {
    // Two separate objects, because toBe compares identity: a set shared between the two loads
    // would fail one of the checks.
    const infos = [{}, {}]
    const sets = await Promise.all(infos.map((info) => loadPlaySet('official', LottoCategory.P3P5, info)))
    expect(sets[0]?.betTypeInfos).toBe(infos[0])
    expect(sets[1]?.betTypeInfos).toBe(infos[1])
  })

  it.each(playFamilies)('have an award in the tables for every cell of %s', async (category) => {
    const set = await loadPlaySet('official', LottoCategory[category], {})
    const { plays = {}, betTypeDatas = {} } = set ?? {}
    const closed = Object.keys(plays).flatMap((betTypeId) => {
      // A play whose own id has no entry in the tables is opened with all ids of the tables
      // instead.
      const betTypes = betTypeDatas[betTypeId] ? undefined : Object.keys(betTypeDatas)
      const play = openPlay(set?.constructor as PlaySetClass, { name: '', betTypeId, betTypes })
      // Collects the id and text of each disabled cell, so that a failure lists exactly which ones
      // are closed.
      return play.numbers.flat().flatMap((cell) => (cell.disabled ? `${betTypeId} ${cell.text}` : []))
    })
    expect(closed).toEqual([])
  })
})

// Covers both reasons for undefined: MiaoMiaoCai has a family but its category limits the kinds,
// while Predict belongs to no family.
it.each([
  ['TronHash', 'input', undefined],
  ['MiaoMiaoCai', 'input', 'ShiShiCai'],
  ['MiaoMiaoCai', 'exclude', undefined],
  ['MiaoMiaoKuai3', 'luzhu', undefined],
  ['KENO3D', 'exclude', 'FuCai3D'],
  ['KENO3D', 'input', undefined],
  ['Predict', 'official', undefined],
] as const)('%s games have %s plays of %s', (category, kind, family) => {
  expect(playFamily(kind, LottoCategory[category])).toBe(family)
})

// These go through loadPlaySet because playFamily doesn't check that a family has a loader for the
// kind. QiXingCai has a family, yet both results are undefined since it loads official plays only.
it.each([
  ['FenFenHappy8', 'Input_HAPPY8', undefined],
  ['FenFenLucky28', undefined, 'Luzhu_PC28'],
  ['MiaoMiaoKuaiKai', 'Input_PK10', undefined],
  ['VirtualCoin', 'Input_SSC', 'Luzhu_SSC'],
  ['QiXingCai', undefined, undefined],
] as const)('%s games have the credit boards %s and the road beads %s', async (category, input, luzhu) => {
  expect((await loadPlaySet('input', LottoCategory[category], {}))?.name).toBe(input)
  expect((await loadPlaySet('luzhu', LottoCategory[category], {}))?.name).toBe(luzhu)
})

it.each(playFamilies)(
  'every cell of the credit boards and road beads of %s can be bet on',
  async (category) => {
    for (const kind of ['input', 'luzhu'] as const) {
      const set = await loadPlaySet(kind, LottoCategory[category], {})
      // A family without this kind gives null and therefore no leaves to check.
      for (const leaf of menuLeaves(set?.menu ?? [])) {
        const play = openPlay(set?.constructor as PlaySetClass<InputPlay | Play>, leaf)
        // Credit boards keep their cells in several tables, other plays directly in `numbers`;
        // both are reduced to rows here.
        const rows = 'tables' in play ? play.tables.flatMap((table) => table.numbers) : play.numbers
        expect(rows.flat().filter((cell) => cell.disabled || !cell.award)).toEqual([])
      }
    }
  },
)
