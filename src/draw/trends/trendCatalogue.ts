/*
 * Builds, once at load time, the table of trends for each lottery family. The helpers turn short
 * lists of names and labels into groups of `SubTrend`. A trend's `type` later selects the columns
 * in `blocksOf`, and the end of its `name` is parsed by `positionsOf` into the positions they
 * cover, so a name is data and not just a key. Since `sides` calls `positionsOf` during loading,
 * `./misses` must be ready before this module and must not import values from it.
 */
import { series } from '@/core/values/lists'
import { positionsOf } from './misses'

/** How a row of a trend table is drawn; those up to `SumWithMiss` show misses. */
export const TrendDrawType = {
  Miss: 0,
  BigSmall: 1,
  OddEven: 2,
  FiveSum: 3,
  ThreeSum: 4,
  SumWithMiss: 5,
  Sum: 6,
  Diff: 7,
  BigSmallRatio: 8,
  OddEvenRatio: 9,
  PrimeSumRatio: 10,
} as const
/**
 * One of the numbers 0 to 10. `blocksOf` has a case for each and no default, so a new kind needs a
 * case there.
 */
export type TrendDrawType = (typeof TrendDrawType)[keyof typeof TrendDrawType]

const T = TrendDrawType

/**
 * One choice in the catalogue, with what is needed to lay out its table.
 */
export interface SubTrend {
  /** Says which figures the trend shows, and at which positions. */
  name: string
  /**
   * The label, in contrast to `name`, which code reads.
   */
  str: string
  /**
   * With `Miss`, `name` must end in its positions, as in "Pos013", or be "PosMid", which has a
   * block of its own.
   */
  type: TrendDrawType
  /** One number an issue, so that a line can join them. */
  isSingle?: boolean
  /** The titles of the columns after the serial. */
  header?: string[]
}

interface TrendGroup {
  title: string
  subTrends: SubTrend[]
}

/** Makes trends of one kind from their names and labels. */
function group(
  title: string,
  type: TrendDrawType,
  trends: Record<string, string>,
  more: Partial<SubTrend> = {},
): TrendGroup {
  // The order of the keys becomes the order of the trends. `more` is spread into each of them, so
  // they share one `header` array.
  return { title, subTrends: Object.entries(trends).map(([name, str]) => ({ name, str, type, ...more })) }
}

/**
 * The trends of big and small and of odd and even; each covers three positions. `titles` are two lists of the
 * positions' names: for the columns of the numbers and for those of their sides.
 */
function sides(ends: string[], label: string[], unit: string, titles: [string[], string[]]): TrendGroup[] {
  // The second entry serves twice: as the start of the trend's name and as its key in
  // `TrendDrawType`.
  const kinds = [
    ['大小走势', 'BigSmall'],
    ['单双走势', 'OddEven'],
  ] as const
  return kinds.map(([title, kind]) => ({
    title,
    subTrends: ends.map((end) => {
      // Turns an end into titles: "F3" gives positions 0, 1 and 2, and so the first three names.
      // Every position must have an entry in the list.
      const pick = (names: string[]) => positionsOf(end).map((position) => names[position] as string)
      // For "F3" with `digits` and no unit, the first kind gives the name "BigSmallF3", the label
      // "万千百" and six titles: three for the numbers, then three for their sides, which take two
      // columns each.
      return {
        name: kind + end,
        str: pick(label).join('') + unit,
        type: T[kind],
        header: titles.flatMap(pick),
      }
    }),
  }))
}

function ratios(positions: string[]): TrendGroup {
  // The ratios must stay in this order: `ratio` fills its six cells from 5:0 to 0:5, after one
  // column for each of the five numbers.
  const header = [...positions, '5:0', '4:1', '3:2', '2:3', '1:4', '0:5']
  return {
    title: '比例',
    subTrends: [
      { name: 'BigSmallRatio', str: '大小比', type: T.BigSmallRatio, header },
      { name: 'OddEvenRatio', str: '单双比', type: T.OddEvenRatio, header },
      { name: 'PrimeSumRatio', str: '质合比', type: T.PrimeSumRatio, header },
    ],
  }
}

/**
 * For groups in which each trend has one number an issue; groups over several positions leave it
 * out.
 */
const single = { isSingle: true }
const digits = ['万', '千', '百', '十', '个']
const ordinals = ['一', '二', '三', '四', '五', '六', '七', '八']
const places = ['冠', '亚', '季', '四', '五', '六', '七', '八', '九', '十']
const nth = ordinals.map((ordinal) => `第${ordinal}位`)
/** Every three positions in a row: "012", "123" and so on. */
const threes = (positions: number) => series(positions - 2).map((p) => `${p}${p + 1}${p + 2}`)
/**
 * `positionsOf` reads these as 012, 123 and 234, the three runs of three that five positions have.
 */
const threeOfFive = ['F3', 'M3', 'R3']
const titled = (titles: string[]) => titles.map((title) => `${title}位`)

