/*
 * Defines plays on numbers from 01 to 80 and on outcomes of the whole draw. The number plays come
 * from one factory and differ in name and fewest hits, while the outcome plays list cells with
 * awards. `definePlaySet` joins them with the menu, bet type data and texts.
 */
import { countCombinations } from '../model/count'
import { definePlaySet } from '../model/playSet'
import { prizeRangeOfCells } from '../model/prize'
import { awardRow, bigSmallWithOddEven, numberRow, type PlaySpec, type PlaySpecs } from '../model/spec'
import { selectWithTotalLimit } from '../model/tapRules'
import { betTypeDataHappy8 } from '../tables/happy8'
import { configHappy8 } from '../tables/menus/happy8'
import { betTypeTextHappy8 } from '../tables/texts/happy8'

/** Plays on `nStar` numbers from 01 to 80. At most eight can be selected. */
function anyPick(name: string, fewestHits?: number): PlaySpec {
  // The rows only split the board in halves. Bets are counted over both together, and so is the
  // limit of eight: with all eight selected, 任选4 makes C(8, 4) = 70 bets.
  return {
    name,
    rows: [numberRow(1, 40, 2), numberRow(41, 80, 2)],
    titles: ['Up', 'Down'],
    join: ',',
    count: countCombinations,
    fewestHits,
    select: selectWithTotalLimit(8),
  }
}

/**
 * `fewestHits` is left out for 任选7, since no number of hits is the lowest that wins there.
 */
const plays: PlaySpecs = {
  // also wins without a hit
  CustomizedNumber7: anyPick('任选7'),
  CustomizedNumber6: anyPick('任选6', 3),
  CustomizedNumber5: anyPick('任选5', 3),
  CustomizedNumber4: anyPick('任选4', 2),
  CustomizedNumber3: anyPick('任选3', 2),
  CustomizedNumber2: anyPick('任选2', 2),
  CustomizedNumber1: anyPick('任选1', 1),
  UpOrDownBoard: {
    name: '上下盘',
    rows: [awardRow('*', { 上: 'UpBoard', 中: 'UpDownDrawBaord', 下: 'DownBoard' })],
    titles: ['UpDown'],
    join: ',',
    prize: prizeRangeOfCells,
  },
  OddOrEvenBoard: {
    name: '奇偶盘',
    rows: [awardRow('*', { 奇: 'OddBoard', 和: 'OddEvenDrawBoard', 偶: 'EvenBoard' })],
    titles: ['OddEven'],
    join: ',',
    prize: prizeRangeOfCells,
  },
  BigSmallOddEven: {
    name: '和值组合大小单双',
    rows: [awardRow('*', bigSmallWithOddEven)],
    titles: ['BigSmallOddEven'],
    join: ',',
  },
}

export const Happy8 = definePlaySet({
  name: 'Happy8',
  config: configHappy8,
  betTypeDatas: betTypeDataHappy8,
  texts: betTypeTextHappy8,
  plays,
})
