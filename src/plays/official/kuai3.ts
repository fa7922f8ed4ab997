/*
 * Defines the plays on a throw of three dice. Rows of dice values serve the plays that combine
 * numbers, while sums, classes and listed throws are cells with an award of their own. Shared
 * boards and `throwsPlay` supply the repeated parts, and two larger boards gather cells under the
 * names of several bet types. The whole set goes to `definePlaySet` with the menu, bet type data
 * and texts.
 */
import { countCombinations, countDantuo, countDistinctPicks } from '../model/count'
import { fillListHotMiss, fillRowListsHotMiss } from '../model/hotMiss'
import { definePlaySet } from '../model/playSet'
import { prizeRange, prizeRangeOfCells, prizeRangeUpTo, prizeRangeWithFirstCell } from '../model/prize'
import { randomPickCells, randomPickSplit } from '../model/randomPick'
import { cellsOf, classesAndValues, numberRow, type PlaySpec, type PlaySpecs, sameAward } from '../model/spec'
import { selectDantuo, selectExclusive } from '../model/tapRules'
import { betTypeDataKuai3 } from '../tables/kuai3'
import { configKuai3 } from '../tables/menus/kuai3'
import { betTypeTextKuai3 } from '../tables/texts/kuai3'

const dice = numberRow(1, 6)

function diceRow(title: string) {
  return { rows: [dice], titles: [title], quick: 'common' } as const
}

/**
 * Both rows offer all six values; `selectDantuo` governs taps across them. Plays that spread this
 * board add only a name and a prize range.
 */
const dantuoBoard = {
  rows: [dice, dice],
  titles: ['Dan', 'Tou'],
  quick: ['', 'common'],
  select: selectDantuo,
  count: countDantuo,
  pick: randomPickSplit,
  hotMiss: fillListHotMiss('SanJun'),
} as const

/** Sums with the same distance from the middle share an award. */
const sums = numberRow(3, 18).map((value) => {
  // The sum of a throw and that of its opposite faces make 21, so 3 pairs with 18 and 10 with 11.
  // Both values of a pair must give the same key, such as `KUAI3Sum3_18`, hence the sorting. It
  // compares numbers, because sorting as text would put 18 before 3.
  const pair = [+value, 21 - +value].sort((a, b) => a - b)
  return [value, `KUAI3Sum${pair.join('_')}`] as const
})

/**
 * All four classes share one award. The list serves both the play on classes and the mixed board
 * of classes and sums.
 */
const sumClasses = [
  ['大', 'KUAI3SumOddEven', '总和大'],
  ['小', 'KUAI3SumOddEven', '总和小'],
  ['单', 'KUAI3SumOddEven', '总和单'],
  ['双', 'KUAI3SumOddEven', '总和双'],
] as const

/** Plays with a cell for a kind of throws and one for each throw, which is also the end of its award key. */
function throwsPlay(name: string, award: string, throws: string, each = award): PlaySpec {
  // `each` is for awards that need a separator: 445 becomes `AllBigC3_445`, while 123 becomes
  // `Straight123` by default. The throws must be separated by exactly one space, or an empty cell
  // would appear.
  const cells = throws.split(' ').map((value) => [value, each + value] as const)
  // The cell for the whole kind stands before the single throws, in line with
  // `prizeRangeWithFirstCell`.
  return {
    name,
    rows: [[[name, award], ...cells]],
    join: ',',
    prize: prizeRangeWithFirstCell,
    pick: randomPickCells(),
  }
}

/**
 * The limits of the prize ranges follow from three dice. A throw of 1 2 3 contains the pairs 12,
 * 13 and 23, so 二不同号 can win three times; with 1 as 胆 only 12 and 13 remain, hence two. 全顺, 半顺 and
 * 杂三 together list the 20 throws of three different values, each once. In `ShaiBao` the sums run
 * from 4 to 17, because 3 and 18 come only from triples, and the two-digit cells are the 15 pairs
 * of different values.
 */
