/*
 * Checks that the play tables, the menus and the map of plan codes agree with one another. The
 * plays of each family are loaded through loadPlaySet and compared by key and code, while the last
 * two tests look at the shiShiCai menu alone. Every load passes through one helper that fixes the
 * kind of device first, because the modules are imported afresh for a phone or a desktop.
 */
import { describe, expect, it, vi } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { menuLeaves } from '../model/playMenu'
import type { BetTypeConfig, BetTypeTable } from '../model/types'
import { playFamilies } from '../testing'
import { betTypeMap } from './compositeCodes'
import { betTypeDataShiShiCai } from './shiShiCai'

/** Loads a file as the client does on a phone or a desktop. */
async function load<T>(isMobile: boolean, file: () => Promise<T>) {
  // Without the reset, a second load would return cached modules that still hold the first device.
  // The mock is not hoisted and affects only later imports, so the import must arrive as a
  // callback and run last.
  vi.resetModules()
  vi.doMock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile } }))
  return file()
}

const loadConfig = async (isMobile: boolean): Promise<BetTypeConfig> =>
  (await load(isMobile, () => import('./menus/shiShiCai'))).configShiShiCai

describe.each(playFamilies)('%s', (category) => {
  async function loadPlays(isMobile: boolean) {
    const { loadPlaySet } = await load(isMobile, () => import('../loadPlaySet'))
    const set = await loadPlaySet('official', LottoCategory[category], {})
    if (!set) throw new Error(`no plays for ${category}`)
    return set
  }

  it('gives every play and every award a code of its own', async () => {
    const entries = Object.values((await loadPlays(true)).betTypeDatas)
    // Several plays can share an award key. The map keeps one code a key, so a shared award is not
    // counted as a duplicate below.
    const awardCodes = new Map<string, number>()
    for (const [key, award] of entries.flatMap((entry) => Object.entries(entry.awards))) {
      expect(awardCodes.get(key) ?? award.code, key).toBe(award.code)
      expect(award.probNume / award.probDeno, key).toBeLessThanOrEqual(1)
      awardCodes.set(key, award.code)
    }
    // Play codes and award codes are compared in separate lists, since a play may have the same
    // code as its own award.
    for (const codes of [entries.map(({ code }) => code), [...awardCodes.values()]]) {
      expect(codes.filter((code, i) => codes.indexOf(code) !== i)).toEqual([])
    }
  })

  it.each([
    ['desktop', false],
    ['phone', true],
  ])(
    'offers each play once in the %s menu, and only what its table and its plays have',
    async (_, isMobile) => {
      const { menu, plays, betTypeDatas } = await loadPlays(isMobile)
      const leaves = menuLeaves(menu)
      const offered = leaves.map(({ betTypeId = '' }) => betTypeId)
      expect(offered.filter((key, i) => !plays[key] || offered.indexOf(key) !== i)).toEqual([])
      // A leaf that bets on several plays is checked by that list, any other by its own key.
      const bet = leaves.flatMap(({ betTypes, betTypeId = '' }) => betTypes ?? betTypeId)
      expect(bet.filter((key) => !betTypeDatas[key])).toEqual([])
    },
  )
})

it('replaces row titles and the wide boards on a phone, but keeps the quick-select buttons', async () => {
  const desktop = await loadConfig(false)
  const phone = await loadConfig(true)
  const sumTemplates = (config: BetTypeConfig) =>
    menuLeaves(config.menu)
      .filter((leaf) => leaf.betTypeId?.endsWith('2StarSum'))
      .map((leaf) => leaf.template)
  expect([desktop.numberTitles?.Sum, phone.numberTitles?.Sum]).toEqual(['和值', ''])
  // Comparing sets also fails when no leaf matches, as an empty set differs from one with a single
  // value.
  expect(new Set(sumTemplates(desktop))).toEqual(new Set(['BetTypeTpl_Long']))
  expect(new Set(sumTemplates(phone))).toEqual(new Set([undefined]))
  expect(Object.keys(phone.autoSelect ?? {})).toEqual(['common', 'threeStarSum', 'excludeCommon'])
})

it('has a plan code for every play that bets on several sets of positions', async () => {
  const table: BetTypeTable = betTypeDataShiShiCai
  const { menu } = await loadConfig(true)
  const multiPosition = menuLeaves(menu.filter((group) => group.name === '多位置'))
  // Sorting by number makes the order within a leaf irrelevant: codes 12 and 9 become "9,12". The
  // lists in betTypeMap must therefore be in ascending order.
  const codes = multiPosition.map((leaf) =>
    leaf.betTypes?.map((key) => table[key]?.code).sort((a, b) => Number(a) - Number(b)),
  )
  expect(new Set(Object.values(betTypeMap).map(String))).toEqual(new Set(codes.map(String)))
  // The sets above hide repeats, so the lengths are compared too.
  expect(Object.keys(betTypeMap)).toHaveLength(codes.length)
})
