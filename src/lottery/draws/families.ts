/*
 * Describes each lottery family as data: its categories, the size of its draws, its filter
 * buttons, the makers of its table cells and the labels of its long dragons. `describeFamily` adds
 * the defaults and two functions that apply the makers and labels to issues and run lengths.
 * Filter buttons and cells meet in the attribute codes, so a button works only if a cell of the
 * family carries its code. `categoryHistoryInfos` and `displayFamily` then lead from a category to
 * its family.
 */
import { LottoCategory } from '@/core/constants'
import { series } from '@/core/values/lists'
import {
  attributeText,
  DrawAttributeCode as Code,
  classifyBall,
  classifyBigSmall,
  classifyKuaiLe10Ball,
  classifyLucky28Sum,
  classifyOddEven,
  classifyOddEvenCount,
  classifySum,
  classifySumTail,
  classifyTailBigSmall,
  classifyUpDown,
  type DrawAttributeCode,
} from './attributes'
import {
  attribute,
  balls,
  type CellMakers,
  type DrawCells,
  dragonTiger,
  dragonTigers,
  makeCells,
  plainBalls,
  readDraw,
  shape,
  sum,
  sumOfFirst,
  sumTail,
} from './cells'
import { type Combos, type LongDragon, labelRuns, listLongDragons, type RunLabels } from './longDragon'

export type LotteryStyle =
  'ssc' | 'elevfive' | 'pk10' | 'k3' | 'happy10' | 'happy8' | 'pc28' | 'fc3d' | 'pl35'

/** An issue as the draw-history panel lists it. */
export interface DrawnIssue {
  SerialNumber: string
  DrawTime: string
  /**
   * The empty string stands for an issue without numbers.
   */
  WinningNumber: string[] | ''
  IsNotOpen: boolean
}

/**
 * The cells are optional: a row has those that its family makes, and none before the draw.
 */
type HistoryTableRow = DrawnIssue & DrawCells

interface HistoryFilter {
  name: string
  /**
   * The code that the button looks for in the `type` lists of the cells; the name is only its
   * label.
   */
  type: DrawAttributeCode
}

/** How the draws of a lottery family are shown. */
interface Family {
  name: string
  style: LotteryStyle
  /** The layout key of the draw lobby. */
  type: string
  categories: LottoCategory[]
  winNumLength: number
  /** How many values a position can take, and the smallest of them. */
  winNumWidth: number
  numShift: number
  winNumDigit: number
  /** The length of an issue's miss vector, and the members of the miss data that make it up. */
  dataLength: number
  properties: string[]
  posArray: string[]
  disableTrendLine: boolean
  /**
   * One inner list for each row of buttons.
   */
  historyFiltersMobile: HistoryFilter[][]
  /** Sums from this value on are big. */
  sumAvg: number
  cells: CellMakers
  /**
   * Without it `setLongDragon` gives an empty list, whatever run lengths it gets.
   */
  longDragons?: RunLabels
}

export interface HistoryFamilyInfo extends Family {
  getHistoryTable(records: DrawnIssue[]): HistoryTableRow[]
  setLongDragon(combos?: Combos): LongDragon[]
}

/**
 * The fields that a family may leave out because `describeFamily` has a default for them.
 */
type Usual = 'type' | 'properties' | 'disableTrendLine'

/** Fills in what most families have in common. */
function describeFamily(given: Omit<Family, Usual> & Partial<Pick<Family, Usual>>): HistoryFamilyInfo {
  // `given` comes last, so a family's own value replaces the default. ElevenXFive, for example,
  // names a layout `type` that differs from its style, while the others take the style for both.
  const family = { type: given.style, properties: ['Position'], disableTrendLine: false, ...given }
  return {
    ...family,
    // Copies the four fields by name, so anything else on a record stays out of the row. Spreading
    // `false` adds nothing, which leaves an undrawn issue without cells.
    getHistoryTable: (records) =>
      records.map(({ SerialNumber, DrawTime, WinningNumber, IsNotOpen }) => ({
        SerialNumber,
        DrawTime,
        WinningNumber,
        IsNotOpen,
        ...(!IsNotOpen && makeCells(family.cells, readDraw(WinningNumber || []))),
      })),
    // `combos` may be undefined, for instance while no run lengths are at hand; the result is a
    // list in any case.
    setLongDragon: (combos) =>
      combos && family.longDragons ? listLongDragons(family.longDragons, combos) : [],
  }
}

