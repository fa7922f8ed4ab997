import './phone'
import { LottoCategory } from '@/core/constants'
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

const C = LottoCategory

const families: [LottoCategory[], BetTypeTable, BetTypeConfig][] = [
  [
    [C.ShiShiCai, C.FenFenCai, C.MiaoMiaoCai, C.KENO, C.KENO2, C.VirtualCoin, C.TronHash],
    betTypeDataShiShiCai,
    configShiShiCai,
  ],
  [[C.ElevenXFive, C.FenFenElevenXFive, C.MiaoMiaoElevenXFive], betTypeDataElevenXFive, configElevenXFive],
  [[C.KuaiKai, C.FenFenKuaiKai, C.MiaoMiaoKuaiKai], betTypeDataKuaiKai, configKuaiKai],
  [[C.Kuai3, C.FenFenKuai3, C.MiaoMiaoKuai3], betTypeDataKuai3, configKuai3],
  [[C.KuaiLe10, C.FenFenKuaiLe10], betTypeDataKuaiLe10, configKuaiLe10],
  [[C.FuCai3D, C.FenFenFuCai3D, C.KENO3D], betTypeDataFuCai3D, configFuCai3D],
  [[C.P3P5, C.FenFenP3P5], betTypeDataP3P5, configP3P5],
  [[C.Happy8, C.FenFenHappy8], betTypeDataHappy8, configHappy8],
  [[C.QiXingCai], betTypeDataQiXingCai, configQiXingCai],
  [[C.Lucky28, C.FenFenLucky28], betTypeDataLucky28, configLucky28],
]

/** What the server says about a category's plays: all of them are open. */
export function betTypeInfos(category: LottoCategory): BetTypeInfos {
  const family = families.find(([categories]) => categories.includes(category))
  if (!family) return {}
  const [, table, { menu }] = family
  const names = namesIn(menu)
  return Object.fromEntries(
    Object.entries(table).map(([key, { code, awards }]) => {
      const Name = names.get(key) ?? playName(key)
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
