import { pairsOf, series } from '@/core/values/lists'

/** Neighbouring draw positions that several plays bet on. */
export interface PositionGroup {
  /** The part of the play keys that names the positions, such as F3Star in NumberPositionMatchForF3StarDouble. */
  readonly key: string
  readonly name: string
  /** Counted from 1 in the order of the draw. Empty if the group combines several others. */
  readonly positions: readonly number[]
}

function group(key: string, name: string, ...positions: number[]): PositionGroup {
  return { key, name, positions }
}

/** The five digits of an SSC draw: 万 1, 千 2, 百 3, 十 4, 个 5. */
export const sscPositions = {
  five: group('5Star', '五星', 1, 2, 3, 4, 5),
  four: group('4Star', '四星', 2, 3, 4, 5),
  frontFour: group('F4Star', '前四', 1, 2, 3, 4),
  backFour: group('L4Star', '后四', 2, 3, 4, 5),
  frontBackFour: group('FL4Star', '前后四星'),
  frontThree: group('F3Star', '前三', 1, 2, 3),
  middleThree: group('M3Star', '中三', 2, 3, 4),
  backThree: group('L3Star', '后三', 3, 4, 5),
  frontMiddleBackThree: group('FML3Star', '前中后三星'),
  frontBackThree: group('FL3Star', '前后三星'),
  frontTwo: group('F2Star', '前二', 1, 2),
  backTwo: group('L2Star', '后二', 4, 5),
  frontBackTwo: group('FL2Star', '前后二星'),
}

/** The three digits of a FuCai3D draw: 百 1, 十 2, 个 3. */
export const fuCai3DPositions = {
  all: group('R1Star', '三星', 1, 2, 3),
  three: group('3Star', '三星', 1, 2, 3),
  frontTwo: group('F2Star', '前二', 1, 2),
  backTwo: group('L2Star', '后二', 2, 3),
}

export type ThreeDigitPositions = typeof fuCai3DPositions

/** The five digits of a P3P5 draw; the three-star plays bet on the first three. */
export const p3p5Positions = {
  all: group('P5R1Star', '五星', 1, 2, 3, 4, 5),
  three: group('P53Star', '三星', 1, 2, 3),
  frontTwo: group('P5F2Star', '前二', 1, 2),
  backTwo: group('P5L2Star', '后二', 4, 5),
}

/** The digits of a QiXingCai draw that its plays bet on: 千 1, 百 2, 十 3, 个 4. */
export const qiXingCaiPositions = group('F4Star', '四星', 1, 2, 3, 4)

/** All pairs of the first `count` positions: "12", "13" ... */
export function positionPairs(count: number) {
  return pairsOf(series(count, 1)).map((pair) => pair.join(''))
}

/** The name of a ball by its position, counted from 1. */
export function ballName(position: number) {
  return `第${'一二三四五六七八九十'[position - 1]}球`
}
