/*
 * Describes the menu, titles and quick-select buttons of the Kuai3 family. Device checks at load
 * time pick templates, shorten titles and decide whether the combined 骰宝 board is offered. Plays
 * given as a bare id use the default number board.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { AutoSelectFilter } from '../../model/quickSelect'
import type { BetTypeConfig } from '../../model/types'
import { betTypeMenu, leaf, quickSelect } from './defineMenu'

const { isMobile } = DeviceInfo

const wideText = isMobile ? 'TwoDisplay' : 'Text'
/**
 * Undefined keeps the default number board on phones, whereas wideText names a template for both
 * devices.
 */
const bigNumbers = isMobile ? undefined : 'BigDisplay'

/**
 * 骰宝 is one menu entry that carries eight bet types on a single board, and on phones the empty
 * object spread in its place leaves no entry at all. Some of those bet types, such as KUAI3Match,
 * also have entries of their own, so renaming an id means changing it in both places. The sum
 * needs its own quick-select filters, because three dice add up to 3 to 18 while a single die
 * shows 1 to 6.
 */
export const configKuai3: BetTypeConfig = {
  menu: betTypeMenu({
    和值: {
      和值: {
        和值: 'KUAI3Sum',
        [isMobile ? '大小单双' : '和值大小单双']: 'KUAI3SumOddEven',
      },
    },
    三号: {
      三同号: {
        三同号通选: leaf('KUAI3ThreeTongXuan', wideText),
        三同号单选: 'KUAI3ThreeDanXuan',
      },
      三不同号: {
        三不同号: 'KUAI3ThreeDifference',
        三不同号胆拖: 'KUAI3ThreeDifferenceDantuo',
      },
      三连号: {
        三连号通选: leaf('KUAI3StraightTongXuan', wideText),
      },
    },
    二号: {
      二同号: {
        二同号复选: 'KUAI3TwoSelectDouble',
        二同号单选: 'KUAI3TwoDanXuan',
      },
      二不同号: {
        二不同号: 'KUAI3TwoDifference',
        二不同号胆拖: 'KUAI3TwoDifferenceDantuo',
      },
    },
    趣味: {
      趣味: {
        跨度: leaf('KuaDu', 'Kuai3SumMix'),
        牌点: leaf('PaiDian', 'Kuai3SumMix'),
        猜必出号码: leaf('KUAI3Match', bigNumbers),
        猜不出号码: leaf('KUAI3NotMatch', bigNumbers),
        ...(isMobile
          ? {}
          : {
              骰宝: leaf('ShaiBao', 'ShaiBao', {
                betTypes: [
                  'KUAI3SumOddEven',
                  'DuanPai',
                  'KUAI3ThreeDanXuan',
                  'KUAI3ThreeTongXuan',
                  'DianShu',
                  'KUAI3TwoDifference',
                  'KUAI3Match',
                  'SanJunBigSmallOddEven',
                ],
              }),
            }),
      },
    },
  }),
  numberTitles: {
    Sum: '和值',
    SumOddEven: '大小单双',
    ThreeTongXuan: isMobile ? '' : '三同号通选',
    StraightThreeTongXuan: isMobile ? '' : '三连号通选',
    Three: isMobile ? '同' : '三同号',
    Two: isMobile ? '同' : '二同号',
    Same: isMobile ? '同' : '二同号',
    Diff: isMobile ? '不' : '不同号',
    Dan: isMobile ? '胆' : '胆码',
    Tou: isMobile ? '拖' : '拖码',
    KuaDu: '跨度',
    PaiDian: '牌点',
    Match: '猜必出号码',
    NotMatch: '猜不出号码',
  },
  autoSelect: {
    common: quickSelect(AutoSelectFilter.BIG_1_6, AutoSelectFilter.SMALL_1_6),
    sum: quickSelect(AutoSelectFilter.BIG_3_18, AutoSelectFilter.SMALL_3_18),
  },
}
