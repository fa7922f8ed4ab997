import { DeviceInfo } from '@/core/device'
import { AutoSelectFilter } from '../../model/autoSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './menu'

const { isMobile } = DeviceInfo

export const configFuCai3D: BetTypeConfig = {
  menu: betTypeMenu({
    三星: {
      三星直选: {
        直选复式: 'NumberPositionMatchFor3StarDouble',
        直选单式: leaf('NumberPositionMatchFor3StarSingle', 'Single'),
        直选和值: 'NumberPositionMatchFor3StarSum',
      },
      三星组选: {
        组三复式: 'NumberMatchFor3StarC3Double',
        组三单式: leaf('NumberMatchFor3StarC3Single', 'Single'),
        组六复式: 'NumberMatchFor3StarC6Double',
        组六单式: leaf('NumberMatchFor3StarC6Single', 'Single'),
        混合组选: leaf('NumberMatchFor3StarMix', 'Single'),
        组选和值: 'NumberMatchFor3StarSum',
      },
    },
    二星: {
      二星直选: {
        前二直选复式: 'NumberPositionMatchForF2StarDouble',
        前二直选单式: leaf('NumberPositionMatchForF2StarSingle', 'Single'),
        后二直选复式: 'NumberPositionMatchForL2StarDouble',
        后二直选单式: leaf('NumberPositionMatchForL2StarSingle', 'Single'),
      },
      二星组选: {
        前二组选复式: 'NumberMatchForF2StarDouble',
        前二组选单式: leaf('NumberMatchForF2StarSingle', 'Single'),
        后二组选复式: 'NumberMatchForL2StarDouble',
        后二组选单式: leaf('NumberMatchForL2StarSingle', 'Single'),
      },
    },
    定位胆: {
      定位胆: {
        定位胆: 'NumberPositionMatchForR1Star',
      },
    },
    不定位: {
      不定位: {
        一码不定位: 'ArbitraryPositionFor3StarD1',
        二码不定位: 'ArbitraryPositionFor3StarD2',
      },
    },
    大小单双: {
      大小单双: {
        前二大小单双: 'OddEvenForF2Star',
        后二大小单双: 'OddEvenForL2Star',
      },
    },
  }),
  numberTitles: {
    ...numbered('Pos', isMobile ? '百十个' : ['百位', '十位', '个位']),
    Sum: isMobile ? '' : '和值',
    SelectNum: '选号',
    ...numbered('MPos', ordinals.slice(0, 3)),
  },
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_0_9, AutoSelectFilter.SMALL_0_9),
    excludeCommon: allOrNone,
  },
}
