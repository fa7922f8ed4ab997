/*
 * Defines which roads a lottery family has and how a road turns a draw into an outcome. Builders
 * make sets of rules under short names, roads adds a name prefix and a layout to them, and
 * families merges the results into one record per family. A name must therefore be unique within
 * its family after the prefix, or the later spread replaces the earlier road. getRoadTrendConfig
 * leads from a game category to such a record.
 */
import { LottoCategory } from '@/core/constants'
import { pairsOf, series } from '@/core/values/lists'
import { categoryHistoryInfos } from '@/lottery/draws/families'
import type { RoadLayout } from './dots'
import {
  appear,
  baccarat,
  bigSmall,
  lastDigit,
  longhu,
  numberAt,
  oddEven,
  type Rule,
  sanGon,
  sum,
  sumOfBalls,
  tripleIsTie,
} from './outcomes'

/** A road: what it reads off a draw, and how it is laid out. */
interface RoadSetting extends RoadLayout {
  rule: Rule
}

type Rules = Record<string, Rule>
type Pair = readonly [number, number]

const PanelRoadLayout: RoadLayout = { row: 8, wraps: true }
/**
 * With ties in streaks, the results A, HE, A stay in one column; the panel layout doesn't ask for
 * this.
 */
export const LuzhuRoadLayout: RoadLayout = { row: 6, tiesInStreaks: true }

function roads(layout: RoadLayout, prefix: string, rules: Rules): Record<string, RoadSetting> {
  // The layout is copied into each setting next to its rule, so a setting can be handed on as a
  // layout by itself.
  return Object.fromEntries(Object.entries(rules).map(([name, rule]) => [prefix + name, { ...layout, rule }]))
}

/** A road for each of several places or numbers, such as BS_P0 to BS_P4. */
function each(name: string, count: number, rule: (index: number) => Rule): Rules {
  return Object.fromEntries(series(count).map((i) => [name + i, rule(i)]))
}

/** Whether single balls are big or odd; a number may count as a tie. */
function balls(count: number, bigFrom: number, tie?: number): Rules {
  // bigFrom is the lowest big number. With 6 and a tie at 11, ball 05 is small, 06 is big and 11
  // is HE, although it is above the limit.
  return {
    ...each('BS_P', count, (i) => bigSmall(sumOfBalls(i), bigFrom, tie)),
    ...each('OE_P', count, (i) => oddEven(sumOfBalls(i), tie)),
  }
}

function sums(bigFrom: number, tie?: number): Rules {
  // The tie goes to big and small only. Happy8 has 810 as a tie on both roads and so builds its
  // rules without this helper.
  return { BS_SUM: bigSmall(sum, bigFrom, tie), OE_SUM: oddEven(sum) }
}

/**
 * Three balls give the pairs 0 1, 0 2 and 1 2.
 */
const everyPair = (balls: number) => pairsOf(series(balls))

/** The names count the balls from `first`. */
function longhus(pairs: Pair[], first = 0): Rules {
  // Only the name moves with first; the rule still gets indexes from 0. With first at 1 the pair 0
  // and 4 is called LH_15.
  return Object.fromEntries(pairs.map(([i, j]) => [`LH_${i + first}${j + first}`, longhu(i, j)]))
}

const shiShiCai = { ...balls(5, 5), ...sums(23) }
/**
 * These count from 1 while the panel counts from 0, so Luzhu_LH_12 compares the same balls as the
 * panel's LH_01.
 */
const shiShiCaiBeads = { ...shiShiCai, ...longhus(everyPair(5), 1) }
const cards = { Baccarat: baccarat, SanGon: sanGon }

/**
 * The sums are left out here because only the panel adds them; this set also serves the Luzhu_
 * roads.
 */
const elevenXFive = { ...balls(5, 6, 11), ...longhus([[0, 4]]) }

/**
 * The sum roads of this family read the first two balls only: 05 and 06 make 11, which is small,
 * and 05 and 07 make 12, which is big.
 */
const kuaiKaiTopTwo = sumOfBalls(0, 1)
/**
 * Pairs the places from the outside in: 0 with 9, 1 with 8, down to 4 with 5.
 */
const kuaiKai = { ...balls(10, 6), ...longhus([0, 1, 2, 3, 4].map((i) => [i, 9 - i])) }

