/*
 * Builds the description of a category's plays that clients get: each play's name, its open state
 * and its awards, keyed by their codes. A category leads to a family, the family to a table of
 * plays and a menu, and the menu or else the play's key to the name. Results are built on first
 * request and kept for the life of the process. The import of the phone module has to stay ahead
 * of the play modules, which ask for the device.
 */
import './phone'
import { playFamily } from '@/plays/loadPlaySet'
import type { BetTypeAwardInfo, BetTypeConfig, BetTypeInfos, BetTypeTable } from '@/plays/model/types'
import { betTypeDataElevenXFive } from '@/plays/tables/elevenXFive'
import { betTypeDataFuCai3D } from '@/plays/tables/fuCai3D'
import { betTypeDataHappy8 } from '@/plays/tables/happy8'
import { betTypeDataKuai3 } from '@/plays/tables/kuai3'
import { betTypeDataKuaiKai } from '@/plays/tables/kuaiKai'
import { betTypeDataKuaiLe10 } from '@/plays/tables/kuaiLe10'
import { betTypeDataLucky28 } from '@/plays/tables/lucky28'
import { configElevenXFive } from '@/plays/tables/menus/elevenXFive'
import { configFuCai3D } from '@/plays/tables/menus/fuCai3D'
import { configHappy8 } from '@/plays/tables/menus/happy8'
import { configKuai3 } from '@/plays/tables/menus/kuai3'
import { configKuaiKai } from '@/plays/tables/menus/kuaiKai'
import { configKuaiLe10 } from '@/plays/tables/menus/kuaiLe10'
import { configLucky28 } from '@/plays/tables/menus/lucky28'
import { configP3P5 } from '@/plays/tables/menus/p3p5'
import { configQiXingCai } from '@/plays/tables/menus/qiXingCai'
import { configShiShiCai } from '@/plays/tables/menus/shiShiCai'
import { betTypeDataP3P5 } from '@/plays/tables/p3p5'
import { betTypeDataQiXingCai } from '@/plays/tables/qiXingCai'
import { betTypeDataShiShiCai } from '@/plays/tables/shiShiCai'
import { awardName, namesIn, playName } from './playNames'

/**
 * The keys must equal the family names that `playFamily` returns; a family without an entry here
 * gets no plays.
 */
const families: Record<string, [BetTypeTable, BetTypeConfig]> = {
  ShiShiCai: [betTypeDataShiShiCai, configShiShiCai],
  ElevenXFive: [betTypeDataElevenXFive, configElevenXFive],
  KuaiKai: [betTypeDataKuaiKai, configKuaiKai],
  Kuai3: [betTypeDataKuai3, configKuai3],
  KuaiLe10: [betTypeDataKuaiLe10, configKuaiLe10],
  FuCai3D: [betTypeDataFuCai3D, configFuCai3D],
  P3P5: [betTypeDataP3P5, configP3P5],
  Happy8: [betTypeDataHappy8, configHappy8],
  QiXingCai: [betTypeDataQiXingCai, configQiXingCai],
  Lucky28: [betTypeDataLucky28, configLucky28],
}

/** What the server says about a category's plays: all of them are open. */
export function betTypeInfos(category: number) {
  // Every caller gets the same kept object, so changing it would change later answers too. The
  // empty result of an unknown category is kept as well.
  const known = infos.get(category) ?? makeInfos(category)
  infos.set(category, known)
  return known
}

const infos = new Map<number, BetTypeInfos>()

function makeInfos(category: number): BetTypeInfos {
  const family = families[playFamily('official', category) ?? '']
  if (!family) return {}
  const [table, { menu }] = family
  const names = namesIn(menu)
  return Object.fromEntries(
    Object.entries(table).map(([key, { code, awards }]) => {
      // The table's keys and the menu's `betTypeId`s are the same identifiers, so a miss means
      // that the menu does not offer the play.
      const Name = names.get(key) ?? playName(key)
      // `length` is the number of the play's awards. A sole award takes the play's name; one of
      // several gets its own, or the play's again when its key adds nothing.
      const awardInfos = Object.entries(awards).map(
        ([awardKey, award], _, { length }): [number, BetTypeAwardInfo] => [
          award.code,
          {
            Name: length === 1 ? Name : awardName(awardKey, key) || Name,
            // A sure award is a tie, which gives the stake back.
            FixedPrize: award.probNume === award.probDeno ? 1 : 0,
            PrizeDiscount: 0,
          },
        ],
      )
      return [code, { Name, State: true, Awards: Object.fromEntries(awardInfos) }]
    }),
  )
}
