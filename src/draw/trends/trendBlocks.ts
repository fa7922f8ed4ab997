import { series } from '@/core/values/lists'
import { type Draw, sumOf } from '@/lottery/draws/cells'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import { numbersOf } from '../ballNames'
import { ball, plain, quiet, type SheetCell, type Tone, toned, writtenSum } from '../sheet/sheet'
import type { MissJson } from '../state/issueRecords'
import { missesAt, positionsOf, sideMisses } from './misses'
import { type SubTrend, TrendDrawType } from './trendCatalogue'

interface Drawn extends Draw {
  /** Nothing while the server has not counted the issue. */
  misses?: MissJson
}

/** Columns that belong together. */
export interface Block {
  columns: number
  cells(drawn: Drawn): SheetCell[]
  /** The cells of an issue that is not drawn yet. By default "-1" in every column. */
  waiting?: SheetCell[]
  /** The misses, a column each, that the statistics under the table count. */
  counted?(misses: MissJson): readonly number[]
}

export const repeat = (text: string, times: number) => series(times).map(() => plain(text))

/** Where the positions' sums and spans are taken: first and last position of each column. */
const stretches: Record<string, [number, number][] | undefined> = {
  ShiShiCai: [
    [0, 1],
    [0, 2],
    [1, 3],
    [2, 4],
    [3, 4],
  ],
  KuaiKai: [
    [0, 1],
    [0, 2],
  ],
}

const valueTones: Record<string, Tone[] | undefined> = {
  ShiShiCai: ['green', 'orange', 'red', 'grey', 'purple', 'yellow'],
  ElevenXFive: ['green', 'grey', 'orange', 'red', 'purple', 'yellow'],
  KuaiKai: ['green', 'grey'],
}

const outcomeTones: Record<string, Tone> = { 大: 'green', 小: 'grey', 单: 'orange', 双: 'red', 和: 'purple' }
const outcome = (text: string) => toned(text, outcomeTones[text] ?? 'grey')

const isComposite = (number: number) => [0, 4, 6, 8, 9, 10].includes(number)

function numbers(positions: number[]): Block {
  return { columns: positions.length, cells: ({ texts }) => positions.map((p) => plain(texts[p] ?? '')) }
}

const total: Block = { columns: 1, cells: ({ sum }) => [plain(sum)] }

/** The numbers of a short draw and their sum, written out. */
const equation: Block = {
  columns: 1,
  cells: ({ texts }) => [plain(writtenSum(texts))],
  waiting: [plain(writtenSum())],
}

/** Coloured balls with a value for each stretch of positions. */
function stretchValues(name: string, measure: (numbers: number[]) => number): Block {
  const ends = stretches[name] ?? []
  return {
    columns: ends.length,
    cells: (drawn) =>
      ends.map(([from, to], i) =>
        toned(measure(drawn.numbers.slice(from, to + 1)), valueTones[name]?.[i] ?? 'grey'),
      ),
  }
}

/** Six ratios of five numbers; `isSecond` tells what the second figure of the ratio counts. */
function ratio(name: string, isSecond: (number: number) => boolean): Block {
  return {
    columns: 6,
    cells: (drawn) => {
      const count = drawn.numbers.filter(isSecond).length
      return series(6).map((second) => {
        const text = `${5 - second}:${second}`
        return second === count ? toned(text, valueTones[name]?.[second] ?? 'grey') : quiet(text)
      })
    },
  }
}

/** The numbers as a family writes them in the head of a trend: all as long as the largest. */
export function numberLabels(family: HistoryFamilyInfo) {
  const { name, numShift, winNumWidth } = family
  return numbersOf(family, name === 'Lucky28' ? 1 : `${numShift + winNumWidth - 1}`.length)
}

