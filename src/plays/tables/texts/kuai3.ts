/*
 * Explains the plays on three dice, with a sample for nearly every play. Plays on a kind of draw
 * and plays with bankers come from two small builders, and the rest are written out in the table.
 * The wording for big, small, odd and even sums is shared, so the plain and the mixed sum plays
 * cannot drift apart.
 */
import type { BetTypeText, BetTypeTextTable } from '../../model/types'
import { choices, playText, ruler, winning } from './playText'

const sumSides = '和值11至18为大，3至10为小；奇数为单，偶数为双。'

/** Plays on a kind of draw, or on a single combination of that kind. */
const form = (name: string, combination: string, meaning: string): BetTypeText =>
  playText(
    `选择${name}或其中一种组合，每个选项为1注。`,
    choices('', [name, combination], [combination, combination]),
    `${name}：${meaning}。选${name}时开出任意一种组合即中奖，选具体组合时须开出该组合，顺序不限。`,
  )

/**
 * Bankers must leave room for at least one other number, hence one or two of them for n = 3 and
 * just one for n = 2. The draw 321 suits both: with n = 2 it contains 1 and 2, and the third die
 * does not matter.
 */
const banked = (n: number) =>
  playText(
    `选择${n > 2 ? '1至2' : '1'}个胆码和若干拖码，全部胆码加部分拖码共${n}个点数，猜3个骰子开出这些点数，组成1注。`,
    winning(`胆码1，拖码${n > 2 ? '2、3' : '2'}`, '321'),
    `开奖号码包含该注的全部${n}个点数，即中奖。`,
  )

/**
 * Samples must be worked out again when a limit changes. For KuaDu, 124 spans 3, so it is big and
 * odd, while 123 spans 2, so it is small and even. For PaiDian, 235 adds up to 10, whose last
 * digit 0 counts as 10. ShaiBao has a tip alone, one line for each kind of bet.
 */
export const betTypeTextKuai3: BetTypeTextTable = {
  KUAI3Sum: playText(
    '猜3个骰子点数之和（3至18），每个和值为1注。',
    winning('6', '123'),
    '3个点数之和等于所选和值，即中奖。',
  ),
  KUAI3SumOddEven: playText('猜点数之和的大、小、单或双，每个选项为1注。', winning('小', '123'), sumSides),
  KUAI3SumMix: playText(
    '和值：猜3个骰子点数之和，每个和值为1注。\n大小单双：猜和值的大、小、单或双，每个选项为1注。',
    `和值\n${winning('6', '123')}\n\n大小单双\n${winning('总和小', '123')}`,
    `和值：3个点数之和等于所选和值，即中奖。\n大小单双：${sumSides}`,
  ),
  KUAI3ThreeTongXuan: playText(
    '猜3个骰子点数相同，不限点数，组成1注。',
    winning('三同号通选', '222'),
    '3个点数都相同，即中奖。',
  ),
  KUAI3ThreeDanXuan: playText(
    '选择点数，猜3个骰子都是该点数，每个点数为1注。',
    winning('2', '222'),
    '3个点数都与所选点数相同，即中奖。',
  ),
  KUAI3ThreeDifference: playText(
    '选择3个点数，猜3个骰子开出这些点数，组成1注。',
    winning('1、2、3', '321'),
    '开奖号码由该注的3个点数组成，顺序不限，即中奖。',
  ),
  KUAI3ThreeDifferenceDantuo: banked(3),
  KUAI3StraightTongXuan: playText(
    '猜3个骰子点数相连（123、234、345或456），组成1注。',
    winning('三连号通选', '321'),
    '3个点数相连，顺序不限，即中奖。',
  ),
  KUAI3TwoSelectDouble: playText(
    '选择点数，猜至少2个骰子是该点数，每个点数为1注。',
    winning('1', '121'),
    '至少2个点数与所选点数相同，即中奖。',
  ),
  KUAI3TwoDanXuan: playText(
    '选择1个二同号和1个不同号，猜开出2个二同号和1个不同号，组成1注。',
    winning('二同号1，不同号2', '121'),
    '2个点数为二同号，另1个为不同号，顺序不限，即中奖。',
  ),
  KUAI3TwoDifference: playText(
    '选择2个点数，猜3个骰子中同时开出这些点数，组成1注。',
    winning('1、2', '125'),
    '开奖号码包含该注的2个点数，即中奖。',
  ),
  KUAI3TwoDifferenceDantuo: banked(2),
  KUAI3Match: playText(
    '选择点数，猜3个骰子中有该点数，每个点数为1注。',
    winning('1', '145'),
    '开奖号码包含所选点数，即中奖。',
  ),
  KUAI3NotMatch: playText(
    '选择点数，猜3个骰子中没有该点数，每个点数为1注。',
    winning('1', '245'),
    '开奖号码不包含所选点数，即中奖。',
  ),
  Straight: form('全顺', '123', '3个点数相连'),
  HalfStraight: form('半顺', '124', '3个不同点数中只有2个相连'),
  Various: form('杂三', '135', '3个不同点数互不相连'),
  AllBigC3: form('全大组三', '445', '2个点数相同，且全部为4至6'),
  AllSmallC3: form('全小组三', '112', '2个点数相同，且全部为1至3'),
  AllOddC3: form('全单组三', '113', '2个点数相同，且全部为奇数'),
  AllEvenC3: form('全双组三', '224', '2个点数相同，且全部为偶数'),
  KuaDu: playText(
    '猜最大与最小点数之差（0至5）或其大、小、单、双，每个选项为1注。',
    choices(ruler, ['大', '124'], ['小', '123'], ['单', '124'], ['双', '123'], ['2', '123']),
    '跨度为最大与最小点数之差：3至5为大，0至2为小。',
  ),
  PaiDian: playText(
    '猜点数之和的个位数（0为10点）或其大、小、单、双，每个选项为1注。',
    choices(ruler, ['大', '123'], ['小', '111'], ['单', '111'], ['双', '123'], ['10', '235']),
    '牌点为点数之和的个位数，0为10点：6至10为大，1至5为小。',
  ),
  ShaiBao: {
    tip: `三军大小：点数之和11至17为大，4至10为小，3个点数相同时不中奖。
单双：点数之和为奇数是单，偶数是双。
短牌：只有2个点数相同，且为所选点数。
围骰：3个点数都与所选点数相同。
全骰：3个点数相同，不限点数。
点数：点数之和等于所选数值，3个点数相同时不中奖。
长牌：开奖号码包含所选的2个点数。
三军：开奖号码包含所选点数。`,
  },
}
