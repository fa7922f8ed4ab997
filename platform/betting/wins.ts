import { classifyThreeSpecial, describeAttribute } from '@/lottery/draws/attributes'
import { readDraw, sumOf } from '@/lottery/draws/cells'
import { combinations, combinationsOfLots } from '@/plays/model/count'
import type { Award, NumberCell } from '@/plays/model/types'
import { outcomeMarks } from '@/roads/marks'
import { baccarat, type Rule, sanGon } from '@/roads/outcomes'
import { randomOf } from '../drawnNumbers'
import type { Selection } from './playSets'

/** The drawn numbers at the positions that a bet is about. */
export interface Draw {
  /** The whole result, joined by commas. */
  result: string
  numbers: string[]
  values: number[]
  drum: Drum
}

/** What a game draws from: its lowest and highest number, and whether one can come twice. */
export interface Drum {
  low: number
  high: number
  repeats: boolean
}

type Win = (play: Selection, draw: Draw) => number
type CellTest = (cell: NumberCell, row: number, draw: Draw) => boolean

const spanOf = (values: readonly number[]) => Math.max(...values) - Math.min(...values)

/** A cell without an award of its own wins the one that is named after its number, if there are several. */
function prizeOfCell({ codes, awards }: Selection, { award, value }: NumberCell) {
  if (award) return award.prize
  const isNamed = ([key]: [string, Award]) => key.split(/\D+/).includes(`${Number(value)}`)
  const [, named] = Object.entries(codes[0]?.awards ?? {}).find(isNamed) ?? []
  return (named ?? awards[0])?.prize ?? 0
}

const PRIMES = [1, 2, 3, 5, 7]

/**
 * Whether the text of a cell, a number or words such as 总和大单 and 尾小, is true of a value. The middle counts as 小
 * unless it is 和.
 */
function fits(text: string, value: number, middle: number, hasTie = false): boolean {
  const [, subject, words = ''] = /^(总和|总尾|总|尾|合(?=.))?(.*)$/.exec(text) ?? []
  if (words && !Number.isNaN(Number(words))) return Number(words) === value
  if (subject?.endsWith('尾')) return fits(words, value % 10, 4.5)
  if (subject === '合') return fits(words, sumOf([...`${value}`].map(Number)), middle)
  const isTie = hasTie && value === middle
  const facts: Record<string, boolean> = {
    大: value > middle,
    小: value <= middle && !isTie,
    单: value % 2 === 1,
    双: value % 2 === 0,
    质: PRIMES.includes(value),
    合: !PRIMES.includes(value),
    和: isTie,
  }
  return [...words].every((word) => facts[word])
}

/** The middle value of a sum of `count` numbers. */
const middleOf = ({ low, high }: Drum, count: number) => ((low + high) / 2) * count

const isSum: CellTest = ({ value }, _, { values, drum }) =>
  fits(value, sumOf(values), middleOf(drum, values.length), values.length > 5)

const isSpan: CellTest = ({ value }, _, { values, drum: { low, high, repeats } }) =>
  fits(value, spanOf(values), (high - low + (repeats ? 0 : values.length - 1)) / 2)

const isEndOfSum: CellTest = ({ value }, _, { values }) => Number(value) === sumOf(values) % 10

/** 牌点 run from 1 to 10. */
const isCardPoints: CellTest = ({ value }, _, { values }) => fits(value, sumOf(values) % 10 || 10, 5.5)

/** The number that a cell is about: its text may have a place for every position. */
const valueAt = ({ value }: NumberCell, row: number, { values }: Draw) =>
  values[value.includes(',') ? value.search(/[^,]/) : row] ?? -1

const isAtPosition: CellTest = (cell, row, draw) =>
  fits(cell.value.replace(/,/g, ''), valueAt(cell, row, draw), Math.floor(draw.drum.high / 2) + 0.5)

const isDrawn: CellTest = ({ value }, _, { numbers }) => numbers.includes(value)
const isNotDrawn: CellTest = (...args) => !isDrawn(...args)

/** 组选 pays by how often numbers repeat in the draw: the chance of a pattern is that of all its orders. */
function patternPrize({ awards, codes }: Selection, { numbers, drum: { low, high, repeats } }: Draw) {
  if (!repeats || !/NumberMatch|TwoDanXuan/.test(codes[0]?.betTypeId ?? '')) return awards[0]?.prize ?? 0
  let orders = 1
  numbers.forEach((number, i) => {
    orders *= (i + 1) / numbers.slice(0, i + 1).filter((one) => one === number).length
  })
  const outcomes = (high - low + 1) ** numbers.length
  const isPattern = ({ probNume, probDeno }: Award) => probNume * outcomes === Math.round(orders) * probDeno
  return awards.find(isPattern)?.prize ?? 0
}

