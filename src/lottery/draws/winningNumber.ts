/*
 * Puts a lottery issue into display text in two steps. describeWinningNumber finds the family of
 * the category, reads the numbers and builds the family's cells, then fills one flat object in
 * which the values of other styles are empty strings. drawGroups takes that object and chooses by
 * its style which fields appear under which captions. A category without a family still gets its
 * numbers and sum, but no groups.
 */
import { LotteryWinNumLength, type LottoCategory } from '@/core/constants'
import { attributeText, classifyBigSmall, type DrawAttributeCode } from './attributes'
import { type DrawCells, makeCells, readDraw } from './cells'
import { displayFamily, type LotteryStyle } from './families'
import { type RankingRow, rankPairs } from './rankPairs'

export interface WinningNumber {
  categoryId: number
  /** The drawn numbers joined by commas; empty until drawn. */
  winningNumber: string
  /** The numbers that a derived draw was made from. */
  originalWinningNumber: string
  serialNumber: string
}

/** Values that only one style has, and the cell that each is read from. */
const styleValues = {
  SSCFrontThreeSpeical: ['ssc', 'f3'],
  SSCMiddleThreeSpeical: ['ssc', 'm3'],
  SSCBackThreeSpeical: ['ssc', 'b3'],
  SSCLongHu: ['ssc', 'longhu'],
  PK10Sum: ['pk10', 'sum'],
  PK10LongHu: ['pk10', 'longhu'],
  ElevenXFiveLongHu: ['elevfive', 'longhu'],
  Happy10LongHu: ['happy10', 'longhu'],
  PL35Sum: ['pl35', 'sum'],
  PL35FrontThree: ['pl35', 'special'],
  Happy8UpDown: ['happy8', 'updown'],
  Happy8OddEven: ['happy8', 'oddEven'],
} as const satisfies Record<string, [LotteryStyle, keyof DrawCells]>

/**
 * The keys come from styleValues, so a row added there also becomes a field of
 * WinningNumberDisplay.
 */
type StyleValues = Record<keyof typeof styleValues, string>

/** A drawn issue in words, as the draw lobby and the betting pages show it. */
export interface WinningNumberDisplay extends StyleValues {
  style?: LotteryStyle
  serialNumber: string
  isDraw: boolean
  numberArr: string[]
  numberSum: number | '?'
  /**
   * Splits at a fixed 22 for any category, so 23 is 大, whereas SumBigSmall goes by the family's
   * own average.
   */
  numberSumBigsmall: string
  numberSumOddeven: string
  Sum: number | ''
  SumBigSmall: string
  SumOddEven: string
  /**
   * Goes by the last digit of the sum: 84 ends in 4, so 小; 5 and above is 大.
   */
  SumTail: string
  PK10FirstThree: string[]
  ComputedKENOPK10?: RankingRow[]
}

export function describeWinningNumber(issue: WinningNumber): WinningNumberDisplay {
  const family = displayFamily(issue.categoryId)
  const isDraw = issue.winningNumber !== ''
  const numberArr = isDraw
    ? issue.winningNumber.split(',')
    : Array<string>(LotteryWinNumLength[issue.categoryId as LottoCategory] ?? 0).fill('?')
  // This also runs on the question marks of an undrawn issue, so whatever is taken from its sum
  // must depend on isDraw.
  const draw = readDraw(numberArr)
  // A draw whose count of numbers differs from the family's gets no cells: the values read from
  // them turn out empty, while the sums are still shown.
  const cells =
    isDraw && family?.winNumLength === numberArr.length ? makeCells(family.cells, draw) : undefined
  // Goes through all of styleValues, which the cast below relies on: for an ssc draw PK10Sum is
  // present, but empty.
  const valuesOfStyle = Object.entries(styleValues).map(([name, [style, field]]) => [
    name,
    style === family?.style ? cellText(cells?.[field]) : '',
  ])
  const oddEven = draw.sum % 2 ? '单' : '双'

  return {
    ...(Object.fromEntries(valuesOfStyle) as StyleValues),
    style: family?.style,
    serialNumber: issue.serialNumber,
    isDraw,
    numberArr,
    numberSum: isDraw ? draw.sum : '?',
    numberSumBigsmall: isDraw ? (draw.sum > 22 ? '大' : '小') : '?',
    numberSumOddeven: isDraw ? oddEven : '?',
    Sum: isDraw ? draw.sum : '',
    SumBigSmall: isDraw && family ? words(classifyBigSmall(draw.sum, family.sumAvg, true)) : '',
    SumOddEven: isDraw ? oddEven : '',
    SumTail: isDraw ? (draw.sum % 10 >= 5 ? '大' : '小') : '',
    PK10FirstThree: [0, 1, 2].map((i) => {
      // Without pk10 cells, or for a ball that has no type, the entry is an empty string, so there
      // are three entries in any case.
      const ball = family?.style === 'pk10' && cells?.WinArr?.[i]
      return ball && 'type' in ball ? words(ball.type) : ''
    }),
    ComputedKENOPK10: isDraw ? rankPairs(issue.originalWinningNumber) : undefined,
  }
}

