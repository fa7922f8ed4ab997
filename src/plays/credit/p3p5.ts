/*
 * Defines input boards for the sums of the first three, first two and last two digits, and for the
 * single digits at positions 1 to 3. The list of plays is also joined into one wide play, which
 * has the same bet type id as the sums play.
 */
import { defineInputPlaySet, type InputPlaySpec, type InputTable, joinBoards } from '../model/inputPlay'
import {
  awardRow,
  bigSmallOddEven,
  cellsAt,
  cellsOf,
  labelled,
  numberRow,
  type PlayCell,
} from '../model/spec'
import { betTypeDataP3P5 } from '../tables/p3p5'
import { ballPlay } from './ballPlay'

/**
 * The label drops the first character of the value, so 总尾大 is shown as 尾大.
 */
const tails = labelled(awardRow('HeZhiF3StarTail*', bigSmallOddEven, '总尾'), (value) => value.slice(1))

/**
 * The key goes into the bet type and the award names alike: ForP5F2Star gives the bet type
 * HeZhiForP5F2Star. Extra rows follow the row of sums.
 */
function sumTable(title: string, key: string, ...more: (readonly PlayCell[])[]): InputTable {
  const sums = cellsOf(`HeZhi${key}`, awardRow(`HeZhi*${key}`, bigSmallOddEven))
  return { title, templete: 'input_right', columns: 2, rows: [sums, ...more] }
}

function boardOf(position: number) {
  // digits have number texts with five positions, the other bets with only three
  return ballPlay(position, 2, [
    cellsAt(position, 5, cellsOf('NumberPositionMatchForP5R1Star', numberRow(0, 9))),
    cellsAt(position, 3, cellsOf('ZiYouShuangMianForP5', '大 小 单 双')),
  ])
}

const plays: InputPlaySpec[] = [
  {
    name: '两面',
    betTypeId: 'Input_Integration',
    tables: [
      sumTable('前三和值', 'ForP5', cellsOf('HeZhiF3StarTailOddEven', tails)),
      sumTable('前二和值', 'ForP5F2Star'),
      sumTable('后二和值', 'ForP5L2Star'),
    ],
  },
  ...[1, 2, 3].map(boardOf),
]

export const P3P5Credit = defineInputPlaySet({
  name: 'Input_P3P5',
  betTypeDatas: betTypeDataP3P5,
  plays,
  wide: joinBoards('整合', 'Input_Integration', plays),
  tip: `●大小单双：猜第一、二、三球的大、小、单、双，与该球的开奖形态相同，即中奖。
●第一~三球：在万、千、百位中任选一位或多位的号码，与该位的开奖号码相同，即中奖。
●前二和：前两个号码之和10至18为大，0至9为小，奇数为单，偶数为双。
●后二和：后两个号码之和10至18为大，0至9为小，奇数为单，偶数为双。
●前三和值大、小、单、双：前三个号码之和14至27为大，0至13为小，奇数为单，偶数为双。
●前三和值尾大、尾小、尾单、尾双：前三和值的个位5至9为尾大，0至4为尾小，奇数为尾单，偶数为尾双。`,
})