/**
 * The order within these lists is the order of the buttons on the page.
 */
const BALL = [Code.BIGODD_BIG, Code.BIGODD_SMALL, Code.BIGODD_ODD, Code.BIGODD_EVEN]
const SUM = [Code.SUM_BIG, Code.SUM_SMALL, Code.SUM_ODD, Code.SUM_EVEN]
const SUM_TAIL = [Code.SUM_TAIL_BIG, Code.SUM_TAIL_SMALL, Code.SUM_TAIL_ODD, Code.SUM_TAIL_EVEN]
const SHAPES = [
  Code.SPECIAL_TRIPLE,
  Code.SPECIAL_STRAIGHT,
  Code.SPECIAL_PAIR,
  Code.SPECIAL_SEMI,
  Code.SPECIAL_COMPLEX,
]
/**
 * The tie is left out here; ShiShiCai and FC3D, whose outer numbers can be equal, append it
 * themselves.
 */
const DRAGON_TIGER = [Code.LONGHU_LONG, Code.LONGHU_HU]

/**
 * The prefix changes only the label. It tells 总和大 for a sum from 大 for a ball, whose codes share a
 * word.
 */
function filters(codes: DrawAttributeCode[], prefix = ''): HistoryFilter[] {
  return codes.map((type) => ({ name: prefix + attributeText(type), type }))
}

/** Shapes shortened to their first character, for a row with many buttons. */
const shortShapes = filters(SHAPES).map(({ name, type }) => ({ name: name.charAt(0), type }))

/**
 * Both ends are included, and `digits` pads with zeros: from 1 to 11 with 2 digits gives 01 to 11.
 * The number doubles as its attribute code, so the range must stay within 0 to 20.
 */
function numberFilters(from: number, to: number, digits = 1): HistoryFilter[] {
  return series(to - from + 1, from).map((number) => ({
    name: String(number).padStart(digits, '0'),
    type: number as DrawAttributeCode,
  }))
}

/**
 * The order is that of the run lengths for each position, so it must not be changed for display:
 * index 1 is small, 2 is odd.
 */
const ballSides = ['大', '小', '单', '双']
/**
 * Returns a cell maker for the draw's whole sum, with a tie if the sum equals the threshold.
 */
const sumBigSmall = (threshold: number) => attribute((draw) => classifyBigSmall(draw.sum, threshold, true))
const sumOddEven = attribute((draw) => classifyOddEven(draw.sum, true))

/**
 * Five digits from 0 to 9: 4.5 halves the range of a digit and 22.5 that of the sum, 0 to 45, so
 * neither can tie. The miss vector holds 5 × 10 values. The shapes start at positions 1, 2 and 3
 * and so overlap. In `sumPairs` the numbers are indexes into the `SumOddEven` labels, big, small,
 * odd, even: [0, 3] is big and even. Reordering those labels would break the pairs.
 */
const ShiShiCai = describeFamily({
  name: 'ShiShiCai',
  style: 'ssc',
  categories: [
    LottoCategory.ShiShiCai,
    LottoCategory.FenFenCai,
    LottoCategory.KENO,
    LottoCategory.KENO2,
    LottoCategory.VirtualCoin,
  ],
  winNumLength: 5,
  winNumWidth: 10,
  numShift: 0,
  winNumDigit: 1,
  dataLength: 50,
  posArray: '万 千 百 十 个 前二 后二 前三 中三 后三 前四 后四 五星'.split(' '),
  historyFiltersMobile: [
    numberFilters(0, 9),
    filters(BALL),
    [...shortShapes, ...filters([...DRAGON_TIGER, Code.LONGHU_HE])],
    filters(SUM, '总和'),
  ],
  sumAvg: 22.5,
  cells: {
    WinArr: balls((ball) => classifyBall(ball, 4.5)),
    sum: sum((value) => classifySum(value, 22.5)),
    longhu: dragonTiger(1, 5),
    f3: shape(1),
    m3: shape(2),
    b3: shape(3),
  },
  longDragons: {
    runs: {
      OddEven: labelRuns('定位胆-', ['万', '千', '百', '十', '个'], ballSides),
      Longhu: labelRuns(
        '龙虎和-',
        ['万千', '万百', '万十', '万个', '千百', '千十', '千个', '百十', '百个', '十个'],
        ['龙', '虎', '和'],
      ),
      SumOddEven: [
        ...labelRuns('总和', ['大小'], ['总和大', '总和小']),
        ...labelRuns('总和', ['单双'], ['总和单', '总和双']),
      ],
    },
    sumPairs: [
      { value: '总和大单', of: [0, 2] },
      { value: '总和大双', of: [0, 3] },
      { value: '总和小单', of: [1, 2] },
      { value: '总和小双', of: [1, 3] },
    ],
  },
})

