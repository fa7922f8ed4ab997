/*
 * Defines the credit boards for a game that draws 5 of the numbers 01 to 11. Cells are made once
 * without a position and then placed on each of the five balls. Narrow screens get the sums, the
 * balls and the combinations as separate tabs. The wide board joins the same balls and sums, and
 * leaves the combinations out.
 */
import { DeviceInfo } from '@/core/device/deviceInfo'
import { defineInputPlaySet, type InputPlaySpec, joinBoards } from '../model/inputPlay'
import { awardRow, bigSmallOddEven, cellsAt, cellsOf, labelled, numberRow } from '../model/spec'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { ballPlay } from './ballPlay'

const numbers = numberRow(1, 11, 2)

/**
 * The order matters, as `boardOf` puts the first two cells in one row and the rest in the next.
 */
const twoSides = cellsOf('OddEvenForR1Star2', awardRow('*ForR1Star2', bigSmallOddEven))

function boardOf(position: number) {
  const at = (cells: typeof twoSides) => cellsAt(position, 5, cells)
  return ballPlay(position, 3, [
    at(cellsOf('NumberPositionMatchFor5Star', numbers)),
    at(twoSides.slice(0, 2)),
    at(twoSides.slice(2)),
  ])
}

/** Plays in which every combination of `size` numbers is a bet. Single numbers each have their own stake. */
function numbersPlay(title: string, size: number): InputPlaySpec {
  // Awards go by this key, bet types by the key with `Double` after it. Size 3 gives the award
  // CustomizedPositionD3 and the type CustomizedPositionD3Double.
  const key = `CustomizedPositionD${size}`
  // The fewest hits stop at 5, the size of the draw: a bet of 8 numbers wins with 5 hits, a bet of
  // 3 needs 3. For size 1 nothing is combined.
  return {
    name: title,
    betTypeId: `Input_${key}Double`,
    combine: size > 1 ? size : undefined,
    // larger ones must contain the whole draw
    fewestHits: Math.min(size, 5),
    tables: [
      {
        title,
        templete: 'input_Customized',
        face: 'ball',
        columns: 3,
        rows: [
          cellsOf(
            `${key}Double`,
            numbers.map((value) => [value, key]),
          ),
        ],
      },
    ],
  }
}

/**
 * The tail cells send 总尾大 but read 总和尾大, as the label drops the first character and puts 总和 before
 * the rest. Whether 总尾单 and 总尾双 exist is settled when the module loads, which gives 8 cells on
 * mobile and 10 elsewhere.
 */
const sums: InputPlaySpec = {
  name: '两面',
  betTypeId: 'Input_TwoSide',
  tables: [
    {
      title: '总和、龙虎',
      templete: 'input_right',
      columns: 2,
      rows: [
        cellsOf('SumOddEvenFor5Star2', awardRow('Sum*For5Star2', bigSmallOddEven, '总和')),
        cellsOf(
          'SumTailOddEvenFor5Star',
          labelled(
            awardRow('SumTail*For5Star', {
              总尾大: 'Big',
              总尾小: 'Small',
              ...(DeviceInfo.isMobile ? {} : { 总尾单: 'Odd', 总尾双: 'Even' }),
            }),
            (value) => `总和${value.slice(1)}`,
          ),
        ),
        cellsOf('LongHuFor5Star', awardRow('*For5Star', { 龙: 'Long', 虎: 'Hu' })),
      ],
    },
  ],
}

const balls = [1, 2, 3, 4, 5].map(boardOf)

/**
 * In the submenu the place of a name sets its size, so 一中一 must stay first and none may be
 * skipped.
 */
export const ElevenXFiveCredit = defineInputPlaySet({
  name: 'Input_115',
  betTypeDatas: betTypeDataElevenXFive,
  plays: [
    sums,
    ...balls,
    {
      name: '连码',
      subMenu: ['一中一', '二中二', '三中三', '四中四', '五中五', '六中五', '七中五', '八中五'].map(
        (name, i) => numbersPlay(name, i + 1),
      ),
    },
  ],
  wide: joinBoards('整合', 'Input_TwoSide', [...balls, sums]),
  tip: `●单、双：号码1、3、5、7、9为单，2、4、6、8、10为双；开出11为和，退还本金。
●大、小：号码6至10为大，1至5为小；开出11为和，退还本金。
●01~11：在5个球中任选一个或多个号码，与该球的开奖号码相同，即中奖。
-----总和-----
●总和大、小：5个号码之和31至45为大，15至29为小，30为和，退还本金。如开奖01、02、08、09、11，总和31为大。
●总和单、双：5个号码之和为奇数是单，如45、29、31；为偶数是双，如42、20、30。
●总和尾大、尾小、尾单、尾双：总和的个位5至9为尾大，0至4为尾小，奇数为尾单，偶数为尾双。
-----龙虎-----
●第一球大于第五球为龙，小于第五球为虎。`,
})
