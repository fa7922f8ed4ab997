/*
 * Defines the plays on a draw of five different numbers out of 01 to 11. Small factories build
 * groups of plays from shared boards and attach the functions that count bets, work out prize
 * ranges, pick at random and fill hot and miss figures. All groups are merged into one object,
 * which goes to `definePlaySet` with the menu, bet type data and texts. Since no number is drawn
 * twice, direct picks must differ between positions, and several prize ranges depend on how many
 * selected numbers one draw can contain.
 */
import { GetLowerChineseString } from '@/core/values/chineseNumeral'
import { combinations, countCombinations, countDantuo, countDistinctPicks } from '../model/count'
import { parseSpacedEntries } from '../model/entries'
import { fillMergedPositionHotMiss, fillPositionHotMiss } from '../model/hotMiss'
import type { Play } from '../model/play'
import { definePlaySet } from '../model/playSet'
import { type PositionGroup, sscPositions } from '../model/positions'
import {
  prizeRange,
  prizeRangeDistinctPositions,
  prizeRangeMultiWin,
  prizeRangeOfCells,
  prizeRangeScaled,
  prizeRangeUpTo,
} from '../model/prize'
import { randomPickCells, randomPickDistinctColumns, randomPickSplit } from '../model/randomPick'
import {
  awardRow,
  bigSmallOddEven,
  classesAndValues,
  numberRow,
  type PlaySpec,
  type PlaySpecs,
  repeatRow,
} from '../model/spec'
import { selectDantuo } from '../model/tapRules'
import type { Selection } from '../model/types'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { configElevenXFive } from '../tables/menus/elevenXFive'
import { betTypeTextElevenXFive } from '../tables/texts/elevenXFive'

const numbers = numberRow(1, 11, 2)

/** How many of the eleven numbers are drawn. */
const drawn = 5

/**
 * The space keeps numbers of two characters apart within a row, as in "01 02", while the comma
 * separates rows.
 */
const numberBoard = { rows: [numbers], titles: ['SelectNum'], quick: 'common', join: ' ' } as const

function positionBoard(stars: number) {
  return {
    rows: repeatRow(stars, numbers),
    titles: numberRow(1, stars).map((position) => `Pos${position}`),
    quick: 'common',
    join: ' ',
  } as const
}

/**
 * The row order matters: `dantuoSizes` takes the last row as 拖 and the one before it as 胆. `quick`
 * has one entry per row, in the same order.
 */
const dantuoBoard = {
  rows: [numbers, numbers],
  titles: ['Dan', 'Tou'],
  quick: ['', 'common'],
  join: ' ',
  select: selectDantuo,
  count: countDantuo,
  pick: randomPickSplit,
} as const

/** Plays on the first three or two numbers of a draw. */
function frontPlays(stars: 2 | 3): PlaySpecs {
  const key = `F${stars}Star`
  const name = stars === 3 ? '前三' : '前二'
  // Only the group plays of three numbers have C6 in their keys, as in
  // `NumberMatchForF3StarC6Double`. The 胆拖 play uses the plain key for both sizes, as in
  // `NumberMatchDantuoForF3Star`.
  const group = stars === 3 ? `${key}C6` : key
  return {
    [`NumberPositionMatchFor${key}Double`]: {
      name: `${name}直选复式`,
      ...positionBoard(stars),
      count: countDistinctPicks,
      prize: prizeRange,
      pick: randomPickDistinctColumns(),
      hotMiss: fillPositionHotMiss(),
    },
    [`NumberPositionMatchFor${key}Single`]: {
      name: `${name}直选单式`,
      entry: parseSpacedEntries(11),
      prize: prizeRange,
    },
    [`NumberMatchFor${group}Double`]: {
      name: `${name}组选复式`,
      ...numberBoard,
      count: countCombinations,
      prize: prizeRange,
      pick: randomPickCells(stars),
      hotMiss: fillMergedPositionHotMiss(stars),
    },
    [`NumberMatchFor${group}Single`]: {
      name: `${name}组选单式`,
      entry: parseSpacedEntries(11, true),
      prize: prizeRange,
    },
    [`NumberMatchDantuoFor${key}`]: {
      name: `${name}组选胆拖`,
      ...dantuoBoard,
      prize: prizeRange,
      hotMiss: fillMergedPositionHotMiss(stars),
    },
  }
}

/**
 * Each position can win by itself, but one number can't be drawn at two of them. With 01 picked at
 * the first two positions and 02 at the third, at most two bets win together, not three.
 */
