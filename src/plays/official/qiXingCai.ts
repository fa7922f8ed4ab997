/*
 * Registers the QiXingCai plays, built from two shared helpers over the same positions. The 定位
 * plays differ by key and name, since no number of positions is passed; the 字现 plays pass 3 or 2
 * as an argument.
 */
import { definePlaySet } from '../model/playSet'
import { qiXingCaiPositions } from '../model/positions'
import { randomPickRows } from '../model/randomPick'
import { configQiXingCai } from '../tables/menus/qiXingCai'
import { betTypeDataQiXingCai } from '../tables/qiXingCai'
import { betTypeTextQiXingCai } from '../tables/texts/qiXingCai'
import { anyPositionsPlay, anywherePlay } from './digitPlays'

/**
 * In the R1 play the pick must come after the spread, because the later property wins in an object
 * literal.
 */
export const QiXingCai = definePlaySet({
  name: 'QiXingCai',
  config: configQiXingCai,
  betTypeDatas: betTypeDataQiXingCai,
  texts: betTypeTextQiXingCai,
  plays: {
    NumberPositionMatchForR4StarDouble: anyPositionsPlay('四定位', qiXingCaiPositions),
    NumberPositionMatchForR3StarDouble: anyPositionsPlay('三定位', qiXingCaiPositions),
    NumberPositionMatchForR2StarDouble: anyPositionsPlay('二定位', qiXingCaiPositions),
    NumberPositionMatchForR1StarDouble: {
      ...anyPositionsPlay('一定位', qiXingCaiPositions),
      pick: randomPickRows(2),
    },
    ArbitraryPositionForF4StarD3: anywherePlay('三字现', qiXingCaiPositions, 3),
    ArbitraryPositionForF4StarD2: anywherePlay('二字现', qiXingCaiPositions, 2),
  },
})
