/*
 * Checks how a game category and a kind of play lead to a play set, and that the official sets fit
 * their award tables. Some cases compare just the family name, while others load the set and open
 * its plays. Several categories can share one family, and a category without plays of a kind is
 * expected to give undefined.
 */
import { describe, expect, it } from 'vitest'
import { LottoCategory } from '@/core/constants'
import type { PlaySetClass } from './model/playSet'
import { loadPlaySet, playFamily } from './playSets'
import { openPlay, playFamilies } from './testing'

describe('official play sets', () => {
  it.each([
    ['TronHash', 'ShiShiCai'],
    ['KENO3D', 'FuCai3D'],
    ['MiaoMiaoKuai3', 'Kuai3'],
    ['Lucky28', 'Lucky28'],
    ['FenFenLucky28', 'Lucky28'],
    ['Baccarat', undefined],
  ] as const)('%s games play %s', async (category, name) => {
    expect((await loadPlaySet('official', LottoCategory[category], {}))?.name).toBe(name)
  })

  // Both info objects are empty, so only a comparison by identity can show that two sets of the
  // same family loaded together don't share one.
  it('belong to the game they were loaded for', async () => {
    const infos = [{}, {}]
    const sets = await Promise.all(infos.map((info) => loadPlaySet('official', LottoCategory.P3P5, info)))
    expect(sets[0]?.betTypeInfos).toBe(infos[0])
    expect(sets[1]?.betTypeInfos).toBe(infos[1])
  })

  it.each(playFamilies)('have an award in the tables for every cell of %s', async (category) => {
    const set = await loadPlaySet('official', LottoCategory[category], {})
    const { plays = {}, betTypeDatas = {} } = set ?? {}
    const closed = Object.keys(plays).flatMap((betTypeId) => {
      // A play with no table entry under its own key gets all keys of the table as its bet types,
      // so its cells can find their awards in other entries.
      const betTypes = betTypeDatas[betTypeId] ? undefined : Object.keys(betTypeDatas)
      const play = openPlay(set?.constructor as PlaySetClass, { name: '', betTypeId, betTypes })
      // Disabled cells are collected with their play, so a failure lists exactly what has no
      // award.
      return play.numbers.flat().flatMap((cell) => (cell.disabled ? `${betTypeId} ${cell.text}` : []))
    })
    expect(closed).toEqual([])
  })
})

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
