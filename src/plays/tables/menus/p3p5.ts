import { DeviceInfo } from '@/core/device'
import { AutoSelectFilter } from '../../model/autoSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './menu'

const { isMobile } = DeviceInfo

export const configP3P5: BetTypeConfig = {
  menu: betTypeMenu({
    三星: {
      三星直选: {
        直选复式: 'NumberPositionMatchForP53StarDouble',
        直选单式: leaf('NumberPositionMatchForP53StarSingle', 'Single'),
        直选和值: 'NumberPositionMatchForP53StarSum',
      },
      三星组选: {
        组三复式: 'NumberMatchForP53StarC3Double',
        组三单式: leaf('NumberMatchForP53StarC3Single', 'Single'),
        组六复式: 'NumberMatchForP53StarC6Double',
        组六单式: leaf('NumberMatchForP53StarC6Single', 'Single'),
        混合组选: leaf('NumberMatchForP53StarMix', 'Single'),
        组选和值: 'NumberMatchForP53StarSum',
      },
    },
    二星: {
      二星直选: {
        前二直选复式: 'NumberPositionMatchForP5F2StarDouble',
        前二直选单式: leaf('NumberPositionMatchForP5F2StarSingle', 'Single'),
        后二直选复式: 'NumberPositionMatchForP5L2StarDouble',
        后二直选单式: leaf('NumberPositionMatchForP5L2StarSingle', 'Single'),
      },
      二星组选: {
        前二组选复式: 'NumberMatchForP5F2StarDouble',
        前二组选单式: leaf('NumberMatchForP5F2StarSingle', 'Single'),
        后二组选复式: 'NumberMatchForP5L2StarDouble',
        后二组选单式: leaf('NumberMatchForP5L2StarSingle', 'Single'),
      },
    },
    定位胆: {
      定位胆: {
        定位胆: 'NumberPositionMatchForP5R1Star',
      },
    },
    不定位: {
      不定位: {
        一码不定位: 'ArbitraryPositionForP53StarD1',
        二码不定位: 'ArbitraryPositionForP53StarD2',
      },
    },
    大小单双: {
      大小单双: {
        前二大小单双: 'OddEvenForP5F2Star',
        后二大小单双: 'OddEvenForP5L2Star',
      },
    },
  }),
  numberTitles: {
    ...numbered('Pos', isMobile ? '万千百十个' : ['万位', '千位', '百位', '十位', '个位']),
    Sum: isMobile ? '' : '和值',
    SelectNum: '选号',
    ...numbered('MPos', ordinals.slice(0, 5)),
  },
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_0_9, AutoSelectFilter.SMALL_0_9),
    excludeCommon: allOrNone,
  },
}
