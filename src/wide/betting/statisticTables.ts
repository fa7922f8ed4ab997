/*
 * Supplies the names for bare arrays of figures, which carry no labels of their own. A figure is
 * matched by its index alone: with four contents, figure 6 belongs to the second title (6 / 4,
 * rounded down) and the third content (6 % 4). The order and number of titles and contents must
 * therefore match the figures, as a missing word would shift all later names without an error. The
 * small helpers below expand short texts into these arrays when the module loads. Several rows
 * share the same arrays, so readers must not change them.
 */
import { pairsOf } from '@/core/values/lists'
import { numberRow } from '@/plays/model/spec'

/**
 * Names the figures of a key: for each title in turn there is a number for each content. `slices` is set where each
 * position has a list of its own, for runs and misses or for misses only.
 */
export type StatisticTable = [
  key: string,
  /** The lists in which a player finds the figures. */
  categories: string[],
  titles: string[],
  /** Group and outcome, such as "大小@大". */
  contents: string[],
  slices?: 'all' | 'misses',
]

/**
 * Splits at every single space, so a doubled space would add an empty name and shift those after
 * it.
 */
const words = (text: string) => text.split(' ')
/**
 * The sign separates the outcome from the title put before it, as in "前三@豹子". Names that come from
 * `pairs` are joined by spaces first, so they must not contain any.
 */
const outcomes = (text: string) => words(text).map((outcome) => `@${outcome}`)
const numbers = (first: number, last: number, digits = 1) =>
  numberRow(first, last, digits).map((number) => `@${number}`)
/**
 * The default sign contains spaces, which suits titles. Pairs that go on to `outcomes` need
 * another sign, or they would be split apart there.
 */
const pairs = (items: string[], sign = ' VS ') => pairsOf(items).map((pair) => pair.join(sign))

/**
 * Here the group stands before the sign, so the title 总和 gives "总和大小@大".
 */
const sides = words('大小@大 大小@小 单双@单 单双@双')
/**
 * Relies on both outcomes of 大小 being first in `sides`.
 */
const bigSmall = sides.slice(0, 2)
/**
 * For games without a tie. Where 和 has a figure too, a row needs three contents, or the third
 * figure would go to the next title.
 */
const dragonTiger = outcomes('龙 虎')

/**
 * Used as categories and as titles. Rows sliced by position take the title from the category,
 * which is why one of them can leave its own title empty.
 */
const balls = words('第一球 第二球 第三球 第四球 第五球')
/**
 * 特码 is last because its figures are. `display` moves its list to the front only after slicing;
 * moved here, it would get the figures of 正码一.
 */
const fiveCodes = words('正码一 正码二 正码三 正码四 特码')
/**
 * Without 两面 among them, sliced rows give only the lists of the positions and no common one.
 */
const eightCodes = words('正码一 正码二 正码三 正码四 正码五 正码六 正码七 特码')
/**
 * The titles of PK10Longhu pair entry i with entry 9 - i, from "冠军 VS 第十名" to "第五名 VS 第六名", so
 * this list must keep its ten names in order.
 */
const places = words('冠军 亚军 第三名 第四名 第五名 第六名 第七名 第八名 第九名 第十名')
const twoDigits = words('01 02 03 04 05 06 07 08 09 10')

/** The same name as category and title. */
const one = (name: string): [string[], string[]] => [[name], [name]]

