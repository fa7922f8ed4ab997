import { DeviceInfo } from '@/core/device'
import { AutoSelectFilter } from '../../model/autoSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './menu'

const { isMobile } = DeviceInfo

export const configElevenXFive: BetTypeConfig = {
  menu: betTypeMenu({
    前三: {
      前三直选: {
        前三直选复式: leaf('NumberPositionMatchForF3StarDouble', 'Common_11'),
        前三直选单式: leaf('NumberPositionMatchForF3StarSingle', 'Single'),
      },
      前三组选: {
        前三组选复式: leaf('NumberMatchForF3StarC6Double', 'Common_11'),
        前三组选单式: leaf('NumberMatchForF3StarC6Single', 'Single'),
        前三组选胆拖: leaf('NumberMatchDantuoForF3Star', 'Common_11'),
      },
    },
    前二: {
      前二直选: {
        前二直选复式: leaf('NumberPositionMatchForF2StarDouble', 'Common_11'),
        前二直选单式: leaf('NumberPositionMatchForF2StarSingle', 'Single'),
      },
      前二组选: {
        前二组选复式: leaf('NumberMatchForF2StarDouble', 'Common_11'),
        前二组选单式: leaf('NumberMatchForF2StarSingle', 'Single'),
        前二组选胆拖: leaf('NumberMatchDantuoForF2Star', 'Common_11'),
      },
    },
    定位胆: {
      定位胆: {
        定位胆: leaf('NumberPositionMatchFor5Star', 'Common_11'),
      },
    },
    不定位: {
      不定位: {
        前三不定位: leaf('ArbitraryPositionForF3StarD1', 'Common_11'),
      },
    },
    趣味型: {
      趣味型: {
        定单双: leaf('OddEven', isMobile ? 'ThreeDisplay' : 'Text'),
        猜中位: 'SelectMedian',
      },
    },
    任选复式: {
      任选复式: {
        任选一中一: leaf('CustomizedPositionD1Double', 'Common_11'),
        任选二中二: leaf('CustomizedPositionD2Double', 'Common_11'),
        任选三中三: leaf('CustomizedPositionD3Double', 'Common_11'),
        任选四中四: leaf('CustomizedPositionD4Double', 'Common_11'),
        任选五中五: leaf('CustomizedPositionD5Double', 'Common_11'),
        任选六中五: leaf('CustomizedPositionD6Double', 'Common_11'),
        任选七中五: leaf('CustomizedPositionD7Double', 'Common_11'),
        任选八中五: leaf('CustomizedPositionD8Double', 'Common_11'),
      },
    },
    任选单式: {
      任选单式: {
        任选一中一: leaf('CustomizedPositionD1Single', 'Single'),
        任选二中二: leaf('CustomizedPositionD2Single', 'Single'),
        任选三中三: leaf('CustomizedPositionD3Single', 'Single'),
        任选四中四: leaf('CustomizedPositionD4Single', 'Single'),
        任选五中五: leaf('CustomizedPositionD5Single', 'Single'),
        任选六中五: leaf('CustomizedPositionD6Single', 'Single'),
        任选七中五: leaf('CustomizedPositionD7Single', 'Single'),
        任选八中五: leaf('CustomizedPositionD8Single', 'Single'),
      },
    },
    任选胆拖: {
      任选胆拖: {
        任选二中二: leaf('CustomizedPositionDantuoD2', 'Common_11'),
        任选三中三: leaf('CustomizedPositionDantuoD3', 'Common_11'),
        任选四中四: leaf('CustomizedPositionDantuoD4', 'Common_11'),
        任选五中五: leaf('CustomizedPositionDantuoD5', 'Common_11'),
        任选六中五: leaf('CustomizedPositionDantuoD6', 'Common_11'),
        任选七中五: leaf('CustomizedPositionDantuoD7', 'Common_11'),
        任选八中五: leaf('CustomizedPositionDantuoD8', 'Common_11'),
      },
    },
  }),
  numberTitles: {
    ...numbered('Pos', isMobile ? '一二三四五' : ordinals.slice(0, 5)),
    SelectNum: '选号',
    Dan: isMobile ? '胆' : '胆码',
    Tou: isMobile ? '拖' : '拖码',
    Med: isMobile ? '中' : '猜中位',
    SumOddEven: isMobile ? '' : '定单双',
    ...numbered('MPos', ordinals.slice(0, 5)),
  },
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_1_11, AutoSelectFilter.SMALL_1_11),
    excludeCommon: allOrNone,
  },
}