/** What the rows of a trend consist of, from left to right. `miss` draws the figure of an outcome that did not come. */
export function blocksOf(
  family: HistoryFamilyInfo,
  trend: SubTrend,
  miss: (value: number) => SheetCell,
): Block[] {
  const { name, winNumLength } = family
  const all = numbers(series(winNumLength))

  /** A column for each outcome: its mark when it came, else for how long it has stayed away. */
  function outcomes(
    marks: ((times?: number) => SheetCell)[],
    counted: (misses: MissJson) => readonly number[],
    unknown = '',
  ): Block {
    return {
      columns: marks.length,
      counted,
      cells: ({ misses }) => {
        const values = misses ? counted(misses) : []
        return marks.map((mark, i) => {
          const value = values[i]
          if (value === undefined) return quiet(unknown)
          if (value > 0) return miss(value)
          return mark(value < 0 ? 1 - value : undefined)
        })
      },
    }
  }
  const words = (texts: string, counted: (misses: MissJson) => readonly number[], unknown?: string) =>
    outcomes(
      Array.from(texts, (text) => () => outcome(text)),
      counted,
      unknown,
    )
  const balls = (counted: (misses: MissJson) => readonly number[], unknown?: string) =>
    outcomes(
      numberLabels(family).map((label) => (times) => ball(label, times)),
      counted,
      unknown,
    )
  const sumSides = ({ SumOddEven = [] }: MissJson) => SumOddEven

  function sides(side: 'BigSmall' | 'OddEven', texts: string) {
    if (name === 'Lucky28') {
      const from = side === 'BigSmall' ? 0 : 2
      return [equation, words(texts, (misses) => sumSides(misses).slice(from, from + 2))]
    }
    const positions = positionsOf(trend.name)
    return [numbers(positions), words(texts.repeat(3), (misses) => sideMisses(positions, misses, side))]
  }

  function sumWithMiss(): Block[] {
    if (name === 'Lucky28') return [balls(({ Sum = [] }) => Sum, '-1')]
    if (name === 'Happy8') {
      const counted = ({ SumOddEven, Sum }: MissJson) =>
        SumOddEven && Sum ? [SumOddEven[0] ?? 0, Sum[0] ?? 0, ...SumOddEven.slice(1)] : []
      return [words('大和小单双', counted, '-'), total]
    }
    const tie = { columns: 1, cells: ({ sum }: Draw) => [sum === 84 ? outcome('和') : plain('')] }
    const blocks = [
      words('大', (misses) => sumSides(misses).slice(0, 1)),
      tie,
      words('小单双', (misses) => sumSides(misses).slice(1)),
      words('大小', ({ SumLast = [] }) => SumLast),
      { columns: 1, cells: ({ sum }: Draw) => [miss(sum)] },
    ]
    return [all, ...blocks.map((block) => ({ ...block, counted: undefined }))]
  }

  const T = TrendDrawType
  switch (trend.type) {
    case T.Miss:
      return trend.name === 'PosMid'
        ? [middleNumber(numberLabels(family))]
        : [balls((misses) => missesAt(positionsOf(trend.name), misses, family))]
    case T.BigSmall:
      return sides('BigSmall', '大小')
    case T.OddEven:
      return sides('OddEven', '单双')
    case T.FiveSum:
    case T.ThreeSum:
      return [all, total, words('大小单双', sumSides)]
    case T.SumWithMiss:
      return sumWithMiss()
    case T.Sum:
      return [all, stretchValues(name, sumOf)]
    case T.Diff:
      return [all, stretchValues(name, (drawn) => Math.max(...drawn) - Math.min(...drawn))]
    case T.BigSmallRatio:
      return [all, ratio(name, (number) => number < (name === 'ElevenXFive' ? 6 : 5))]
    case T.OddEvenRatio:
      return [all, ratio(name, (number) => number % 2 === 0)]
    case T.PrimeSumRatio:
      return [all, ratio(name, isComposite)]
  }
}

/** The third of five numbers in rising order. */
function middleNumber(labels: string[]): Block {
  const empty = repeat('', labels.length)
  return {
    columns: labels.length,
    waiting: empty,
    cells: (drawn) => {
      const middle = [...drawn.numbers].sort((a, b) => a - b)[2]
      return labels.map((label) => (Number(label) === middle ? ball(label) : plain('')))
    },
  }
}
