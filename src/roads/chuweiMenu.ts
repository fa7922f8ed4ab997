/*
 * Builds the menu nodes that lead from a bet family to the names of its roads.
 */
import type { BetTypeMenuNode } from '@/plays/model/types'

function sides(name: string, place: string): BetTypeMenuNode {
  const subMenu = [
    { name: '大小', roadName: `Chuwei_BS_${place}` },
    { name: '单双', roadName: `Chuwei_OE_${place}` },
  ]
  return { name, subMenu }
}

const single = (name: string, roadName: string) => [{ name, subMenu: [{ name, roadName }] }]

/**
 * The order matters, as the names are made from the index: from 0 for single places, but from 1
 * for pairs. So 万 is `P0`, while 万千 is `Chuwei_LH_12` and 十个 `Chuwei_LH_45`.
 */
const places = [...'万千百十个']

/** For pages that offer roads without plays: the groups of each family. */
export const chuweiMenu: Record<string, Record<string, readonly BetTypeMenuNode[]>> = {
  ShiShiCai: {
    POSMATCH: [sides('总和', 'SUM'), ...places.map((place, i) => sides(`${place}位`, `P${i}`))],
    BACCARAT: single('百家乐', 'Baccarat'),
    SANGON: single('三公', 'SanGon'),
    LONGHU: [
      {
        name: '龙虎和',
        subMenu: places.flatMap((dragon, i) =>
          places.slice(i + 1).map((tiger, j) => ({
            name: dragon + tiger,
            roadName: `Chuwei_LH_${i + 1}${i + j + 2}`,
          })),
        ),
      },
    ],
  },
  Kuai3: { SHAIBAO: single('骰宝', 'ShaiBao') },
}
