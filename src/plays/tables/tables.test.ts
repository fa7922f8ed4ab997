import { describe, expect, it, vi } from 'vitest'
import { menuLeaves } from '../model/playMenu'
import type { BetTypeConfig, BetTypeTable } from '../model/types'
import { betTypeMap } from './compositeCodes'
import { betTypeDataElevenXFive } from './elevenXFive'
import { betTypeDataFuCai3D } from './fuCai3D'
import { betTypeDataHappy8 } from './happy8'
import { betTypeDataKuai3 } from './kuai3'
import { betTypeDataKuaiKai } from './kuaiKai'
import { betTypeDataKuaiLe10 } from './kuaiLe10'
import { betTypeDataLucky28 } from './lucky28'
import { betTypeDataP3P5 } from './p3p5'
import { betTypeDataQiXingCai } from './qiXingCai'
import { betTypeDataShiShiCai } from './shiShiCai'

type Range = [first: number, last: number]

/** File, table, plays, awards, codes, and the plays offered on a desktop and on a phone. */
const families: [string, BetTypeTable, number, number, Range, number, number][] = [
  ['shiShiCai', betTypeDataShiShiCai, 190, 320, [1, 375], 167, 161],
  ['elevenXFive', betTypeDataElevenXFive, 89, 339, [1001, 1373], 37, 37],
  ['fuCai3D', betTypeDataFuCai3D, 30, 83, [2001, 2092], 22, 22],
  ['p3p5', betTypeDataP3P5, 32, 129, [2101, 2238], 22, 22],
  ['kuaiKai', betTypeDataKuaiKai, 30, 45, [3001, 3057], 18, 18],
  ['kuai3', betTypeDataKuai3, 27, 119, [4001, 4122], 16, 15],
  ['lucky28', betTypeDataLucky28, 27, 106, [5001, 5301], 2, 2],
  ['happy8', betTypeDataHappy8, 12, 41, [6030, 6144], 10, 10],
  ['qiXingCai', betTypeDataQiXingCai, 6, 6, [7001, 7006], 0, 0],
  ['kuaiLe10', betTypeDataKuaiLe10, 50, 39, [9001, 9212], 41, 41],
]

async function loadConfig(file: string, isMobile: boolean) {
  vi.resetModules()
  vi.doMock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile } }))
  const [config] = Object.values<BetTypeConfig>(await import(`./menus/${file}.ts`))
  return config as BetTypeConfig
}

describe.each(families)('%s', (file, table, plays, awards, codes, leaves, phoneLeaves) => {
  it('gives every play and every award one code', () => {
    const entries = Object.values(table)
    const playCodes = entries.map((entry) => entry.code)
    const awardCodes = new Map<string, number>()
    for (const [key, award] of entries.flatMap((entry) => Object.entries(entry.awards))) {
      expect(awardCodes.get(key) ?? award.code, key).toBe(award.code)
      expect(award.probNume / award.probDeno, key).toBeLessThanOrEqual(1)
      awardCodes.set(key, award.code)
    }
    expect(new Set(playCodes).size).toBe(plays)
    expect(new Set(awardCodes.values()).size).toBe(awards)
    expect(awardCodes.size).toBe(awards)
    const all = [...playCodes, ...awardCodes.values()]
    expect([Math.min(...all), Math.max(...all)]).toEqual(codes)
  })

  it.each([
    { device: 'desktop', isMobile: false, count: leaves },
    { device: 'phone', isMobile: true, count: phoneLeaves },
  ])('offers only plays of its table in the $device menu', async ({ isMobile, count }) => {
    const offered = menuLeaves((await loadConfig(file, isMobile)).menu)
    expect(new Set(offered.map((leaf) => leaf.betTypeId)).size).toBe(count)
    expect(offered).toHaveLength(count)
    const keys = offered.flatMap((leaf) => leaf.betTypes ?? [leaf.betTypeId as string])
    expect(keys.filter((key) => !table[key])).toEqual([])
  })
})

it('replaces row titles and the wide boards on a phone, but keeps the quick-select buttons', async () => {
  const desktop = await loadConfig('shiShiCai', false)
  const phone = await loadConfig('shiShiCai', true)
  const sumTemplates = (config: BetTypeConfig) =>
    menuLeaves(config.menu)
      .filter((leaf) => leaf.betTypeId?.endsWith('2StarSum'))
      .map((leaf) => leaf.template)
  expect([desktop.numberTitles?.Sum, phone.numberTitles?.Sum]).toEqual(['和值', ''])
  expect(new Set(sumTemplates(desktop))).toEqual(new Set(['BetTypeTpl_Long']))
  expect(new Set(sumTemplates(phone))).toEqual(new Set([undefined]))
  expect(Object.keys(phone.autoSelect ?? {})).toEqual(['common', 'threeStarSum', 'excludeCommon'])
})

it('has a plan code for every play that bets on several sets of positions', async () => {
  const table: BetTypeTable = betTypeDataShiShiCai
  const { menu } = await loadConfig('shiShiCai', true)
  const multiPosition = menuLeaves(menu.filter((group) => group.name === '多位置'))
  const codes = multiPosition.map((leaf) =>
    leaf.betTypes?.map((key) => table[key]?.code).sort((a, b) => Number(a) - Number(b)),
  )
  expect(new Set(Object.values(betTypeMap).map(String))).toEqual(new Set(codes.map(String)))
  expect(Object.keys(betTypeMap)).toHaveLength(43)
})
