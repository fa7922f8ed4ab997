/*
 * Defines the credit boards for a draw of 20 numbers from 01 to 80, with tabs for two-sided bets,
 * the five elements and single numbers. Several cells send a value that differs from their label.
 * No wide board is given, and wide screens get no set for this game.
 */
import { defineInputPlaySet } from '../model/inputPlay'
import { awardRow, bigSmallOddEven, bigSmallWithOddEven, cellsOf, labelled, numberRow } from '../model/spec'
import { betTypeDataHappy8 } from '../tables/happy8'

const sums = cellsOf('SumOddEven', awardRow('Sum*', bigSmallOddEven, '总和'))
/**
 * The value is a pair such as 大单, and the label puts 总 before it: 总大单.
 */
const sumPairs = cellsOf(
  'BigSmallOddEven',
  labelled(awardRow('*', bigSmallWithOddEven), (value) => `总${value}`),
)
/**
 * Order matters here too: 金 and 木 fill the first row of their table, the other three the second.
 */
const elements = cellsOf(
  'WuXing',
  awardRow('WuXing*', { 金: 'Jin', 木: 'Mu', 水: 'Shuei', 火: 'Huo', 土: 'Tu' }),
)

/**
 * Cells written as triples hold the value sent, the award and the label, so 前多 is sent as 上. 总和810
 * has a row of its own but belongs to the same bet type as the sums above it. The 80 numbers share
 * one award, because each is as likely as any other: 20 of 80 are drawn, and 4 × 0.98 gives the
 * odds of 3.92.
 */
export const Happy8Credit = defineInputPlaySet({
  name: 'Input_HAPPY8',
  betTypeDatas: betTypeDataHappy8,
  plays: [
    {
      name: '两面',
      betTypeId: 'Input_TwoSide',
      tables: [
        {
          title: '总和',
          templete: 'input_right',
          columns: 2,
          rows: [sums, cellsOf('SumOddEven', [['总和810', 'Sum810']]), sumPairs],
        },
        {
          title: '前后和',
          rows: [
            cellsOf('UpOrDownBoard', [
              ['上', 'UpBoard', '前多'],
              ['下', 'DownBoard', '后多'],
              ['中', 'UpDownDrawBaord', '前后和'],
            ]),
          ],
        },
        {
          title: '单双和',
          rows: [
            cellsOf('OddOrEvenBoard', [
              ['奇', 'OddBoard', '单多'],
              ['偶', 'EvenBoard', '双多'],
              ['和', 'OddEvenDrawBoard', '单双和'],
            ]),
          ],
        },
      ],
    },
    {
      name: '五行',
      betTypeId: 'Input_WuXing',
      tables: [{ title: '五行', templete: 'input_right', rows: [elements.slice(0, 2), elements.slice(2)] }],
    },
    {
      name: '正码',
      betTypeId: 'Input_Number',
      tables: [
        {
          title: '正码',
          templete: 'input_right',
          face: 'ball',
          columns: 3,
          rows: [
            cellsOf(
              'CustomizedNumber1',
              numberRow(1, 80, 2).map((value) => [value, 'OneWin1']),
            ),
          ],
        },
      ],
    },
  ],
  tip: `●总和大、小：20个号码之和大于810为和大，小于810为和小。
●总和单、双：20个号码之和为奇数是和单，为偶数是和双。
●总和组合大小单双：和值811至1410为大，210至809为小，810为和。
●前后和：20个号码中01至40较多为前，41至80较多为后，两者一样多为前后和。
●单双和：单数较多为单，双数较多为双，两者一样多为单双和。
●五行：20个号码之和210至695为金，696至763为木，764至855为水，856至923为火，924至1410为土。
●正码：在01至80中选1个号码，开奖的20个号码中有该号码，即中奖。`,
})