/** Every right cell wins, or where a cell stands for several bets, one of these. */
function cells(isRight: CellTest): Win {
  return (play, draw) => {
    const right = play.selectedNumbers.flatMap((row, r) => row.filter((cell) => isRight(cell, r, draw)))
    if (play.spec.count) return right.length ? patternPrize(play, draw) : 0
    return sumOf(right.map((cell) => prizeOfCell(play, cell)))
  }
}

/** Rows are positions; a bet has one cell of as many rows as the play has stars. */
const positions: Win = (play, draw) => {
  if (!play.spec.count) return cells(isAtPosition)(play, draw)
  const hits = play.selectedNumbers.map((row, r) => row.filter((cell) => isAtPosition(cell, r, draw)).length)
  return combinationsOfLots(hits, play.nStar) * (play.awards[0]?.prize ?? 0)
}

/** 组选: the digits that come most often stand in the first row, all others in the last. */
const group: Win = (play, draw) => {
  const { numbers } = draw
  const timesOf = (number: string) => numbers.filter((one) => one === number).length
  const most = Math.max(...numbers.map(timesOf))
  const [first = [], last = first] = play.selectedNumbers
  const isCovered = numbers.every((number) =>
    (timesOf(number) === most ? first : last).some(({ value }) => value === number),
  )
  return isCovered ? patternPrize(play, draw) : 0
}

/**
 * Wins if all numbers of a combination are drawn, or if it contains all that are drawn. The numbers of the first row
 * are part of every combination.
 */
const choice: Win = ({ selectedNumbers, awards, nStar }, { numbers }) => {
  const drawn = [...new Set(numbers)]
  const hitsIn = (row: readonly NumberCell[]) => row.filter(({ value }) => drawn.includes(value)).length
  const free = selectedNumbers.at(-1) ?? []
  const fixed = selectedNumbers.length > 1 ? (selectedNumbers[0] ?? []) : []
  const [hits, fixedHits] = [hitsIn(free), hitsIn(fixed)]
  const bets =
    nStar <= numbers.length
      ? Number(fixedHits === fixed.length) * combinations(hits, nStar - fixed.length)
      : Number(fixedHits + hits === drawn.length) *
        combinations(free.length - hits, nStar - fixed.length - hits)
  return bets * (awards[0]?.prize ?? 0)
}

/** Each combination wins by how many of its numbers are drawn. The award keys end in that count. */
const drawnCount: Win = ({ selectedNumbers, codes, nStar }, { numbers }) => {
  const chosen = selectedNumbers.flat()
  const hits = chosen.filter(({ value }) => numbers.includes(value)).length
  const wins = Object.entries(codes[0]?.awards ?? {}).map(([key, { prize }]) => {
    const count = Number(key.slice(-1))
    return combinations(hits, count) * combinations(chosen.length - hits, nStar - count) * prize
  })
  return sumOf(wins)
}

/** 直选组合: apart from the whole bet, its last numbers also win alone, each group with an award of its own. */
const combination: Win = ({ selectedNumbers, awards }, { numbers }) => {
  const wins = awards.map(({ prize }, first) =>
    selectedNumbers.reduce((bets, row, r) => {
      const isRight = row.some(({ value }) => value === numbers[r])
      return bets * (r < first ? row.length : Number(isRight))
    }, prize),
  )
  return sumOf(wins)
}

/** Wins if two numbers are drawn side by side, in the order of the rows or, with one row, in any order. */
const neighbours: Win = ({ selectedNumbers: [first = [], second = first], awards }, { numbers }) => {
  const has = (row: readonly NumberCell[], number = '') => row.some(({ value }) => value === number)
  const pairs = numbers.filter((number, i) => has(first, number) && has(second, numbers[i + 1]))
  return pairs.length * (awards[0]?.prize ?? 0)
}

/** Wins if a number is drawn at least this many times. */
const repeated = (times: number) =>
  cells(({ value }, _, { numbers }) => numbers.filter((one) => one === value).length >= times)

