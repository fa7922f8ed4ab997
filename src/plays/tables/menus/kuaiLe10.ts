/*
 * Describes the menu, titles and quick-select buttons of the KuaiLe10 family. Most entries are
 * written out, but the 龙虎 entries are generated from the pairs of the eight positions. Phones use
 * the default boards and single-character position titles.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { positionPairs } from '../../model/positions'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { betTypeMenu, leaf, numbered, ordinals, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo

const balls = isMobile ? undefined : 'ball10'
/**
 * Serves both as the source of the 龙虎 names and as the phone titles, so the order must follow the
 * position numbers.
 */
const numerals = '一二三四五六七八'

/**
 * A pair such as 12 is split into characters, and each is looked up at its number minus one: 1
 * gives 一 and 2 gives 二, so the entry is 一二 with the id LongHuPos12. This works because no
 * position has two digits.
 */
const dragonTiger = Object.fromEntries(
  positionPairs(8).map((pair) => [
    [...pair].map((position) => numerals[Number(position) - 1]).join(''),
    leaf(`LongHuPos${pair}`, isMobile ? undefined : 'Text'),
  ]),
)

export const configKuaiLe10: BetTypeConfig = {
  menu: betTypeMenu({
    定位胆: {
      定位胆: {
        定位胆: leaf('NumberPositionMatchForR1Star', balls),
      },
    },
    选二直组: {
      选二: {
        选二连直: leaf('NumberMatchOrderFor2Star', balls),
        选二连组: leaf('NumberMatchNonOrderFor2Star', balls),
      },
    },
    选三直组: {
      选三直选: {
        选三前直: leaf('NumberPositionMatchForF3Star', balls),
        选三后直: leaf('NumberPositionMatchForL3Star', balls),
      },
      选三组选: {
        选三前组: leaf('NumberMatchForF3Star', balls),
        选三后组: leaf('NumberMatchForL3Star', balls),
      },
    },
    任选: {
      任选: {
        任选二: leaf('CustomizedPositionD2', balls),
        任选三: leaf('CustomizedPositionD3', balls),
        任选四: leaf('CustomizedPositionD4', balls),
        任选五: leaf('CustomizedPositionD5', balls),
      },
    },
    大小单双: {
      大小单双: {
        大小单双: 'OddEvenFor8Star',
      },
      大小和: {
        和值大小和: 'SumBigSmallHeFor8Star',
      },
    },
    龙虎: {
      龙虎: dragonTiger,
    },
  }),
  numberTitles: {
    ...numbered('Pos', isMobile ? numerals : ordinals),
    Front: '前位',
    Rear: '后位',
    LongHu: '龙虎',
  },
  autoSelect: { common: quickSelect(AutoSelectFilter.BIG_1_20, AutoSelectFilter.SMALL_1_20) },
}