/**
 * Numbers from 1 to 11, so a ball is big from 6 on. The threshold of the sum is the whole number
 * 30, which a draw can hit: 1 4 6 8 11 is a tie. The tail cell judges the last digit of the sum,
 * apart from the sum itself. The miss vector holds 5 × 11 values.
 */
const ElevenXFive = describeFamily({
  name: 'ElevenXFive',
  style: 'elevfive',
  type: 'l-11c5',
  categories: [LottoCategory.ElevenXFive, LottoCategory.FenFenElevenXFive],
  winNumLength: 5,
  winNumWidth: 11,
  numShift: 1,
  winNumDigit: 2,
  dataLength: 55,
  posArray: '第一球 第二球 第三球 第四球 第五球'.split(' '),
  historyFiltersMobile: [
    numberFilters(1, 11, 2),
    filters(BALL),
    [...filters(SUM, '总和'), ...filters(DRAGON_TIGER)],
    filters(SUM_TAIL, '总和尾'),
  ],
  sumAvg: 30,
  cells: {
    WinArr: balls((ball) => classifyBall(ball, 5.5)),
    sum: sum((value) => classifySum(value, 30)),
    sumtail: sumTail((digit) => classifySumTail(digit, 4.5)),
    longhu: dragonTiger(1, 5),
  },
  longDragons: {
    runs: {
      OddEven: labelRuns('定位胆-', ['第一球', '第二球', '第三球', '第四球', '第五球'], ballSides),
    },
  },
})

/**
 * Three dice with sums from 3 to 18, halved by 10.5. The balls carry no codes, so the buttons
 * offer only shapes and sums, with no row for single numbers.
 */
const Kuai3 = describeFamily({
  name: 'Kuai3',
  style: 'k3',
  categories: [LottoCategory.Kuai3, LottoCategory.FenFenKuai3],
  winNumLength: 3,
  winNumWidth: 6,
  numShift: 1,
  winNumDigit: 1,
  dataLength: 27,
  posArray: '第一位 第二位 第三位'.split(' '),
  historyFiltersMobile: [filters([...SHAPES, ...SUM])],
  sumAvg: 10.5,
  cells: {
    WinArr: plainBalls,
    // A bare number without codes; the buttons for size and parity find theirs in `sumbig` and
    // `sumodd`.
    sum: (draw) => draw.sum,
    sumbig: sumBigSmall(10.5),
    sumodd: sumOddEven,
    special: shape(1),
  },
})

/**
 * Three digits, whose sum of 0 to 27 is halved by 13.5. The dragon is the first digit against the
 * third; 3 3 3 is a tie, so the tie has a button here.
 */
const FC3D = describeFamily({
  name: 'FC3D',
  style: 'fc3d',
  categories: [LottoCategory.FuCai3D, LottoCategory.FenFenFuCai3D],
  winNumLength: 3,
  winNumWidth: 10,
  numShift: 0,
  winNumDigit: 1,
  dataLength: 30,
  posArray: ['百', '十', '个'],
  historyFiltersMobile: [
    numberFilters(0, 9),
    filters(BALL),
    [...shortShapes, ...filters([...DRAGON_TIGER, Code.LONGHU_HE])],
    filters(SUM_TAIL, '总和尾'),
    filters(SUM, '总和'),
  ],
  sumAvg: 13.5,
  cells: {
    WinArr: balls((ball) => classifyBall(ball, 4.5)),
    sum: sum((value) => classifySum(value, 13.5)),
    sumtail: sumTail((digit) => classifySumTail(digit, 4.5)),
    longhu: dragonTiger(1, 3),
    special: shape(1),
  },
})