function words(codes: DrawAttributeCode[]) {
  return codes.map(attributeText).filter(Boolean).join('/')
}

/** A cell that shows a number also says what players call it. */
function cellText(cell: DrawCells[keyof DrawCells]): string {
  // Several results in one cell are joined in order, as in 虎/龙/虎/虎/虎 for a pk10 draw.
  if (Array.isArray(cell)) return cell.map(cellText).join('/')
  if (typeof cell !== 'object' || !('type' in cell)) return ''
  const attributes = words(cell.type)
  // A cell named after its attribute shows it once, while a pk10 sum of 11 shows 11/小/单.
  return cell.name === attributes ? attributes : `${cell.name}/${attributes}`
}

interface DrawGroup {
  caption: string
  text: string
}

/**
 * The strict comparison turns only an empty string into a dash, so a sum of 0 would still show as
 * 0.
 */
function group(caption: string, ...values: (string | number)[]): DrawGroup {
  return { caption, text: values.map((value) => (value === '' ? '-' : value)).join('/') }
}

const sumGroup = (draw: WinningNumberDisplay) => group('总和', draw.Sum, draw.SumBigSmall, draw.SumOddEven)

/**
 * The Record type demands a layout for each LotteryStyle, so a new style does not compile until it
 * has one here.
 */
const groupsOfStyle: Record<LotteryStyle, (draw: WinningNumberDisplay) => DrawGroup[]> = {
  ssc: (draw) => [
    sumGroup(draw),
    group('龙虎', draw.SSCLongHu),
    group('前三', draw.SSCFrontThreeSpeical),
    group('中三', draw.SSCMiddleThreeSpeical),
    group('后三', draw.SSCBackThreeSpeical),
  ],
  elevfive: (draw) => [
    group('总和', draw.SumBigSmall, draw.SumOddEven),
    group('总和尾', draw.SumTail),
    group('龙虎', draw.ElevenXFiveLongHu),
  ],
  pk10: (draw) => [
    group('冠亚军和', draw.PK10Sum),
    group('龙虎', draw.PK10LongHu),
    ...['冠军', '亚军', '季军'].map((caption, i) => group(caption, draw.PK10FirstThree[i] ?? '')),
  ],
  happy10: (draw) => [
    { caption: '总和', text: `${draw.SumBigSmall || '-'}/${draw.SumOddEven}` },
    group('总和尾', draw.SumTail),
    group('龙虎', draw.Happy10LongHu),
  ],
  pl35: (draw) => [{ caption: '前三和', text: draw.PL35Sum }, group('前三', draw.PL35FrontThree)],
  happy8: (draw) => [sumGroup(draw), group('上下盘', draw.Happy8UpDown), group('奇偶盘', draw.Happy8OddEven)],
  k3: (draw) => [sumGroup(draw)],
  fc3d: (draw) => [sumGroup(draw)],
  pc28: (draw) => [sumGroup(draw)],
}

/** The attributes under a draw's numbers, as the lobby and the list of recent draws lay them out. */
export function drawGroups(draw: WinningNumberDisplay): DrawGroup[] {
  return draw.style ? groupsOfStyle[draw.style](draw) : []
}