const positionPlay: PlaySpec = {
  name: '定位胆',
  ...positionBoard(5),
  prize: prizeRangeDistinctPositions,
  pick: randomPickCells(),
}

/**
 * In `NumberPositionMatchForR1Star` the later spread wins, so `positionBoard(3)` replaces the five
 * rows and titles while name, prize and pick remain. 前三不定位 can win up to three times, once for
 * each of the first three numbers. Medians at the same distance from 06 share an award, such as 03
 * and 09.
 */
const otherPlays: PlaySpecs = {
  NumberPositionMatchFor5Star: { ...positionPlay, hotMiss: fillPositionHotMiss() },
  NumberPositionMatchForR1Star: { ...positionPlay, ...positionBoard(3) },
  ArbitraryPositionForF3StarD1: {
    name: '前三不定位',
    ...numberBoard,
    prize: prizeRangeUpTo(3),
    pick: randomPickCells(),
    hotMiss: fillMergedPositionHotMiss(3),
  },
  OddEven: {
    name: '定单双',
    rows: [
      awardRow('*Odd', {
        '5单0双': 'Quintuple',
        '4单1双': 'Quadruple',
        '3单2双': 'Triple',
        '2单3双': 'Twice',
        '1单4双': 'Once',
        '0单5双': 'Zero',
      }),
    ],
    titles: ['SumOddEven'],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  SelectMedian: {
    name: '猜中位',
    rows: [
      awardRow('SelectMedian*', {
        '03': '39',
        '04': '48',
        '05': '57',
        '06': '6',
        '07': '57',
        '08': '48',
        '09': '39',
      }),
    ],
    titles: ['Med'],
    quick: 'common',
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
}

/** Counts 胆 and 拖. On boards without 胆 all picked numbers count as 拖. */
function dantuoSizes(selected: Selection) {
  // Reversed so that 拖 comes first whether the board has one row or two; a missing 胆 row then
  // becomes an empty list. The copy is needed because `reverse` would otherwise reorder the
  // selection of the play itself.
  const [tuo = [], dan = []] = [...selected].reverse()
  return [dan.length, tuo.length] as const
}

/** How many bets win if all 胆 are drawn, and otherwise only 拖. */
function winsOfBestDraw({ selectedNumbers, nStar, count }: Play) {
  const [dan, tuo] = dantuoSizes(selectedNumbers)
  // More than five 胆 leave no place for 拖, hence the lower limit of 0.
  const drawnTuo = Math.max(0, drawn - dan)
  // Above five numbers, a winning bet holds all 胆 and all drawn 拖, and its free places are filled
  // from the 拖 not drawn. For six numbers with two 胆 and seven 拖, three 拖 are drawn, which leaves
  // C(7 - 3, 6 - 2 - 3) = 4 wins. Up to five, a bet is filled from the drawn 拖 alone, and `count`
  // is the limit because no more bets can win than were made.
  return nStar > drawn
    ? combinations(tuo - drawnTuo, nStar - dan - drawnTuo)
    : Math.min(combinations(drawnTuo, nStar - dan), count)
}

/** How many bets win if no 胆 is drawn. Assumes a single win if there are few 拖. */
function winsOfWorstDraw({ selectedNumbers, nStar }: Play) {
  const [dan, tuo] = dantuoSizes(selectedNumbers)
  // Here all five drawn numbers are 拖. For eight numbers with one 胆 and eight 拖, each winning bet
  // adds two of the three 拖 not drawn, so C(3, 2) = 3 bets win. With seven 拖 or fewer the
  // condition is false, and `||` turns that, or a result of 0, into 1.
  return (tuo > drawn + 2 && combinations(tuo - drawn, nStar - dan - drawn)) || 1
}

/** Plays on numbers at any position. Up to five must all be drawn, and more must contain the whole draw. */
function anyPickPlays(stars: number): PlaySpecs {
  const name = `${GetLowerChineseString(stars)}中${GetLowerChineseString(Math.min(stars, drawn))}`
  const hotMiss = fillMergedPositionHotMiss(drawn)
  // The 胆拖 play exists from two numbers on, because a bet on one number can't be split into 胆 and
  // 拖; spreading `false` adds nothing. Its range lists the worst draw before the best.
  return {
    [`CustomizedPositionD${stars}Double`]: {
      name: `任选${name}复式`,
      ...numberBoard,
      nStar: stars,
      count: countCombinations,
      prize: prizeRangeMultiWin(winsOfBestDraw),
      fewestHits: Math.min(stars, drawn),
      pick: randomPickCells(stars),
      hotMiss,
    },
    [`CustomizedPositionD${stars}Single`]: {
      name: `任选${name}单式`,
      nStar: stars,
      entry: parseSpacedEntries(11, true),
    },
    ...(stars > 1 && {
      [`CustomizedPositionDantuoD${stars}`]: {
        name: `任选胆拖${name}`,
        ...dantuoBoard,
        prize: prizeRangeScaled((play) => [winsOfWorstDraw(play), winsOfBestDraw(play)]),
        hotMiss,
      },
    }),
  }
}

/** Plays on a figure calculated from a group. There is no prize range, because 大 can win together with a value. */
function figurePlay(figure: string, name: string, first: number, last: number) {
  // Returns a function of the group, so that one figure can be mapped over several groups. The key
  // joins figure and group, which keeps the plays of different groups apart.
  return (group: PositionGroup): PlaySpecs => ({
    [`${figure}For${group.key}`]: {
      name: group.name + name,
      rows: [classesAndValues(`${figure}*For${group.key}`, first, last)],
      join: ',',
      pick: randomPickCells(),
    },
  })
}

function dragonTigerPlay({ key, name }: PositionGroup): PlaySpecs {
  return {
    [`LongHuFor${key}`]: {
      name: `${name}龙虎斗`,
      rows: [awardRow(`*For${key}`, { 龙: 'Long', 虎: 'Hu' })],
      join: ',',
      prize: prizeRangeOfCells,
      pick: randomPickCells(),
    },
  }
}

const guessBoard = { rows: [numbers], quick: 'common', join: ',', pick: randomPickCells() } as const

/**
 * The limits of the guesses follow from the draw: at most 5 selected numbers can be drawn, and at
 * most 11 - 5 = 6 can be left out.
 */
const wholeDrawPlays: PlaySpecs = {
  GuessMatchNumber: { name: '猜必出号码', ...guessBoard, prize: prizeRangeUpTo(drawn) },
  GuessNotMatchNumber: { name: '猜不出号码', ...guessBoard, prize: prizeRangeUpTo(11 - drawn) },
  NiuNiu: {
    name: '牛牛',
    rows: [
      awardRow('NiuNiu*', { 牛牛: '0', 无牛: 'NoNiu', 牛1: '1', 牛2: '2', 牛3: '3', 牛4: '4' }),
      awardRow('NiuNiu*', { 牛5: '5', 牛6: '6', 牛7: '7', 牛8: '8', 牛9: '9' }),
    ],
    join: ',',
    ticketPerCell: true,
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  NiuNiuTwoSide: {
    name: '牛牛双面',
    rows: [awardRow('NiuNiu*', bigSmallOddEven, '牛')],
    join: ',',
    ticketPerCell: true,
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
}

const { frontFour, backFour, frontThree, middleThree, backThree, frontTwo, backTwo } = sscPositions
/**
 * A copy with another name, so that the shared `sscPositions.five` stays unchanged.
 */
const five = { ...sscPositions.five, name: '全五' }
const threes = [frontThree, middleThree, backThree]
const twos = [frontTwo, backTwo]

/**
 * `Object.assign` lets a later play replace an earlier one with the same key, so keys must differ
 * between the groups. The bounds of the figures follow from numbers that don't repeat: three of
 * them add up to between 1 + 2 + 3 = 6 and 9 + 10 + 11 = 30, and two to between 3 and 21. The span
 * of five is at least 4, as in 01 to 05, and that of three at least 2.
 */
export const ElevenXFive = definePlaySet({
  name: 'ElevenXFive',
  config: configElevenXFive,
  betTypeDatas: betTypeDataElevenXFive,
  texts: betTypeTextElevenXFive,
  plays: Object.assign(
    {},
    frontPlays(3),
    frontPlays(2),
    otherPlays,
    ...[1, 2, 3, 4, 5, 6, 7, 8].map(anyPickPlays),
    ...threes.map(figurePlay('HeZhi', '和值', 6, 30)),
    ...twos.map(figurePlay('HeZhi', '和值', 3, 21)),
    figurePlay('KuaDu', '跨度', 4, 10)(five),
    ...threes.map(figurePlay('KuaDu', '跨度', 2, 10)),
    ...threes.map(figurePlay('PaiDian', '牌点', 1, 10)),
    ...[five, frontFour, backFour, ...threes, ...twos].map(dragonTigerPlay),
    wholeDrawPlays,
  ),
})
