/*
 * Describes the plays on ten ranks and the numbers 01 to 10, and registers them as one play set.
 * Small builders turn a range of ranks or a name into a spec with rows, titles, a count, a prize
 * range and a random pick. The specs are collected in one record under their play keys, which
 * definePlaySet receives together with the menu, bet type and text tables. Sums and 龙虎 cells carry
 * award keys, so the spelling of those keys matters as much as the layout.
 */
import { countDistinctPicks } from '../model/count'
import { parseSpacedEntries } from '../model/entries'
import { fillPositionHotMiss } from '../model/hotMiss'
import { definePlaySet } from '../model/playSet'
import { prizeRange, prizeRangeDistinctPositions, prizeRangeOfCells } from '../model/prize'
import { randomPickCells, randomPickDistinctColumns } from '../model/randomPick'
import {
  awardRow,
  bigSmallOddEven,
  cellsOf,
  numberRow,
  type PlaySpec,
  type PlaySpecs,
  repeatRow,
  sameAward,
} from '../model/spec'
import { betTypeDataKuaiKai } from '../tables/kuaiKai'
import { configKuaiKai } from '../tables/menus/kuaiKai'
import { betTypeTextKuaiKai } from '../tables/texts/kuaiKai'

const numbers = numberRow(1, 10, 2)

/** The titles of the ranks from `first` to `last`. */
const ranks = (first: number, last: number) => numberRow(first, last).map((rank) => `Pos${rank}`)

/**
 * Gives every rank its own row of the same ten numbers, both ends included. Numbers within a row
 * are joined by a space and rows by a comma, as in "01 02,03,04 05".
 */
function numberBoard(first: number, last: number) {
  const titles = ranks(first, last)
  return { rows: repeatRow(titles.length, numbers), titles, quick: 'common', join: ' ' } as const
}

/** Plays on the numbers at the ranks from `first` to `last`, in that order. */
function directPlays(key: string, name: string, first: number, last: number): PlaySpecs {
  // Count and random pick both reject a number used at two ranks, so they have to be changed
  // together. Hot and miss figures are filled in for groups that start at rank 1; ranks 6 to 10
  // get none. Groups of five ranks drop their prefix from the typed play's name.
  return {
    [`NumberPositionMatchFor${key}Double`]: {
      name: `${name}直选复式`,
      ...numberBoard(first, last),
      count: countDistinctPicks,
      prize: prizeRange,
      pick: randomPickDistinctColumns(),
      hotMiss: first === 1 ? fillPositionHotMiss() : undefined,
    },
    [`NumberPositionMatchFor${key}Single`]: {
      name: last - first === 4 ? '直选单式' : `${name}直选单式`,
      entry: parseSpacedEntries(10),
      prize: prizeRange,
    },
  }
}

/**
 * Each item lists the sums that share an award and is also the ending of that award's key, so its
 * text can't be reordered freely. Together the items cover 6 (1+2+3) to 27 (8+9+10), each sum
 * once; a gap would put "undefined" into a key.
 */
const sumsByAward = ['6_7_26_27', '8_25', '9_24', '10_23', '11_22', '12_21', '13_20', '14_19', '15_16_17_18']

const sumOfThree = numberRow(6, 27, 2).map((value) => {
  // The padding has to go before the lookup: "06" becomes "6", which is found in "6_7_26_27" and
  // gives the award SumForPos1_2_3Match6_7_26_27.
  const sums = sumsByAward.find((list) => list.split('_').includes(String(Number(value))))
  return [value, `SumForPos1_2_3Match${sums}`] as const
})

/** Plays on 大, 小, 单 and 双 for each of the first `count` ranks. */
function oddEvenPlay(count: 5 | 10): PlaySpec {
  // The count sets the number of rows and also the award key, for example OddEvenFor5Star. No join
  // is given, so two choices at one rank are written together, as in "大单".
  return {
    name: '大小单双',
    rows: repeatRow(count, sameAward(`OddEvenFor${count}Star`, '大 小 单 双')),
    titles: ranks(1, count),
    pick: randomPickCells(),
  }
}

/** Compares a rank with the same rank from the end: 冠 and 十, 亚 and 九 ... */
function dragonTigerPlay(name: string): PlaySpec {
  return {
    name: `龙虎${name}`,
    rows: [sameAward('LongHu', '龙 虎')],
    join: ',',
    prize: prizeRange,
    pick: randomPickCells(),
  }
}

/**
 * R1Star reuses the number board without the distinct count, since each rank is a bet of its own
 * there. The sum of two ranks runs from 1+2 = 3 to 9+10 = 19. The ChuweiLongHu board ties each row
 * to one of the LongHuNum1 to LongHuNum5 keys and makes a ticket per cell, so renaming one of
 * those plays means changing the board too.
 */
const plays: PlaySpecs = {
  NumberPositionMatchForR1Star: {
    name: '定位胆',
    ...numberBoard(1, 10),
    prize: prizeRangeDistinctPositions,
    pick: randomPickCells(),
    hotMiss: fillPositionHotMiss(),
  },
  ...directPlays('5Star', '前五', 1, 5),
  ...directPlays('4Star', '前四', 1, 4),
  ...directPlays('3Star', '前三', 1, 3),
  ...directPlays('2Star', '前二', 1, 2),
  ...directPlays('1Star', '前一', 1, 1),
  SumForPos1_2_3Match: {
    name: '前三和值',
    rows: [sumOfThree],
    titles: ['Sum'],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  LongHuNum1: dragonTigerPlay('冠军'),
  LongHuNum2: dragonTigerPlay('亚军'),
  LongHuNum3: dragonTigerPlay('第三名'),
  LongHuNum4: dragonTigerPlay('第四名'),
  LongHuNum5: dragonTigerPlay('第五名'),
  OddEvenFor10Star: oddEvenPlay(10),

  ...directPlays('L5Star', '后五', 6, 10),
  SumForPos1Pos2Match: {
    name: '冠亚军和值',
    rows: [numberRow(3, 19, 2)],
    titles: ['Sum'],
    join: ',',
    pick: randomPickCells(),
  },
  OddEvenSumForPos1Pos2: {
    name: '冠亚军大小单双',
    rows: [awardRow('OddEvenSumForPos1Pos2*', bigSmallOddEven)],
    titles: ['Sum'],
    join: ',',
    pick: randomPickCells(),
  },
  OddEvenFor5Star: oddEvenPlay(5),
  ChuweiLongHu: {
    name: '龙虎',
    rows: [1, 2, 3, 4, 5].map((rank) => cellsOf(`LongHuNum${rank}`, sameAward('LongHu', '龙 虎'))),
    titles: ranks(1, 5),
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  },
}

export const KuaiKai = definePlaySet({
  name: 'KuaiKai',
  config: configKuaiKai,
  betTypeDatas: betTypeDataKuaiKai,
  texts: betTypeTextKuaiKai,
  plays,
})