/**
 * Five balls are shown, but sum and shape use the first three, which is why 13.5 is the threshold
 * and not 22.5. The balls go into `WinArr2` instead of `WinArr`, so code that reads the balls of a
 * row has to know both fields.
 */
const P3P5 = describeFamily({
  name: 'P3P5',
  style: 'pl35',
  categories: [LottoCategory.P3P5, LottoCategory.FenFenP3P5],
  winNumLength: 5,
  winNumWidth: 10,
  numShift: 0,
  winNumDigit: 1,
  dataLength: 50,
  posArray: ['万', '千', '百', '十', '个'],
  historyFiltersMobile: [numberFilters(0, 9), [...shortShapes, ...filters(BALL)], filters(SUM, '前三和')],
  sumAvg: 13.5,
  cells: {
    WinArr2: balls((ball) => classifyBall(ball, 4.5)),
    special: shape(1),
    sum: sumOfFirst(3, (value) => classifySum(value, 13.5)),
  },
})

/**
 * Ten numbers from 1 to 10. The sum takes only the first two, so 11 is small and 12 big.
 * `dragonTigers` pairs first with last, second with last but one and so on, which gives five
 * cells; the labels of `PK10Longhu` name the front position of each pair.
 */
const KuaiKai = describeFamily({
  name: 'KuaiKai',
  style: 'pk10',
  categories: [LottoCategory.KuaiKai, LottoCategory.FenFenKuaiKai],
  winNumLength: 10,
  winNumWidth: 10,
  numShift: 1,
  winNumDigit: 1,
  dataLength: 100,
  posArray: '冠军 亚军 季军 第四位 第五位 第六位 第七位 第八位 第九位 第十位'.split(' '),
  disableTrendLine: true,
  historyFiltersMobile: [numberFilters(1, 10), filters(BALL), filters(SUM, '冠亚和'), filters(DRAGON_TIGER)],
  sumAvg: 11.5,
  cells: {
    WinArr: balls((ball) => classifyBall(ball, 5.5)),
    sum: sumOfFirst(2, (value) => classifySum(value, 11.5)),
    longhu: dragonTigers,
  },
  longDragons: {
    runs: {
      OddEven: labelRuns('定位胆-', ['冠', '亚', '季', '四', '五', '六', '七', '八', '九', '十'], ballSides),
      PK10Longhu: labelRuns('龙虎-', ['冠军', '亚军', '季军', '第四名', '第五名'], ['龙', '虎']),
    },
  },
})

/**
 * Eight numbers from 1 to 20. The sum's threshold, 84 = 8 × 10.5, can be hit and then ties. The
 * code for the sum's tail joins the codes of the sum cell instead of filling a `sumtail`: 84
 * carries tie, even and small tail. The second row of numbers needs no padding, as 11 to 20 have
 * two digits already.
 */
const KuaiLe10 = describeFamily({
  name: 'KuaiLe10',
  style: 'happy10',
  categories: [LottoCategory.KuaiLe10, LottoCategory.FenFenKuaiLe10],
  winNumLength: 8,
  winNumWidth: 20,
  numShift: 1,
  winNumDigit: 2,
  dataLength: 160,
  posArray: '第一位 第二位 第三位 第四位 第五位 第六位 第七位 第八位'.split(' '),
  historyFiltersMobile: [
    numberFilters(1, 10, 2),
    numberFilters(11, 20),
    [
      ...filters([Code.JOIN_ODD, Code.JOIN_EVEN], '合'),
      ...filters([Code.TAIL_BIG, Code.TAIL_SMALL], '尾'),
      ...filters(BALL),
    ],
    filters([
      Code.DIRECTION_EAST,
      Code.DIRECTION_WEST,
      Code.DIRECTION_SOUTH,
      Code.DIRECTION_NORTH,
      Code.COLOR_RED,
      Code.COLOR_GREEN,
      Code.COLOR_WHITE,
    ]),
    [...filters(SUM, '总和'), ...filters([Code.SUM_TAIL_BIG, Code.SUM_TAIL_SMALL], '总尾')],
    filters(DRAGON_TIGER),
  ],
  sumAvg: 84,
  cells: {
    WinArr: balls(classifyKuaiLe10Ball),
    sum: sum((value) => [...classifySum(value, 84), ...classifyTailBigSmall(value % 10, 4.5)]),
    longhu: dragonTigers,
  },
})