/** The stake, which a tie gives back. */
const stakeOf = ({ awards }: Selection) =>
  awards.find(({ probNume, probDeno }) => probNume === probDeno)?.prize ?? 0

/** 龙 is the first number, 虎 the last. Where the play has no 和, a tie gives the stake back. */
const dragonTiger: Win = (play, { values }) => {
  const [dragon = 0, tiger = 0] = [values[0], values.at(-1)]
  const right = dragon > tiger ? '龙' : '虎'
  const wins = play.selectedNumbers.flat().map((cell) => {
    if (dragon === tiger) return cell.value === '和' ? prizeOfCell(play, cell) : stakeOf(play)
    return cell.value === right ? prizeOfCell(play, cell) : 0
  })
  return sumOf(wins)
}

/** In draws of five balls out of eleven, a ball 11 and a sum of 30 are ties. */
const sidesOfEleven =
  (isRight: CellTest, tie: number, of: (cell: NumberCell, draw: Draw) => number): Win =>
  (play, draw) => {
    const isTie = play.selectedNumbers.flat().some((cell) => of(cell, draw) === tie)
    return isTie ? stakeOf(play) : cells(isRight)(play, draw)
  }

/** Typed entries win as a whole: in their order, in any order, or as part of the draw. */
const entries: Win = (play, draw) => {
  const { numbers } = draw
  const key = play.codes[0]?.betTypeId ?? ''
  const isRight = (entry: string) => {
    const typed = draw.drum.repeats ? [...entry] : entry.split(' ')
    if (/PositionMatch/.test(key)) return typed.every((number, i) => number === numbers[i])
    if (/NumberMatch/.test(key)) return [...typed].sort().join() === [...numbers].sort().join()
    const [few, many] = typed.length < numbers.length ? [typed, numbers] : [numbers, typed]
    return few.every((number) => many.includes(number))
  }
  return (play.textNumber?.correct.filter(isRight).length ?? 0) * patternPrize(play, draw)
}

/** Compares hands as the road maps do. */
const isBetterHand =
  (compare: Rule): CellTest =>
  ({ value }, _row, { numbers }) =>
    outcomeMarks[compare(readDraw(numbers))]?.text === value.charAt(0)

/** 5单0双 and the like. */
const isCountOfOdd: CellTest = ({ value }, _row, { values }) =>
  Number.parseInt(value, 10) === values.filter((number) => number % 2).length

const isMedian: CellTest = ({ value }, _row, { values }) =>
  Number(value) === [...values].sort((a, b) => a - b)[(values.length - 1) / 2]

const isPairOfHand: CellTest = ({ value }, _row, { values: [a, b, , c, d] }) =>
  value === '庄对' ? a === b : c === d

/** The shape of three numbers, such as 顺子. */
const isShape: CellTest = ({ value }, _row, { values: [a = 0, b = 0, c = 0] }) =>
  describeAttribute(classifyThreeSpecial(a, b, c)).name === value

/** The 牛 of five numbers from 1 to 10, which is 牛牛; 0 if no three of them add up to tens. The other two tell it. */
function niuOf(values: readonly number[]) {
  const points = values.map((value) => Math.min(value, 10))
  const niu = sumOf(points) % 10
  const hasNiu = points.some((a, i) => points.slice(i + 1).some((b) => (a + b) % 10 === niu))
  return hasNiu ? niu || 10 : 0
}

const isNiu: CellTest = ({ value }, _row, { values }) => {
  const niu = niuOf(values)
  if (value === '无牛') return !niu
  return value === '牛牛' ? niu === 10 : niu > 0 && fits(value.replace('牛', ''), niu, 5.5)
}

const hands: Record<string, string> = {
  5: '五条',
  41: '炸弹',
  32: '葫芦',
  311: '三条',
  221: '两对',
  2111: '单对',
}

/** Five numbers as a hand of cards, in which 0 follows 9. */
const isHand: CellTest = ({ value }, _row, { values }) => {
  const counts = [...new Set(values)].map((one) => values.filter((other) => other === one).length)
  const hand = hands[counts.sort((a, b) => b - a).join('')]
  const isStraight = values.some((low) => [1, 2, 3, 4].every((step) => values.includes((low + step) % 10)))
  return value === (hand ?? (isStraight ? '顺子' : '散号'))
}