const plays: PlaySpecs = {
  KUAI3Sum: {
    name: '和值',
    rows: [sums],
    titles: ['Sum'],
    quick: 'sum',
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
    hotMiss: fillListHotMiss('SumWithTriple', 'Sum'),
  },
  KUAI3SumOddEven: {
    name: '和值大小单双',
    rows: [sumClasses],
    titles: ['SumOddEven'],
    pick: randomPickCells(),
    hotMiss: fillListHotMiss('SumOddEven'),
  },
  KUAI3ThreeTongXuan: {
    name: '三同号通选',
    rows: [sameAward('KUAI3ThreeTongXuan', '三同号通选')],
    titles: ['ThreeTongXuan'],
    prize: prizeRange,
  },
  KUAI3ThreeDanXuan: {
    name: '三同号单选',
    ...diceRow('Three'),
    join: ',',
    prize: prizeRange,
    pick: randomPickCells(),
    hotMiss: fillListHotMiss('Triple'),
  },
  KUAI3ThreeDifference: {
    name: '三不同号',
    ...diceRow('Diff'),
    count: countCombinations,
    prize: prizeRange,
    pick: randomPickCells(3),
    hotMiss: fillListHotMiss('SanJun'),
  },
  KUAI3ThreeDifferenceDantuo: { name: '三不同号胆拖', ...dantuoBoard, prize: prizeRange },
  KUAI3StraightTongXuan: {
    name: '三连号通选',
    rows: [sameAward('KUAI3StraightTongXuan', '三连号通选')],
    titles: ['StraightThreeTongXuan'],
    prize: prizeRange,
    hotMiss: fillListHotMiss('Straight'),
  },
  KUAI3TwoSelectDouble: {
    name: '二同号复选',
    ...diceRow('Two'),
    join: ',',
    prize: prizeRange,
    pick: randomPickCells(),
    hotMiss: fillListHotMiss('DoubleWithTriple'),
  },
  KUAI3TwoDanXuan: {
    name: '二同号单选',
    rows: [dice, dice],
    titles: ['Same', 'Diff'],
    quick: 'common',
    select: selectExclusive,
    count: countDistinctPicks,
    prize: prizeRange,
    pick: randomPickSplit,
    hotMiss: fillRowListsHotMiss('Double', 'DoubleOther'),
  },
  KUAI3TwoDifference: {
    name: '二不同号',
    ...diceRow('Diff'),
    count: countCombinations,
    prize: prizeRangeUpTo(3),
    pick: randomPickCells(2),
    hotMiss: fillListHotMiss('SanJun'),
  },
  KUAI3TwoDifferenceDantuo: { name: '二不同号胆拖', ...dantuoBoard, prize: prizeRangeUpTo(2) },
  KuaDu: {
    name: '跨度',
    rows: [classesAndValues('KuaDu*', 0, 5)],
    titles: ['KuaDu'],
    join: ',',
    pick: randomPickCells(),
  },
  PaiDian: {
    name: '牌点',
    rows: [classesAndValues('PaiDian*', 1, 10)],
    titles: ['PaiDian'],
    join: ',',
    pick: randomPickCells(),
  },
  KUAI3Match: {
    name: '猜必出号码',
    ...diceRow('Match'),
    join: ',',
    prize: prizeRangeUpTo(3),
    pick: randomPickCells(),
  },
  KUAI3NotMatch: {
    name: '猜不出号码',
    ...diceRow('NotMatch'),
    join: ',',
    prize: prizeRangeUpTo(3),
    pick: randomPickCells(),
  },
  Straight: throwsPlay('全顺', 'Straight', '123 234 345 456'),
  HalfStraight: throwsPlay('半顺', 'HalfStraight', '124 125 126 134 145 156 235 236 245 256 346 356'),
  Various: throwsPlay('杂三', 'Various', '135 136 146 246'),
  AllBigC3: throwsPlay('全大组三', 'AllBigC3', '445 446 554 556 664 665', 'AllBigC3_'),
  AllSmallC3: throwsPlay('全小组三', 'AllSmallC3', '112 113 221 223 331 332', 'AllSmallC3_'),
  AllOddC3: throwsPlay('全单组三', 'AllOddC3', '113 115 331 335 551 553', 'AllOddC3_'),
  AllEvenC3: throwsPlay('全双组三', 'AllEvenC3', '224 226 442 446 662 664', 'AllEvenC3_'),
  KUAI3SumMix: {
    name: '和值（快押玩法）',
    rows: [cellsOf('KUAI3SumOddEven', sumClasses), cellsOf('KUAI3Sum', sums)],
    ticketPerCell: true,
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  ShaiBao: {
    name: '骰宝',
    rows: [
      [
        ...cellsOf('SanJunBigSmallOddEven', '大 小'),
        ...cellsOf('KUAI3SumOddEven', '单 双'),
        ...cellsOf('DuanPai', '1 2 3 4 5 6'),
        ...cellsOf('KUAI3ThreeDanXuan', '1 2 3 4 5 6'),
        ...cellsOf('KUAI3ThreeTongXuan', '三同号通选'),
        ...cellsOf(
          'DianShu',
          numberRow(4, 17).map((value) => [value, `DianShu${value}`]),
        ),
        ...cellsOf('KUAI3TwoDifference', '12 13 14 15 16 23 24 25 26 34 35 36 45 46 56'),
        ...cellsOf('KUAI3Match', '1 2 3 4 5 6'),
      ],
    ],
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  },
}

export const Kuai3 = definePlaySet({
  name: 'Kuai3',
  config: configKuai3,
  betTypeDatas: betTypeDataKuai3,
  texts: betTypeTextKuai3,
  plays,
})