/**
 * The trend is that of the sum, not of positions: 28 values for the sums 0 to 27, and no position
 * names. `shape` is told not to wrap, so 0 8 9 is a semi and not a straight. `sumMobile` gathers
 * the joined, extreme and plain codes of the sum, so one cell answers to both rows of sum buttons.
 */
const Lucky28 = describeFamily({
  name: 'Lucky28',
  style: 'pc28',
  categories: [LottoCategory.Lucky28, LottoCategory.FenFenLucky28],
  winNumLength: 3,
  winNumWidth: 28,
  numShift: 0,
  winNumDigit: 2,
  dataLength: 28,
  properties: ['Sum'],
  posArray: [],
  historyFiltersMobile: [
    filters(SHAPES),
    filters([
      Code.SUM_BIGODD,
      Code.SUM_BIGEVEN,
      Code.SUM_SMALLODD,
      Code.SUM_SMALLEVEN,
      Code.EXTREME_BIG,
      Code.EXTRENE_SMALL,
    ]),
    filters(SUM),
  ],
  sumAvg: 13.5,
  cells: {
    WinArr: plainBalls,
    // Only a name and no codes; those are in `sumMobile`, `sumbig` and `sumodd`.
    sum: (draw) => ({ name: String(draw.sum) }),
    sumMobile: sum((value) => [...classifyLucky28Sum(value), ...classifySum(value, 13.5)]),
    sumbig: sumBigSmall(13.5),
    sumodd: sumOddEven,
    special: shape(1, false),
  },
})

/**
 * Twenty numbers from 1 to 80. It has no miss vector, hence the zero length and the empty lists.
 * The threshold 810 is 20 × 40.5 and can be hit, which gives a tie. The last two cells compare how
 * many numbers lie on each half of the board and how many are odd or even.
 */
const Happy8 = describeFamily({
  name: 'Happy8',
  style: 'happy8',
  categories: [LottoCategory.Happy8, LottoCategory.FenFenHappy8],
  winNumLength: 20,
  winNumWidth: 80,
  numShift: 1,
  winNumDigit: 2,
  dataLength: 0,
  properties: [],
  posArray: [],
  disableTrendLine: true,
  historyFiltersMobile: [
    filters([Code.UPDOWN_UP, Code.UPDOWN_MIDDLE, Code.UPDOWN_DOWN, Code.ODDEVEN_ODD, Code.ODDEVEN_EVEN]),
    filters(SUM, '总和'),
  ],
  sumAvg: 810,
  cells: {
    WinArr: plainBalls,
    sum: (draw) => draw.sum,
    sumbig: sumBigSmall(810),
    sumodd: sumOddEven,
    updown: attribute(({ numbers }) => classifyUpDown(numbers, 40.5)),
    oddEven: attribute(({ numbers }) => classifyOddEvenCount(numbers)),
  },
})

const families = [ShiShiCai, ElevenXFive, Kuai3, FC3D, P3P5, KuaiKai, KuaiLe10, Lucky28, Happy8]

/**
 * One entry for each category; those of a family share the same `info` object, so a change to it
 * would show in all of them.
 */
export const categoryHistoryInfos = families.flatMap((info) =>
  info.categories.map((id) => ({ id, info, type: info.type })),
)

/** The family whose draws a category shares; instant draws look like ShiShiCai but keep no history. */
export function displayFamily(category: number) {
  // No family lists the instant category itself, since that would also give it an entry in
  // `categoryHistoryInfos`.
  const shown = category === LottoCategory.MiaoMiaoCai ? LottoCategory.ShiShiCai : category
  // The cast lets a plain number be looked up in a list of enum members. An unknown category gives
  // `undefined`.
  return families.find(({ categories }) => (categories as number[]).includes(shown))
}

/**
 * Callers must expect `undefined` for a category that belongs to no family.
 */
export function getLotteryStyle(category: number) {
  return displayFamily(category)?.style
}
