/*
 * Checks the road-bead sets of the eight families from the menu down to the tickets. The first
 * table pins the remembered name and the number of plays in each group. The second opens one play
 * at a time, taps all its cells and compares the tickets as text, which shows the bet code, the
 * positions and the number together. Both load the set through the same helper, which fails at
 * once if a family has none.
 */
import { describe, expect, it, vi } from 'vitest'
import { LottoCategory } from '@/core/constants'
import { loadPlaySet } from '../loadPlaySet'
import { menuLeaves } from '../model/playMenu'
import type { PlaySetClass } from '../model/playSet'
import { openPlay, type playFamilies, tap } from '../testing'

// Vitest moves this call above the imports, so the play modules already see the mocked device when
// they load.
vi.mock('@/core/device/deviceInfo', () => ({ DeviceInfo: { isMobile: true } }))

type Family = (typeof playFamilies)[number]

async function load(family: Family) {
  const set = await loadPlaySet('luzhu', LottoCategory[family], {})
  if (!set) throw new Error(`no plays of ${family}`)
  return { set, leaves: menuLeaves(set.menu) }
}

describe('road-bead plays', () => {
  // The sizes follow from the balls. 时时彩 has 6 plays for each pair of sides, five balls and the
  // sum, and 10 for 龙虎, one for each pair of five balls. P3P5 also reaches 6, with three balls and
  // three sums.
  it.each<[Family, string, string]>([
    ['ShiShiCai', 'Luzhu_SSC', '大小 6, 单双 6, 龙虎 10, 新龙虎 10, 百家乐 1, 三公 1'],
    ['ElevenXFive', 'Luzhu_115', '大小 5, 单双 5, 龙虎 1'],
    ['KuaiKai', 'Luzhu_PK10', '大小 10, 单双 10, 龙虎 5'],
    ['Kuai3', 'Luzhu_Kuai3', '大小 1, 单双 1'],
    ['KuaiLe10', 'Luzhu_KuaiLe10', '大小 8, 单双 8, 龙虎 28'],
    ['FuCai3D', 'Luzhu_FuCai3D', '大小 4, 单双 4, 龙虎 1'],
    ['P3P5', 'Luzhu_P3P5', '大小 6, 单双 6'],
    ['Lucky28', 'Luzhu_PC28', '大小 1, 单双 1'],
  ])('of %s are remembered as %s and grouped', async (family, name, groups) => {
    const { set, leaves } = await load(family)
    expect(set.name).toBe(name)
    expect(set.menu.map((group) => `${group.name} ${group.subMenu?.length}`).join(', ')).toBe(groups)
    // Plays are stored by this key, so two leaves with the same one would share a single play.
    expect(new Set(leaves.map((leaf) => leaf.betTypeId)).size).toBe(leaves.length)
  })

  /** The tickets of all cells, with code, positions and number. */
  it.each<[Family, string, string, string]>([
    ['ShiShiCai', 'SumBigSmallFor5Star', 'BS_SUM', '146 1,2,3,4,5 总和大 | 146 1,2,3,4,5 总和小'],
    ['ShiShiCai', 'Pos5OddEvenFor5Star', 'OE_P4', '267  ,,,,单 | 267  ,,,,双'],
    ['ShiShiCai', 'LongHuHeFor2StarPos13', 'LH_13', '150 1,3 龙 | 150 1,3 虎 | 150 1,3 和'],
    ['ShiShiCai', 'LongHuFor2StarPos45', 'LH_45', '315 4,5 龙 | 315 4,5 虎'],
    ['ShiShiCai', 'BaiJiaZhuangXiam', 'Baccarat', '317 1,2,3,4,5 庄赢 | 318 1,2,3,4,5 闲赢'],
    ['ShiShiCai', 'SanGonLeftRight', 'SanGon', '297 1,2,3,4,5 左闲 | 297 1,2,3,4,5 右闲'],
    ['ElevenXFive', 'Pos3BigSmallFor5Star', 'BS_P2', '1361  ,,大,, | 1361  ,,小,,'],
    ['ElevenXFive', 'LongHuFor2StarPos15', 'LH_04', '1280 1,5 龙 | 1280 1,5 虎'],
    ['KuaiKai', 'Pos10OddEvenFor10Star', 'OE_P9', '3037  ,,,,,,,,,单 | 3037  ,,,,,,,,,双'],
    ['KuaiKai', 'LongHuFor10StarPos29', 'LH_18', '3014 2,9 龙 | 3014 2,9 虎'],
    ['Kuai3', 'SumOddEvenFor3Star', 'OE_SUM', '4018 3,4,5 单 | 4018 3,4,5 双'],
    ['KuaiLe10', 'LongHuFor8StarPos78', 'LH_67', '9077 7,8 龙 | 9077 7,8 虎'],
    ['FuCai3D', 'Pos1BigSmallFor3Star', 'BS_P0', '2039 3,4,5 大,, | 2039 3,4,5 小,,'],
    ['FuCai3D', 'LongHuFor3StarPos13', 'LH_02', '2040 3,5 龙 | 2040 3,5 虎'],
    ['P3P5', 'SumBigSmallForL2Star', 'BS_SUM_L2', '2212 4,5 大 | 2212 4,5 小'],
    ['Lucky28', 'SumBigSmallFor3Star', 'BS_SUM', '5015 3,4,5 大 | 5015 3,4,5 小'],
  ])('of %s: %s follows %s and bets %s', async (family, key, road, bets) => {
    const { set, leaves } = await load(family)
    const leaf = leaves.find(({ betTypeId }) => betTypeId === `Luzhu_${key}`)
    // Plays count balls from 1, but most roads count from 0, so Pos5 follows P4. The 龙虎 roads of
    // 时时彩 are the exception and keep 13 as it is.
    expect(leaf?.roadName).toBe(`Luzhu_${road}`)
    const play = openPlay(set.constructor as PlaySetClass, `Luzhu_${key}`)
    // A road-bead play has one row, so all its values are tapped as one text.
    tap(
      play,
      play.numbers
        .flat()
        .map(({ value }) => value)
        .join(' '),
    )
    const tickets = play.createTickets({ unit: 1, multiple: 5, returnRate: 0 })
    // Two spaces after a code stand for an empty position. In those cases the commas in the number
    // show which ball is meant, as in ,,,,单 for the fifth.
    const lines = tickets.map(({ betTypeCode, position, number }) => `${betTypeCode} ${position} ${number}`)
    expect(lines.join(' | ')).toBe(bets)
    // Each cell has a ticket of its own with one bet, so count times multiple stays at the 5
    // passed in.
    expect(tickets.map(({ count, multiple }) => count * multiple)).toEqual(tickets.map(() => 5))
  })
})