/** Plays that aren't worked out from the numbers: the result lets them win as often as their chance says. */
const byChance: Win = (play, { result }) => {
  const wins = (award: Award | null | undefined, bets: number, text: string) => {
    if (!award) return 0
    const chances = award.probNume * bets
    const luck = randomOf(`${result} ${text}`)(award.probDeno)
    return Math.floor((chances + luck) / award.probDeno) * award.prize
  }
  if (play.spec.count) return wins(play.awards.at(-1), play.count, play.number)
  return sumOf(play.selectedNumbers.flat().map((cell) => wins(cell.award ?? play.awards[0], 1, cell.value)))
}

/** How plays win, by their keys; the first that fits counts. */
const rules: readonly (readonly [RegExp, Win])[] = [
  [/^OddEvenForR1Star2/, sidesOfEleven(isAtPosition, 11, (cell, draw) => valueAt(cell, 0, draw))],
  [
    /^SumOddEvenFor5Star2/,
    sidesOfEleven(isSum, 30, ({ value }, { values }) => (/大|小/.test(value) ? sumOf(values) : 0)),
  ],
  [/LongHu(?!Bau)/, dragonTiger],
  [/^BaiJia(Zhuang|Xiam)Pair/, cells(isPairOfHand)],
  [/^BaiJia(ZhuangYing|XiamYing|HeJu)/, cells(isBetterHand(baccarat))],
  [/^SanGonLeftRightHe/, cells(isBetterHand(sanGon))],
  [/DigitInOneOfSum/, cells(isEndOfSum)],
  [/Sum|HeZhi|DianShu|^LUCKY28NumberMatch|^BigSmallOddEven$/, cells(isSum)],
  [/Diff$|KuaDu/, cells(isSpan)],
  [/PaiDian/, cells(isCardPoints)],
  [/^SpecialFor5StarX1/, repeated(1)],
  [/^SpecialFor5StarX2|^KUAI3TwoSelectDouble/, repeated(2)],
  [/^SpecialFor5StarX3|^KUAI3ThreeDanXuan/, repeated(3)],
  [/^SpecialFor5StarX4/, repeated(4)],
  [/^KUAI3ThreeTongXuan/, cells((_cell, _row, { values }) => spanOf(values) === 0)],
  [
    /^KUAI3StraightTongXuan/,
    cells((_cell, _row, { values }) => new Set(values).size === 3 && spanOf(values) === 2),
  ],
  [/^CombinationFor/, combination],
  [
    /NumberPositionMatch|ZiYouShuangMian|OddEvenFor|^TailBigSmall|^CombinedOddEven|^PrimeComposite/,
    positions,
  ],
  [/NumberMatchionFor/, cells(isDrawn)],
  [/^CustomizedNumber/, drawnCount],
  [/Dantuo|ArbitraryPosition|^CustomizedPositionD\d|^KUAI3\w+Difference$/, choice],
  [/NumberMatchFor|^KUAI3TwoDanXuan/, group],
  [/NotMatch/, cells(isNotDrawn)],
  [/^GuessMatch|^KUAI3Match$/, cells(isDrawn)],
  [/^NumberMatch(Non)?OrderFor2Star$/, neighbours],
  [/^OddEven$/, cells(isCountOfOdd)],
  [/^SelectMedian$/, cells(isMedian)],
  [/^OtherFor[FML]3StarSpecial/, cells(isShape)],
  [/^NiuNiuStud/, cells(isHand)],
  [/^NiuNiu/, cells(isNiu)],
  [
    /^XingTaiTongXuanFor([FL][34]|M3|5)Star$|^BaiJia(ZhongFu|Straight|OddEven|BigSmall)$|^SanGonBigSmall/,
    byChance,
  ],
  [/^(Straight|HalfStraight|Various|All(Big|Small|Odd|Even)C3|SanJunBigSmallOddEven|DuanPai)$/, byChance],
  [/^(UpOrDownBoard|OddOrEvenBoard|WuXing|EastSouthWestNorth)$/, byChance],
  [/^LUCKY28(BaoShunDui|ExtremeBigSmallRange6)(_B)?$/, byChance],
]

function ruleOf(key: string) {
  const rule = rules.find(([keys]) => keys.test(key))
  if (!rule) throw new Error(`Nothing says how ${key} wins`)
  return rule[1]
}

/** What a bet wins in one draw, in yuan at multiple 1. */
export function winOf(play: Selection, draw: Draw) {
  const win = play.textNumber ? entries : ruleOf(play.codes[0]?.betTypeId ?? '')
  return win(play, draw)
}
