/*
 * Defines the credit boards for three dice. `play` wraps rows of cells in a tab with one table,
 * and the resulting list serves both as the narrow tabs and, joined, as the one wide board.
 */
import { defineInputPlaySet, type InputPlaySpec, joinBoards } from '../model/inputPlay'
import { cellsOf, numberRow, type PlayCell } from '../model/spec'
import { betTypeDataKuai3 } from '../tables/kuai3'

const points = numberRow(1, 6)

/**
 * The title is separate because 全骰 围骰 is written differently on the tab and above the table.
 * Elsewhere the name serves for both.
 */
function play(
  betTypeId: string,
  name: string,
  rows: readonly (readonly PlayCell[])[],
  title = name,
): InputPlaySpec {
  return {
    name,
    betTypeId,
    tables: [{ title, templete: 'input_right', face: 'dice', columns: 2, rows }],
  }
}

/**
 * For 点数 the sum 4 has an award of its own, DianShu4, and reads 4点. For 短牌 `value + value` joins
 * two strings, so 2 reads 22 and not 4, while 2 is what is sent.
 */
const plays: InputPlaySpec[] = [
  play('Input_TwoDifference', '长牌', [
    cellsOf('KUAI3TwoDifference', '12 13 14 15 16 23 24 25 26 34 35 36 45 46 56'),
  ]),
  play('Input_DianShu', '点数', [
    cellsOf(
      'DianShu',
      numberRow(4, 17).map((value) => [value, `DianShu${value}`, `${value}点`]),
    ),
  ]),
  play('Input_SanJun', '三军', [cellsOf('KUAI3Match', points), cellsOf('SanJunBigSmallOddEven', '大 小')]),
  play(
    'Input_Three',
    '全骰 围骰',
    [
      [
        ...cellsOf('KUAI3ThreeTongXuan', [['三同号通选', 'KUAI3ThreeTongXuan', '全']]),
        ...cellsOf('KUAI3ThreeDanXuan', points),
      ],
    ],
    '全骰、围骰',
  ),
  play('Input_DuanPai', '短牌', [
    cellsOf(
      'DuanPai',
      points.map((value) => [value, 'DuanPai', value + value]),
    ),
  ]),
  play('Input_OddEven', '大小单双', [cellsOf('KUAI3SumOddEven', '大 小 单 双')]),
]

/**
 * Joined, the six plays have 15 + 14 + 8 + 7 + 6 + 4 = 54 cells.
 */
export const Kuai3Credit = defineInputPlaySet({
  name: 'Input_Kuai3',
  betTypeDatas: betTypeDataKuai3,
  plays,
  wide: joinBoards('大小骰宝', 'Input_ShaiBao', plays),
  tip: `●长牌：3颗骰子中任意2颗与所选的2个点数相同，即中奖；开出豹子（3颗相同）不中奖。
●点数：3颗骰子的点数之和为4至17，与所选点数相同，即中奖；开出豹子不中奖。
●三军：在1至6中选1个点数，任意1颗骰子开出该点数，即中奖，豹子也算。
●三军大小：点数之和4至10为小，11至17为大；开出豹子不中奖。
●全骰：开出任意豹子（111至666），即中奖。
●围骰：3颗骰子点数相同且为所选点数，即中奖。
●短牌：任意2颗骰子都开出所选点数，即中奖；开出豹子不中奖。
●大小单双：至少选择1个和值形态。和值3至10为小，11至18为大；3、5、7…17为单，4、6、8…18为双。`,
})
