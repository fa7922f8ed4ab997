/*
 * Holds a constant menu of roads, keyed by lottery family and then by group. Two helpers shape the
 * nodes, and each leaf carries a `roadName` that has to match a key of the family's road
 * configuration.
 */
import { positionPairs } from '@/plays/model/positions'
import type { BetTypeMenuNode } from '@/plays/model/types'
import { placesOf } from '@/plays/official/shiShiCai/outcomes'

/**
 * The place ends up inside the road names: `P0` gives `Chuwei_BS_P0` and `Chuwei_OE_P0`.
 */
function sides(name: string, place: string): BetTypeMenuNode {
  const subMenu = [
    { name: '大小', roadName: `Chuwei_BS_${place}` },
    { name: '单双', roadName: `Chuwei_OE_${place}` },
  ]
  return { name, subMenu }
}

/**
 * The name serves as group and as its one leaf, which keeps the depth of the other groups.
 */
const single = (name: string, roadName: string) => [{ name, subMenu: [{ name, roadName }] }]

/** For wide screens, where roads are offered without plays: the groups of each family. */
export const chuweiMenu: Record<string, Record<string, readonly BetTypeMenuNode[]>> = {
  ShiShiCai: {
    POSMATCH: [sides('总和', 'SUM'), ...[...'万千百十个'].map((place, i) => sides(`${place}位`, `P${i}`))],
    BACCARAT: single('百家乐', 'Baccarat'),
    SANGON: single('三公', 'SanGon'),
    LONGHU: [
      {
        name: '龙虎和',
        subMenu: positionPairs(5).map((pair) => ({ name: placesOf(pair), roadName: `Chuwei_LH_${pair}` })),
      },
    ],
  },
  Kuai3: { SHAIBAO: single('骰宝', 'ShaiBao') },
}
