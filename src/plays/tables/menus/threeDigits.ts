/*
 * Builds the configuration shared by the families whose main plays are on three digits. Position
 * groups supply the part of each play id that differs between families, and the string of places
 * supplies the titles. The menu structure is common to both, so a change here reaches FuCai3D and
 * P3P5 alike.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import type { ThreeDigitPositions } from '../../model/positions'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { allOrNone, betTypeMenu, leaf, numbered, ordinals, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo

/** The menu that FuCai3D and P3P5 share, each with its own positions. `places` names the digits of a draw. */
export function threeDigitConfig(places: string, groups: ThreeDigitPositions): BetTypeConfig {
  // The four keys complete the id patterns below. With P53Star as the key of three, the first play
  // becomes NumberPositionMatchForP53StarDouble, so the keys must agree with those in the family's
  // table.
  const all = groups.all.key
  const three = groups.three.key
  const frontTwo = groups.frontTwo.key
  const backTwo = groups.backTwo.key
  // The string of places needs one character for each digit, in the order of the positions. 百十个
  // gives Pos1 to Pos3 and, by its length, MPos1 to MPos3; 万千百十个 gives five of each. Outside
  // phones 位 is added, so 百 reads 百位. The plays themselves don't depend on the string, since their
  // ids come from the groups alone.
  return {
    menu: betTypeMenu({
      三星: {
        三星直选: {
          直选复式: `NumberPositionMatchFor${three}Double`,
          直选单式: leaf(`NumberPositionMatchFor${three}Single`, 'Single'),
          直选和值: `NumberPositionMatchFor${three}Sum`,
        },
        三星组选: {
          组三复式: `NumberMatchFor${three}C3Double`,
          组三单式: leaf(`NumberMatchFor${three}C3Single`, 'Single'),
          组六复式: `NumberMatchFor${three}C6Double`,
          组六单式: leaf(`NumberMatchFor${three}C6Single`, 'Single'),
          混合组选: leaf(`NumberMatchFor${three}Mix`, 'Single'),
          组选和值: `NumberMatchFor${three}Sum`,
        },
      },
      二星: {
        二星直选: {
          前二直选复式: `NumberPositionMatchFor${frontTwo}Double`,
          前二直选单式: leaf(`NumberPositionMatchFor${frontTwo}Single`, 'Single'),
          后二直选复式: `NumberPositionMatchFor${backTwo}Double`,
          后二直选单式: leaf(`NumberPositionMatchFor${backTwo}Single`, 'Single'),
        },
        二星组选: {
          前二组选复式: `NumberMatchFor${frontTwo}Double`,
          前二组选单式: leaf(`NumberMatchFor${frontTwo}Single`, 'Single'),
          后二组选复式: `NumberMatchFor${backTwo}Double`,
          后二组选单式: leaf(`NumberMatchFor${backTwo}Single`, 'Single'),
        },
      },
      定位胆: {
        定位胆: {
          定位胆: `NumberPositionMatchFor${all}`,
        },
      },
      不定位: {
        不定位: {
          一码不定位: `ArbitraryPositionFor${three}D1`,
          二码不定位: `ArbitraryPositionFor${three}D2`,
        },
      },
      大小单双: {
        大小单双: {
          前二大小单双: `OddEvenFor${frontTwo}`,
          后二大小单双: `OddEvenFor${backTwo}`,
        },
      },
    }),
    numberTitles: {
      ...numbered(
        'Pos',
        [...places].map((place) => (isMobile ? place : `${place}位`)),
      ),
      Sum: isMobile ? '' : '和值',
      SelectNum: '选号',
      ...numbered('MPos', ordinals.slice(0, places.length)),
    },
    autoSelect: {
      common: quickSelect(AutoSelectFilter.BIG_0_9, AutoSelectFilter.SMALL_0_9),
      excludeCommon: allOrNone,
    },
  }
}
