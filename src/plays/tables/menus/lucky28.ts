/*
 * Describes the Lucky28 menu, where two entries show the same five plays on one board, with and
 * without payback.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import type { BetTypeConfig } from '../../model/types'
import { betTypeMenu, leaf } from './defineMenu'

const { isMobile } = DeviceInfo

const plays = ['NumberMatch', 'SumOddEven', 'SumOddEvenDouble', 'ExtremeBigSmallRange6', 'BaoShunDui']

/**
 * The ending selects the variant of each play: an ending of _B turns NumberMatch into
 * LUCKY28NumberMatch_B.
 */
const board = (betTypeId: string, ending: string) =>
  leaf(betTypeId, 'PC28', {
    betTypes: plays.map((play) => `LUCKY28${play}${ending}`),
    hideMenu: true,
    hideSubMenu: isMobile,
    specialTemplate: isMobile,
  })

export const configLucky28: BetTypeConfig = {
  menu: betTypeMenu({
    趣味: { 趣味玩法: { 回本玩法: board('PayBack', ''), 不回本玩法: board('NoPayBack', '_B') } },
  }),
}
