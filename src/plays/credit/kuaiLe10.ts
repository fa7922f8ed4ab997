/*
 * Defines the input plays for a draw of eight balls numbered 1 to 20. One board of sums and eight
 * ball boards are built once when the module loads. They serve both as separate plays, sums first,
 * and joined into one wide play, sums last, so a change to a board reaches both.
 */
import { defineInputPlaySet, type InputPlaySpec, joinBoards } from '../model/inputPlay'
import {
  awardRow,
  bigSmallOddEven,
  cellsAt,
  cellsOf,
  numberRow,
  type PlayCell,
  sameAward,
} from '../model/spec'
import { betTypeDataKuaiLe10 } from '../tables/kuaiLe10'
import { ballPlay } from './ballPlay'

/**
 * boardOf slices this list by index into rows of two, two and three, so the order of the entries
 * decides the rows.
 */
const directions = cellsOf('EastSouthWestNorth', [
  ['东', 'East'],
  ['南', 'South'],
  ['西', 'West'],
  ['北', 'North'],
  ['中', 'RedDragon'],
  ['发', 'GreenDragon'],
  ['白', 'WhiteDragon'],
])

/**
 * Boards 1 to 4 have one row more than boards 5 to 8. Ball 3, for example, is paired with 9 - 3 =
 * 6 under the key LongHuPos36, which names both balls, so that row does not go through `at`.
 */
function boardOf(position: number) {
  const at = (cells: readonly PlayCell[]) => cellsAt(position, 8, cells)
  return ballPlay(position, 3, [
    at(cellsOf('NumberPositionMatchForR1Star', numberRow(1, 20, 2))),
    at(cellsOf('OddEvenFor8Star', '大 小')),
    at(cellsOf('OddEvenFor8Star', '单 双')),
    at(cellsOf('CombinedOddEven', '合单 合双')),
    at(cellsOf('TailBigSmall', '尾大 尾小')),
    // compares each ball with the same one from the end, on the board of the first of the two
    ...(position < 5 ? [cellsOf(`LongHuPos${position}${9 - position}`, sameAward('LongHu', '龙 虎'))] : []),
    at(directions.slice(0, 2)),
    at(directions.slice(2, 4)),
    at(directions.slice(4)),
  ])
}

const sums: InputPlaySpec = {
  name: '两面',
  betTypeId: 'Input_TwoSide',
  tables: [
    {
      title: '总和',
      templete: 'input_right',
      columns: 2,
      rows: [
        cellsOf('SumBigSmallOddEven', awardRow('Sum*', bigSmallOddEven, '总和')),
        cellsOf('SumTailBigSmall', awardRow('SumTail*', { 总尾大: 'Big', 总尾小: 'Small' })),
      ],
    },
  ],
}

const balls = [1, 2, 3, 4, 5, 6, 7, 8].map(boardOf)

export const KuaiLe10Credit = defineInputPlaySet({
  name: 'Input_KuaiLe10',
  betTypeDatas: betTypeDataKuaiLe10,
  plays: [sums, ...balls],
  wide: joinBoards('整合', 'Input_TwoSide', [...balls, sums]),
  tip: `●第1~8球：在8个球中至少选1个号码，与该球的开奖号码相同，即中奖。
●大、小、单、双：号码11至20为大，01至10为小，奇数为单，偶数为双。
●合单、合双：开奖号码的十位与个位之和为奇数是合单，如01、12、16；为偶数是合双，如02、11、20。
●尾大、尾小：开奖号码的个位5至9为尾大，0至4为尾小。
●龙、虎：第一球大于第八球为龙，小于第八球为虎。
●东南西北中发白：每个选项为1注。东为01、05、09、13、17，南为02、06、10、14、18，西为03、07、11、15、19，北为04、08、12、16、20，中为01至07，发为08至14，白为15至20。`,
})
