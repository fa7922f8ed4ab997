/*
 * Defines the credit boards for a draw of three digits: one tab for the sum and for dragon against
 * tiger, and one for each ball. Both layouts are built from the same list of plays, so a play
 * added there appears on narrow and wide screens alike.
 */
import { defineInputPlaySet, type InputPlaySpec, joinBoards } from '../model/inputPlay'
import { awardRow, bigSmallOddEven, cellsAt, cellsOf, labelled, numberRow } from '../model/spec'
import { betTypeDataFuCai3D } from '../tables/fuCai3D'
import { ballPlay } from './ballPlay'

/**
 * Changes the label and not the value: the cell reads 总和大 but sends 大.
 */
const sums = cellsOf(
  'HeZhi',
  labelled(awardRow('HeZhi*', bigSmallOddEven), (value) => `总和${value}`),
)
/**
 * Here the value is 总尾大. Without its first character and after 总和 it reads 总和尾大.
 */
const tails = cellsOf(
  'HeZhiTailOddEven',
  labelled(awardRow('HeZhiTail*', bigSmallOddEven, '总尾'), (value) => `总和${value.slice(1)}`),
)

/**
 * Big or small and odd or even are one bet type, split in two merely to get separate rows. For
 * position 2 the digit 5 is sent as ',5,'.
 */
function boardOf(position: number) {
  return ballPlay(position, 3, [
    cellsAt(position, 3, cellsOf('NumberPositionMatchForR1Star', numberRow(0, 9))),
    cellsAt(position, 3, cellsOf('ZiYouShuangMian', '大 小')),
    cellsAt(position, 3, cellsOf('ZiYouShuangMian', '单 双')),
  ])
}

const plays: InputPlaySpec[] = [
  {
    name: '两面',
    betTypeId: 'Input_Integration',
    tables: [
      {
        title: '总和、龙虎',
        templete: 'input_right',
        rows: [
          sums.slice(0, 2),
          sums.slice(2),
          tails.slice(0, 2),
          tails.slice(2),
          cellsOf('LongHuHe', [
            ['龙', 'Long'],
            ['虎', 'Hu'],
            ['和', 'He'],
          ]),
        ],
      },
    ],
  },
  ...[1, 2, 3].map(boardOf),
]

export const FuCai3DCredit = defineInputPlaySet({
  name: 'Input_FuCai3D',
  betTypeDatas: betTypeDataFuCai3D,
  plays,
  wide: joinBoards('整合', 'Input_Integration', plays),
  tip: `●大小单双：猜第一、二、三球的大、小、单、双，与该球的开奖形态相同，即中奖。
●第一~三球：在百、十、个位中任选一位或多位的号码，与该位的开奖号码相同，即中奖。
●总和大、小、单、双：3个号码之和14至27为大，0至13为小，奇数为单，偶数为双。
●总和尾大、尾小、尾单、尾双：总和的个位5至9为尾大，0至4为尾小，奇数为尾单，偶数为尾双。
●龙、虎、和：第一个号码大于最后一个为龙，小于为虎，相等为和。`,
})
