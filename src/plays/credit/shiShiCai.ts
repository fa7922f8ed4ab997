/*
 * Defines the input plays for a draw of five digits. Tables for the sums, the balls and the
 * three-digit shapes are built once and then reused: the first play shows them together, each
 * ball's own play repeats the sums and shapes after its ball, and the wide play joins them with
 * the cards, baccarat and two-ball sums. A change to a shared table therefore reaches several
 * plays.
 */
import { defineInputPlaySet, type InputTable } from '../model/inputPlay'
import { ballName, positionPairs, sscPositions } from '../model/positions'
import { awardRow, bigSmallOddEven, cellsAt, cellsOf, numberRow, type PlayCell } from '../model/spec'
import {
  baccarat,
  leftHand,
  leftXian,
  longHu,
  longHuHe,
  niu,
  niuNiu,
  niuNiuStud,
  niuNiuTwoSide,
  noNiu,
  placesOf,
  rightHand,
  rightXian,
  sanGonHe,
  shapesOf,
} from '../official/shiShiCai/outcomes'
import { betTypeDataShiShiCai } from '../tables/shiShiCai'

/**
 * The last two rows map their outcomes to award names through the * in the pattern, so 总和大单
 * becomes SumBigOddFor5Star.
 */
const sums: InputTable = {
  title: '总和-龙虎和',
  hasDantiao: true,
  rows: [
    cellsOf('SumOddEvenFor5Star', '总和大 总和小 总和单 总和双'),
    cellsOf(
      'SumCombinationOddEvenFor5Star',
      awardRow('Sum*For5Star', {
        总和大单: 'BigOdd',
        总和小单: 'SmallOdd',
        总和大双: 'BigEven',
        总和小双: 'SmallEven',
      }),
    ),
    cellsOf('LongHuHeFor5Star', awardRow('*For5Star', { 龙: 'Long', 虎: 'Hu', 和: 'He' })),
  ],
}

/**
 * The title also names the ball's own play in the set below. InputTable leaves the title optional,
 * which is why an empty name stands by there.
 */
const balls = sscPositions.five.positions.map(
  (position): InputTable => ({
    title: ballName(position),
    face: 'ball',
    columns: 5,
    rows: [
      cellsAt(position, 5, cellsOf('ZiYouShuangMian', '大 小 单 双')),
      cellsAt(position, 5, cellsOf('NumberPositionMatchForR1Star', numberRow(0, 9))),
    ],
  }),
)

const shapes = [sscPositions.frontThree, sscPositions.middleThree, sscPositions.backThree].map(
  ({ key, name }): InputTable => {
    // One id is both the bet type of the cells and the key that picks their shapes, so the two can
    // not drift apart.
    const betTypeId = `OtherFor${key}Special`
    return { title: name, rows: [cellsOf(betTypeId, shapesOf(betTypeId))] }
  },
)

/** A table for every pair of positions. */
function pairTables(key: string, cells: typeof longHu) {
  // The pair is appended to the key, so the tables of one call differ in their bet type but offer
  // the same outcomes.
  return positionPairs(5).map(
    (pair): InputTable => ({
      title: placesOf(pair),
      templete: 'input_right',
      hasDantiao: true,
      rows: [cellsOf(key + pair, cells)],
    }),
  )
}

/** Two opposite outcomes of the left hand, and the same ones of the right hand. */
function hands(title: string, first: number): InputTable {
  // `first` is 0 for big and small, 2 for odd and even, and 4 for prime and composite, so both
  // hand lists must keep their outcomes in that order. With 2, the row holds entries 2 and 3 of
  // the left hand, then entries 2 and 3 of the right.
  const cells = [leftHand, rightHand].flatMap((hand) => hand.slice(first, first + 2))
  return { title, rows: [cellsOf('SanGonBigSmallOddEvenZhiHe', cells)] }
}

const play = (name: string, key: string, ...tables: InputTable[]) => ({
  name,
  betTypeId: `Input_${key}`,
  tables,
})

/**
 * Puts all cells into a single row and leaves it to `columns` to break them up.
 */
const table = (title: string, columns: number, cells: readonly PlayCell[]): InputTable => ({
  title,
  columns,
  rows: [cells],
})

/**
 * `table` has no argument for hasDantiao, so the last table is spread to add it.
 */
const cards = play(
  '牛牛',
  'NiuNiu',
  table('牛牛双面', 3, cellsOf('NiuNiuTwoSide', niuNiuTwoSide)),
  table('牛　牛', 4, cellsOf('NiuNiu', [niuNiu, noNiu, ...niu(1, 9)])),
  { ...table('牛牛梭哈', 4, cellsOf('NiuNiuStud', niuNiuStud)), hasDantiao: true },
)
/**
 * The slices make rows of two cells, one cell and the rest, so they depend on the order of the
 * baccarat list.
 */
