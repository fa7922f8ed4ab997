/*
 * Describes the plays on eight positions and the numbers 01 to 20. Direct plays use one row per
 * position and count ordered picks without repeats, while any-order plays use a single row and
 * count combinations. The 龙虎 plays and their shared board are both generated from the same list of
 * position pairs, which keeps their keys in step.
 */
import { GetLowerChineseString } from '@/core/values/chineseNumeral'
import { countCombinations, countDistinctPicks } from '../model/count'
import { definePlaySet } from '../model/playSet'
import { positionPairs } from '../model/positions'
import { prizeRange, prizeRangeMultiWin, prizeRangeOfCells, prizeRangePerRow } from '../model/prize'
import { randomPickCells, randomPickDistinctColumns } from '../model/randomPick'
import { cellsOf, numberRow, type PlaySpec, type PlaySpecs, repeatRow, sameAward } from '../model/spec'
import { betTypeDataKuaiLe10 } from '../tables/kuaiLe10'
import { configKuaiLe10 } from '../tables/menus/kuaiLe10'
import { betTypeTextKuaiLe10 } from '../tables/texts/kuaiLe10'

const numbers = numberRow(1, 20, 2)
const positions = numberRow(1, 8).map((position) => `Pos${position}`)

/**
 * One row of all twenty numbers per title. An empty row still keeps its place in the number
 * string, as in "01 05,,20,,,,,".
 */
function rowsOf(titles: readonly string[]) {
  return { rows: repeatRow(titles.length, numbers), titles, quick: 'common', join: ' ' } as const
}

/** A board with one row, on which any `nStar` numbers are a bet. */
const numberBoard = { rows: [numbers], quick: 'common', join: ' ', count: countCombinations } as const

/**
 * The distinct count and the distinct random pick belong together: a plain pick could put one
 * number in two columns and so make no bet.
 */
function directPlay(name: string, titles: readonly string[]): PlaySpec {
  return {
    name,
    ...rowsOf(titles),
    count: countDistinctPicks,
    prize: prizeRange,
    pick: randomPickDistinctColumns(),
  }
}

/**
 * The number of stars is used here just for the random pick. The count of combinations goes by the
 * play's own nStar, so for CustomizedPositionD5 six numbers make 6 bets.
 */
function anyOrderPlay(name: string, stars: number): PlaySpec {
  return { name, ...numberBoard, prize: prizeRange, pick: randomPickCells(stars) }
}

const pairs = positionPairs(8)

/**
 * A pair is a string of two digits such as "37". It ends the key as it stands, while the name
 * spreads it into single characters and turns each into a Chinese numeral. This works because no
 * position here has more than one digit.
 */
const dragonTiger = pairs.map((pair): [key: string, play: PlaySpec] => [
  `LongHuPos${pair}`,
  {
    name: `龙虎${[...pair].map((position) => GetLowerChineseString(position)).join('')}`,
    rows: [sameAward('LongHu', '龙 虎')],
    titles: ['LongHu'],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
])

/**
 * In 选二连组, n chosen numbers can fill at most n - 1 neighbouring pairs, so 3 numbers win at most 2
 * bets and ten numbers stop at 7. The slices take positions 1 to 3 and 6 to 8. In
 * SumBigSmallHeFor8Star, 和 has an award of its own, so its prize can differ from that of 大 and 小.
 * The ChuweiLongHu rows point to the LongHuPos keys generated above.
 */
const plays: PlaySpecs = {
  NumberPositionMatchForR1Star: { name: '定位胆', ...rowsOf(positions), prize: prizeRangePerRow },
  NumberMatchOrderFor2Star: {
    name: '选二连直',
    ...rowsOf(['Front', 'Rear']),
    count: countDistinctPicks,
    prize: prizeRange,
  },
  NumberMatchNonOrderFor2Star: {
    name: '选二连组',
    ...numberBoard,
    // a draw of eight has seven neighbouring pairs
    prize: prizeRangeMultiWin(({ selectedNumbers: [row = []] }) => Math.min(row.length - 1, 7)),
  },
  NumberPositionMatchForF3Star: directPlay('选三前直', positions.slice(0, 3)),
  NumberPositionMatchForL3Star: directPlay('选三后直', positions.slice(-3)),
  NumberMatchForF3Star: anyOrderPlay('选三前组', 3),
  NumberMatchForL3Star: anyOrderPlay('选三后组', 3),
  CustomizedPositionD2: anyOrderPlay('任选二', 2),
  CustomizedPositionD3: anyOrderPlay('任选三', 3),
  CustomizedPositionD4: anyOrderPlay('任选四', 4),
  CustomizedPositionD5: anyOrderPlay('任选五', 5),
  OddEvenFor8Star: {
    name: '大小单双',
    rows: repeatRow(8, sameAward('OddEvenFor8Star', '大 小 单 双')),
    titles: positions,
    pick: randomPickCells(),
  },
  SumBigSmallHeFor8Star: {
    name: '和值大小和',
    rows: [[...sameAward('SumBigSmall', '大 小'), ['和', 'SumHe']]],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  ...Object.fromEntries(dragonTiger),
  ChuweiLongHu: {
    name: '龙虎',
    rows: pairs.map((pair) => cellsOf(`LongHuPos${pair}`, sameAward('LongHu', '龙 虎'))),
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  },
}

export const KuaiLe10 = definePlaySet({
  name: 'KuaiLe10',
  config: configKuaiLe10,
  betTypeDatas: betTypeDataKuaiLe10,
  texts: betTypeTextKuaiLe10,
  plays,
})
