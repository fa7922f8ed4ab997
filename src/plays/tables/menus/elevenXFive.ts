/*
 * Describes the menu, number titles and quick-select buttons of the 11x5 family. Fixed plays are
 * written out, while the three 任选 groups come from anyPicks, which generates their ids. Phones get
 * shorter titles and another template for 定单双; the choice is made once, when the module loads.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo

/** Plays on numbers at any position. The * in their ids is the count of numbers in a bet. */
function anyPicks(id: string, template: string, fewest = 1) {
  // The order matters: the index of a name plus one becomes the number in the play id, so 三中三 at
  // index 2 gives D3.
  const names = ['一中一', '二中二', '三中三', '四中四', '五中五', '六中五', '七中五', '八中五']
  const plays = names.map((name, i) => [`任选${name}`, leaf(id.replace('*', String(i + 1)), template)])
  // Ids are numbered before the cut, so dropping names from the front doesn't shift the rest. With
  // fewest = 2, 一中一 goes and 二中二 still has D2.
  return Object.fromEntries(plays.slice(fewest - 1))
}

/**
 * 任选胆拖 starts at two numbers, so its ids run from CustomizedPositionDantuoD2 to D8, while the
 * other two 任选 groups start at D1. The phone titles pass a plain string to numbered, which splits
 * it into characters: Pos1 is 一 and Pos5 is 五.
 */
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
    任选复式: { 任选复式: anyPicks('CustomizedPositionD*Double', 'Common_11') },
    任选单式: { 任选单式: anyPicks('CustomizedPositionD*Single', 'Single') },
    任选胆拖: { 任选胆拖: anyPicks('CustomizedPositionDantuoD*', 'Common_11', 2) },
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