const baccaratPlay = play('百家乐', 'BaiJia', {
  title: '百家乐',
  rows: [baccarat.slice(0, 2), baccarat.slice(2, 3), baccarat.slice(3)],
})

/** The sums of two balls, for wide screens only. */
const twoBallSums = [sscPositions.frontTwo, sscPositions.backTwo].map(({ key, name }) =>
  table(`${name}和`, 4, cellsOf(`HeZhiFor${key}`, awardRow(`HeZhi*For${key}`, bigSmallOddEven))),
)

/**
 * The wide play leaves out 龙虎, 新龙虎 and 三公, so a table added to one of those does not appear there.
 */
export const ShiShiCaiCredit = defineInputPlaySet({
  name: 'Input_SSC',
  betTypeDatas: betTypeDataShiShiCai,
  plays: [
    play('两面', 'twoSide', sums, ...balls, ...shapes),
    ...balls.map((ball, i) => play(ball.title ?? '', `Pos${i + 1}`, ball, sums, ...shapes)),
    cards,
    play('龙虎', 'LongHu', ...pairTables('LongHuHeFor2StarPos', longHuHe)),
    play('新龙虎', 'NewLongHu', ...pairTables('LongHuFor2StarPos', longHu)),
    baccaratPlay,
    play(
      '三公',
      'SanGon',
      {
        title: '左右和',
        templete: 'input_right',
        rows: [cellsOf('SanGonLeftRightHe', [leftXian, sanGonHe, rightXian])],
      },
      hands('大小', 0),
      hands('单双', 2),
      hands('质合', 4),
    ),
  ],
  wide: play(
    '整合',
    'Integration',
    ...balls,
    sums,
    ...shapes,
    ...twoBallSums,
    ...cards.tables,
    ...baccaratPlay.tables,
  ),
  tip: `●单、双：号码1、3、5、7、9为单，0、2、4、6、8为双。
●大、小：号码5至9为大，0至4为小。
●0~9：所选球的开奖号码与所选号码相同，即中奖。
●总和大、小：5个号码之和23至45为大，0至22为小。如开奖02、08、07、09、01，总和27为大。
●总和单、双：5个号码之和为奇数是单，为偶数是双。
●总和大单、小单、大双、小双：总和23至45的奇数为大单，1至21的奇数为小单，24至44的偶数为大双，0至22的偶数为小双。
●龙、虎、和：比较的两个球，前者大为龙，后者大为虎，相等为和。
-----前/中/后三-----
●豹子：3个号码都相同。
●顺子：3个号码相连，不分顺序，9、0、1视为相连。
●对子：只有2个号码相同。
●半顺：有2个号码相连，不分顺序，且不是顺子或对子，9、0、1视为相连。
●杂六：不是豹子、顺子、对子、半顺的其他号码。
-----前二和/后二和-----
●前二或后二的两个号码之和10至18为大，0至9为小，奇数为单，偶数为双。
-----牛牛-----
●任意3个号码之和为10的倍数（含0）时，其余2个号码之和的个位为牛数：1至9为牛1至牛9，0为牛牛。没有这样的3个号码为无牛。
●牛大：牛6至牛9、牛牛；牛小：牛1至牛5。
●牛单：牛1、3、5、7、9；牛双：牛2、4、6、8、牛牛。
●牛质：牛1、2、3、5、7；牛合：牛4、6、8、9、牛牛。
●五条：5个号码都相同。
●炸弹：4个号码相同。
●葫芦：3个号码相同，另2个也相同。
●顺子：号码由小到大为01234、12345、23456、34567、45678、56789、06789、01789、01289、01239之一。
●三条：3个号码相同，另2个不同。
●两对：有两对相同的号码。
●单对：只有一对相同的号码。
●散号：以上都不是。
-----百家乐-----
●庄为万、千两位之和的个位，闲为十、个两位之和的个位。
●庄大为庄赢，闲大为闲赢，相等为和。
●万、千两位相同为庄对，十、个两位相同为闲对。
-----三公-----
●左闲为万、千、百三位之和的个位，右闲为百、十、个三位之和的个位。大者赢，相等为和；0算10，最大，其次为9，1最小。
●左闲尾、右闲尾：个位5至9为大，0至4为小；1、3、5、7、9为单，0、2、4、6、8为双；1、2、3、5、7为质，0、4、6、8、9为合。`,
})
