/*
 * Describes the menu, position titles and quick-select buttons of the KuaiKai family. Several
 * sub-groups have a computed name that is short on phones and longer elsewhere, but the play ids
 * under them are the same on both, so the device changes just the wording and the 龙虎 board.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo

const text = isMobile ? undefined : 'Text'

/**
 * A computed name must differ from its siblings, since a repeated key would silently replace the
 * earlier sub-group; under 前三 the phone name 直选 stands beside 和值. The position titles come from a
 * string of ten characters, one for each place: Pos1 is 冠, Pos2 is 亚 and Pos10 is 十. Each place
 * must therefore stay a single character.
 */
export const configKuaiKai: BetTypeConfig = {
  menu: betTypeMenu({
    定位胆: {
      定位胆: {
        [isMobile ? '定位胆' : '第1~10名']: 'NumberPositionMatchForR1Star',
      },
    },
    前五: {
      [isMobile ? '直选' : '猜前五名']: {
        直选复式: 'NumberPositionMatchFor5StarDouble',
        直选单式: leaf('NumberPositionMatchFor5StarSingle', 'Single'),
      },
    },
    前四: {
      [isMobile ? '直选' : '猜前四名']: {
        直选复式: 'NumberPositionMatchFor4StarDouble',
        直选单式: leaf('NumberPositionMatchFor4StarSingle', 'Single'),
      },
    },
    前三: {
      [isMobile ? '直选' : '猜前三名']: {
        直选复式: 'NumberPositionMatchFor3StarDouble',
        直选单式: leaf('NumberPositionMatchFor3StarSingle', 'Single'),
      },
      和值: {
        和值: 'SumForPos1_2_3Match',
      },
    },
    前二: {
      [isMobile ? '直选' : '冠亚军']: {
        直选复式: 'NumberPositionMatchFor2StarDouble',
        直选单式: leaf('NumberPositionMatchFor2StarSingle', 'Single'),
      },
    },
    前一: {
      直选: {
        直选复式: 'NumberPositionMatchFor1StarDouble',
        直选单式: leaf('NumberPositionMatchFor1StarSingle', 'Single'),
      },
    },
    龙虎: {
      龙虎: {
        冠军: leaf('LongHuNum1', text),
        亚军: leaf('LongHuNum2', text),
        第三名: leaf('LongHuNum3', text),
        第四名: leaf('LongHuNum4', text),
        第五名: leaf('LongHuNum5', text),
      },
    },
    大小单双: {
      大小单双: {
        大小单双: 'OddEvenFor10Star',
      },
    },
  }),
  numberTitles: {
    ...numbered('Pos', '冠亚三四五六七八九十'),
    Sum: '和值',
    ...numbered('MPos', ordinals.slice(0, 5)),
  },
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_1_11, AutoSelectFilter.SMALL_1_11),
    excludeCommon: allOrNone,
  },
}