const kuaiLe10 = { ...balls(8, 11), ...longhus(everyPair(8)) }

const fuCai3D = { ...balls(3, 5), ...sums(14) }

/**
 * Sums over part of the draw; the last two are the balls at indexes 3 and 4, so these need a draw
 * of five.
 */
const [p5First2, p5First3, p5Last2] = [sumOfBalls(0, 1), sumOfBalls(0, 1, 2), sumOfBalls(3, 4)]

/** The roads of each lottery family by name; those of the road-bead plays begin with Luzhu_. */
const families: Record<string, Record<string, RoadSetting>> = {
  ShiShiCai: {
    ...roads(PanelRoadLayout, '', {
      ...shiShiCai,
      ...longhus(everyPair(5)),
      ...each('NUM_N', 10, appear),
    }),
    ...roads(LuzhuRoadLayout, 'Luzhu_', { ...shiShiCaiBeads, ...cards }),
    ...roads(LuzhuRoadLayout, 'Chuwei_', shiShiCaiBeads),
    ...roads(LuzhuRoadLayout, '', cards),
  },
  ElevenXFive: {
    ...roads(PanelRoadLayout, '', {
      ...elevenXFive,
      ...sums(31, 30),
      BS_SUMT: bigSmall(lastDigit(sum), 5),
      ...each('NUM_P', 5, numberAt),
      ...each('NUM_N', 11, (i) => appear(i + 1)),
    }),
    ...roads(LuzhuRoadLayout, 'Luzhu_', elevenXFive),
  },
  KuaiKai: {
    ...roads(PanelRoadLayout, '', {
      ...kuaiKai,
      BS_SUM: bigSmall(kuaiKaiTopTwo, 12),
      OE_SUM: oddEven(kuaiKaiTopTwo),
      ...each('NUM_P', 10, numberAt),
    }),
    ...roads(LuzhuRoadLayout, 'Luzhu_', kuaiKai),
  },
  Kuai3: {
    ...roads(PanelRoadLayout, '', sums(11)),
    ...roads(LuzhuRoadLayout, 'Luzhu_', sums(11)),
    ...roads({ row: 6 }, '', { ShaiBao: tripleIsTie(bigSmall(sum, 11)) }),
  },
  Lucky28: {
    ...roads(PanelRoadLayout, '', sums(14)),
    ...roads(LuzhuRoadLayout, 'Luzhu_', sums(14)),
  },
  Happy8: roads(PanelRoadLayout, '', { BS_SUM: bigSmall(sum, 811, 810), OE_SUM: oddEven(sum, 810) }),
  KuaiLe10: {
    ...roads(PanelRoadLayout, '', {
      ...kuaiLe10,
      ...sums(85, 84),
      ...each('NUM_N', 20, (i) => appear(i + 1)),
    }),
    ...roads(LuzhuRoadLayout, 'Luzhu_', kuaiLe10),
  },
  FC3D: {
    ...roads(PanelRoadLayout, '', {
      ...fuCai3D,
      ...longhus(everyPair(3)),
      OE_01: oddEven(sumOfBalls(0, 1)),
      OE_12: oddEven(sumOfBalls(1, 2)),
    }),
    ...roads(LuzhuRoadLayout, 'Luzhu_', { ...fuCai3D, ...longhus([[0, 2]]) }),
  },
  P3P5: roads(LuzhuRoadLayout, 'Luzhu_', {
    ...balls(3, 5),
    BS_SUM_F2: bigSmall(p5First2, 10),
    BS_SUM_F3: bigSmall(p5First3, 14),
    BS_SUM_L2: bigSmall(p5Last2, 10),
    OE_SUM_F2: oddEven(p5First2),
    OE_SUM_F3: oddEven(p5First3),
    OE_SUM_L2: oddEven(p5Last2),
  }),
}

/** The roads that the games of a category have, by name; nothing when they have none. */
export function getRoadTrendConfig(category: number) {
  // QiXingCai takes the roads of ShiShiCai directly, before the family list is searched.
  const name =
    category === LottoCategory.QiXingCai
      ? 'ShiShiCai'
      : categoryHistoryInfos.find(({ id }) => id === category)?.info.name
  // A family name without an entry gives undefined as well, so callers have to expect that for a
  // known category too.
  return name === undefined ? undefined : families[name]
}