/** The trends that a player can choose, by lottery family; the first one opens. */
export const TrendCatalogue: Record<string, TrendGroup[] | undefined> = {
  ShiShiCai: [
    group(
      '单号走势',
      T.Miss,
      { Pos0: '万位', Pos1: '千位', Pos2: '百位', Pos3: '十位', Pos4: '个位' },
      single,
    ),
    group('多号走势', T.Miss, {
      Pos01234: '五星',
      Pos0123: '前四',
      Pos1234: '后四',
      Pos012: '前三',
      Pos123: '中三',
      Pos234: '后三',
      Pos013: '万千十',
      Pos014: '万千个',
      Pos023: '万百十',
      Pos024: '万百个',
      Pos034: '万十个',
      Pos124: '千百个',
      Pos134: '千十个',
      Pos01: '前二',
      Pos34: '后二',
      Pos02: '万百',
      Pos03: '万十',
      Pos04: '万个',
      Pos12: '千百',
      Pos13: '千十',
      Pos14: '千个',
      Pos23: '百十',
      Pos24: '百个',
    }),
    ...sides(threeOfFive, digits, '', [digits, titled(digits)]),
    group(
      '五星和值',
      T.FiveSum,
      { FiveStarSum: '大小单双' },
      { header: ['万', '千', '百', '十', '个', '五星和值', '和值型态'] },
    ),
    group(
      '和值',
      T.Sum,
      { SumArray: '各类' },
      { header: ['万', '千', '百', '十', '个', '前二和值', '前三和值', '中三和值', '后三和值', '后二和值'] },
    ),
    group(
      '跨度',
      T.Diff,
      { DiffArray: '各类' },
      { header: ['万', '千', '百', '十', '个', '前二跨度', '前三跨度', '中三跨度', '后三跨度', '后二跨度'] },
    ),
    ratios(digits),
  ],
  ElevenXFive: [
    group(
      '单号走势',
      T.Miss,
      { Pos0: '第一位', Pos1: '第二位', Pos2: '第三位', Pos3: '第四位', Pos4: '第五位', PosMid: '中位' },
      single,
    ),
    group('多号走势', T.Miss, { Pos01234: '五星', Pos012: '前三', Pos01: '前二' }),
    ...sides(threeOfFive, ordinals, '位', [ordinals, nth]),
    ratios(ordinals.slice(0, 5)),
  ],
  Kuai3: [
    group('单号走势', T.Miss, { Pos0: '第一位', Pos1: '第二位', Pos2: '第三位' }, single),
    group('多号走势', T.Miss, { Pos012: '一二三位', Pos01: '一二位', Pos02: '一三位', Pos12: '二三位' }),
    group(
      '三星和值',
      T.ThreeSum,
      { ThreeStarSum: '大小单双' },
      { header: ['一', '二', '三', '三星和值', '和值型态'] },
    ),
  ],
  KuaiKai: [
    group(
      '单号走势',
      T.Miss,
      {
        Pos0: '冠军',
        Pos1: '亚军',
        Pos2: '季军',
        Pos3: '第四名',
        Pos4: '第五名',
        Pos5: '第六名',
        Pos6: '第七名',
        Pos7: '第八名',
        Pos8: '第九名',
        Pos9: '第十名',
      },
      single,
    ),
    group('多号走势', T.Miss, { Pos01234: '前五', Pos0123: '前四', Pos012: '前三', Pos01: '前二' }),
    ...sides(threes(10), places, '', [places, titled(places)]),
    group(
      '和值',
      T.Sum,
      { SumArray: '各类' },
      { header: ['冠', '亚', '季', '四', '五', '六', '七', '八', '九', '十', '冠亚和值', '前三和值'] },
    ),
  ],
  KuaiLe10: [
    group(
      '单号走势',
      T.Miss,
      {
        Pos0: '第一球',
        Pos1: '第二球',
        Pos2: '第三球',
        Pos3: '第四球',
        Pos4: '第五球',
        Pos5: '第六球',
        Pos6: '第七球',
        Pos7: '第八球',
      },
      single,
    ),
    ...sides(threes(8), ordinals, '位', [nth, nth]),
    group(
      '和值',
      T.SumWithMiss,
      { SumArray: '各类' },
      { header: ['1', '2', '3', '4', '5', '6', '7', '8', '总和大小', '总和单双', '总尾大小', '总和和值'] },
    ),
  ],
  Lucky28: [
    group('大小走势', T.BigSmall, { BigSmall: '总和' }, { header: ['总和大小'] }),
    group('单双走势', T.OddEven, { OddEven: '总和' }, { header: ['总和单双'] }),
    group('和值', T.SumWithMiss, { SumArray: '总和' }, single),
  ],
  Happy8: [group('和值', T.SumWithMiss, { SumArray: '各类' }, { header: ['总和大小', '总和单双', '总和'] })],
}