/** By lottery family, in the order of the lists. */
export const statisticTables: Record<string, StatisticTable[]> = {
  ShiShiCai: [
    ['SumOddEven', ['两面'], ['总和'], sides],
    ['OddEven', ['两面'], balls, sides],
    ['S3Special', ['两面'], words('前三 中三 后三'), outcomes('豹子 顺子 对子 半顺 杂六')],
    ['Longhu', ['龙虎斗'], pairs(words('万 千 百 十 个'), ''), outcomes('龙 虎 和')],
    ['GuessMatchNumber', ['全5中1'], ['全五中一'], numbers(0, 9)],
    ['NiuNiu', ...one('牛牛'), outcomes('无牛 牛1 牛2 牛3 牛4 牛5 牛6 牛7 牛8 牛9 牛牛')],
    ['NiuNiuTwoSide', ['牛牛'], ['牛牛双面'], outcomes('牛大 牛小 牛单 牛双 牛质 牛合')],
    ['NiuNiuStud', ['牛牛'], ['牛牛梭哈'], outcomes('五条 炸弹 葫芦 顺子 三条 两对 单对 散号')],
    ['BaiJiaZhongFu', ['百家'], ['百家-重复号'], outcomes('4条 3带2 3条 两对 一对 全不同号')],
    ['BaiJiaStraight', ['百家'], ['百家-顺子号'], outcomes('顺子')],
    ['BaiJiaOddEven', ['百家'], ['百家-单双号'], outcomes('全单 4单1双 3单2双 2单3双 1单4双 全双')],
    ['BaiJiaBigSmall', ['百家'], ['百家-大小号'], outcomes('全大 4大1小 3大2小 2大3小 1大4小 全小')],
    ['SanGonLeftRightHe', ['三公'], ['三公-左右和'], outcomes('左闲 右闲 和')],
    [
      'SanGonBigSmallOddEvenZhiHe',
      ['三公'],
      ['三公-大小单双质合'],
      ['@左闲尾', '@右闲尾'].flatMap((side) => words('大 小 单 双 质 合').map((outcome) => side + outcome)),
    ],
    ['Position', balls, [''], numbers(0, 9), 'all'],
  ],
  ElevenXFive: [
    ['SumOddEven', ['两面'], ['总和'], sides],
    ['OddEven', ['两面', ...fiveCodes], fiveCodes, sides, 'misses'],
    ['SumLast', ['两面'], ['总尾'], bigSmall],
    ['UpDownHe', ['两面'], ['上下'], outcomes('上 下 和')],
    ['OddEvenHe', ['两面'], ['奇偶'], outcomes('奇 偶 和')],
    ['Position', fiveCodes, fiveCodes, numbers(1, 11, 2), 'all'],
    ['Longhu', ['龙虎斗'], pairs(words('正一 正二 正三 正四 正五')), dragonTiger],
    ['GuessMatchNumber', ['全5中1'], ['全五中一'], numbers(1, 11, 2)],
  ],
  Kuai3: [
    ['SanJun', ...one('三军'), numbers(1, 6)],
    ['SanJunBigSmall', ...one('三军'), outcomes('大 小 单 双')],
    ['Triple', ['全骰、围骰'], ['围骰'], numbers(1, 6)],
    ['AllTriple', ['全骰、围骰'], ['全骰'], outcomes('全骰')],
    ['Diff', ...one('长牌'), outcomes(pairs(words('1 2 3 4 5 6'), '').join(' '))],
    ['Double', ...one('短牌'), outcomes('11 22 33 44 55 66')],
    ['Sum', ...one('点数'), numbers(4, 17).map((sum) => `${sum}点`)],
  ],
  KuaiKai: [
    ['OddEven', ['两面', ...places], places, sides, 'misses'],
    ['Position', places, places, numbers(1, 10, 2), 'misses'],
    [
      'PK10Longhu',
      ['龙虎斗'],
      places.slice(0, 5).map((place, i) => `${place} VS ${places[9 - i]}`),
      dragonTiger,
    ],
    ['PK10SumForPos1Pos2', ...one('冠亚和值'), numbers(3, 19)],
    ['PK10OddEvenSumForPos1Pos2', ...one('冠亚和值'), sides],
    ['PK10Pos1Pos2', ...one('冠亚组合'), outcomes(pairs(twoDigits, '-').join(' '))],
  ],
  KuaiLe10: [
    ['SumOddEven', ...one('总和'), sides],
    ['SumLast', ...one('总尾'), bigSmall],
    ['Position', eightCodes, eightCodes, numbers(1, 20, 2), 'all'],
    ['OddEven', eightCodes, eightCodes, sides, 'misses'],
    ['Longhu', ['龙虎斗'], pairs(words('正一 正二 正三 正四 正五 正六 正七 特码')), dragonTiger],
    ['GuessMatchNumber', ...one('全八中一'), numbers(1, 20, 2)],
  ],
  Lucky28: [
    ['SumOddEven', ['两面'], [''], sides],
    ['SumCombineOddEven', ['两面'], [''], words('大单小单@大单 大单小单@小单 大双小双@大双 大双小双@小双')],
    ['Extreme', ['两面'], ['极值'], outcomes('极大 极小')],
    ['Sum', ...one('球号'), numbers(0, 27)],
    ['Sepo', ...one('色波'), outcomes('红波 绿波 蓝波')],
    ['Triple', ...one('豹子'), outcomes('豹子')],
  ],
  Happy8: [
    ['SumOddEven', ...one('总和'), outcomes('大 小 单 双')],
    ['SumCombineOddEven', ...one('总和'), outcomes('大单 小单 大双 小双')],
    ['Sum', ...one('总和'), outcomes('810')],
    ['UpDownHe', ...one('上下和'), outcomes('上 下 和')],
    ['OddEvenHe', ...one('奇偶和'), outcomes('奇 偶 和')],
    ['WuXing', ...one('五行'), outcomes('金 木 水 火 土')],
    ['Distribution', ...one('正码'), numbers(1, 80, 2)],
  ],
}
