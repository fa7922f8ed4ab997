/*
 * Describes the Happy8 menu: seven plain number plays and three fun plays whose board depends on
 * the device.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import type { BetTypeConfig } from '../../model/types'
import { betTypeMenu, leaf } from './defineMenu'

const { isMobile } = DeviceInfo

/**
 * An undefined template makes leaf fall back to the plain number board, so on phones 上下盘 and 奇偶盘
 * use that board, while 和值大小单双 has a text board there.
 */
export const configHappy8: BetTypeConfig = {
  menu: betTypeMenu({
    任选: {
      任选: {
        任选7: 'CustomizedNumber7',
        任选6: 'CustomizedNumber6',
        任选5: 'CustomizedNumber5',
        任选4: 'CustomizedNumber4',
        任选3: 'CustomizedNumber3',
        任选2: 'CustomizedNumber2',
        任选1: 'CustomizedNumber1',
      },
    },
    趣味: {
      趣味: {
        上下盘: leaf('UpOrDownBoard', isMobile ? undefined : 'BigCircleDisplay'),
        奇偶盘: leaf('OddOrEvenBoard', isMobile ? undefined : 'BigCircleDisplay'),
        和值大小单双: leaf('BigSmallOddEven', isMobile ? 'Text' : 'BigCircleDisplay'),
      },
    },
  }),
  numberTitles: {
    Up: '上',
    Down: '下',
    UpDown: '上下盘',
    OddEven: '奇偶盘',
    BigSmallOddEven: '和值大小单双',
  },
}
