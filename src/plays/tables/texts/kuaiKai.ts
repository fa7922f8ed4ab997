/*
 * Builds the bet texts for draws of ten distinct ranked numbers, keyed by bet type. Small
 * factories cover the plays that differ only in place or count, and the exported table spreads or
 * assigns their results beside texts written out by hand. Every example draw is placed by
 * position, so the places without meaning for a bet show as an asterisk.
 */
import type { BetTypeTextTable } from '../../model/types'
import { choices, drawnAt, playText, winning } from './playText'
import * as ranks from './ranks'

/**
 * Makes two entries from one scope: `2Star` yields the keys `NumberPositionMatchFor2StarDouble`
 * and `NumberPositionMatchFor2StarSingle`. The number of positions also sets how many numbers the
 * example picks, and only the typed variant carries samples.
 */
function directTexts(key: string, name: string, ...positions: number[]): BetTypeTextTable {
  const scope = { name, positions, length: 10 }
  return {
    [`NumberPositionMatchFor${key}Double`]: ranks.direct(scope),
    [`NumberPositionMatchFor${key}Single`]: ranks.typedDirect(scope),
  }
}

/**
 * Pairs numbers with positions by index: positions 3 and 8 with 08 and 03 give `* * 08 * * * * 03
 * * *`.
 */
const draw = (positions: readonly number[], ...numbers: string[]) => drawnAt(positions, numbers, 10).join(' ')

/** Compares a place from the top, 龙, with the same place from the bottom, 虎. */
function dragonTiger(place: number) {
  // Mirrors the place in a draw of ten: 1 meets 10 and 5 meets 6. Places above 5 would repeat a
  // pair the other way round.
  const other = 11 - place
  return playText(
    `比较第${place}名与第${other}名的号码，选择龙或虎，每个选项为1注。`,
    choices('', ['龙', draw([place, other], '08', '03')], ['虎', draw([place, other], '03', '08')]),
    `第${place}名大于第${other}名为龙，第${place}名小于第${other}名为虎。`,
  )
}

/**
 * The count changes only the rule; the example stays on the first place, where 07 lies within 06
 * to 10.
 */
const twoSides = (count: number) =>
  playText(
    `选择前${count}名中任意名次的大、小、单或双，每个选项为1注。`,
    winning('第1名大', draw([1], '07')),
    '该名次的开奖号码符合所选形态，即中奖。大为06至10，小为01至05，单为奇数，双为偶数。',
  )

/**
 * The ranges follow from numbers that never repeat: two places sum to 1+2=3 up to 9+10=19, three
 * to 1+2+3=6 up to 8+9+10=27.
 */
export const betTypeTextKuaiKai: BetTypeTextTable = {
  NumberPositionMatchForR1Star: playText(
    '从10个名次中任意选择号码，每个号码为1注。',
    winning('第1名01', draw([1], '01')),
    '该名次的开奖号码与所选号码相同，即中奖。',
  ),
  ...directTexts('5Star', '前五名', 1, 2, 3, 4, 5),
  ...directTexts('L5Star', '后五名', 6, 7, 8, 9, 10),
  ...directTexts('4Star', '前四名', 1, 2, 3, 4),
  ...directTexts('3Star', '前三名', 1, 2, 3),
  ...directTexts('2Star', '前两名', 1, 2),
  ...directTexts('1Star', '第一名', 1),
  SumForPos1_2_3Match: playText(
    '猜前三名号码之和（6至27），每个和值为1注。',
    winning('06', draw([1, 2, 3], '03', '01', '02')),
    '前三名的开奖号码之和等于所选和值，即中奖。',
  ),
  SumForPos1Pos2Match: playText(
    '猜冠军与亚军号码之和（3至19），每个和值为1注。',
    winning('03', draw([1, 2], '02', '01')),
    '冠军与亚军的开奖号码之和等于所选和值，即中奖。',
  ),
  OddEvenSumForPos1Pos2: playText(
    '猜冠军与亚军号码之和的大、小、单或双，每个选项为1注。',
    winning('大', draw([1, 2], '08', '05')),
    '和值12至19为大，3至11为小；奇数为单，偶数为双。',
  ),
  LongHuNum1: dragonTiger(1),
  LongHuNum2: dragonTiger(2),
  LongHuNum3: dragonTiger(3),
  LongHuNum4: dragonTiger(4),
  LongHuNum5: dragonTiger(5),
  OddEvenFor10Star: twoSides(10),
  OddEvenFor5Star: twoSides(5),
  ChuweiLongHu: playText(
    '比较前五名与对应的后五名（第1名对第10名，依此类推），选择龙或虎，每个选项为1注。',
    choices('', ['第1名龙', draw([1, 10], '08', '03')], ['第2名虎', draw([2, 9], '03', '08')]),
    '前五名的号码大为龙，小为虎。',
  ),
}
