import {
  type AttributeCell,
  classifyDragonTiger,
  classifyThreeSpecial,
  type DrawAttributeCode,
  describeAttribute,
} from './attributes'

type PlainCell = Pick<AttributeCell, 'name'>

/** What the players bet on in a draw; each lottery family fills the cells that it has. */
export interface DrawCells {
  WinArr?: AttributeCell[] | PlainCell[]
  WinArr2?: AttributeCell[]
  sum?: AttributeCell | PlainCell | number
  sumMobile?: AttributeCell
  sumtail?: AttributeCell
  sumbig?: AttributeCell
  sumodd?: AttributeCell
  longhu?: AttributeCell | AttributeCell[]
  special?: AttributeCell
  f3?: AttributeCell
  m3?: AttributeCell
  b3?: AttributeCell
  updown?: AttributeCell
  oddEven?: AttributeCell
}

export interface Draw {
  texts: string[]
  numbers: number[]
  sum: number
}

/** The functions that make the cells of a family's draws. */
export type CellMakers = { [Field in keyof DrawCells]: (draw: Draw) => DrawCells[Field] }

type Classify = (value: number) => DrawAttributeCode[]

export function sumOf(numbers: readonly number[]) {
  return numbers.reduce((sum, number) => sum + number, 0)
}

export function readDraw(texts: string[]): Draw {
  const numbers = texts.map((text) => parseInt(text, 10))
  return { texts, numbers, sum: sumOf(numbers) }
}

export function makeCells(makers: CellMakers, draw: Draw): DrawCells {
  return Object.fromEntries(Object.entries(makers).map(([field, make]) => [field, make(draw)]))
}

export function balls(classify: Classify) {
  return ({ texts, numbers }: Draw) =>
    texts.map((name, i) => ({ name, type: classify(numbers[i] as number) }))
}

export function plainBalls({ texts }: Draw) {
  return texts.map((name) => ({ name }))
}

function valueCell(value: number, classify: Classify) {
  return { name: String(value), type: classify(value) }
}

export function sum(classify: Classify) {
  return (draw: Draw) => valueCell(draw.sum, classify)
}

export function sumOfFirst(count: number, classify: Classify) {
  return ({ numbers }: Draw) => valueCell(sumOf(numbers.slice(0, count)), classify)
}

export function sumTail(classify: Classify) {
  return (draw: Draw) => valueCell(draw.sum % 10, classify)
}

export function attribute(classify: (draw: Draw) => DrawAttributeCode[]) {
  return (draw: Draw) => describeAttribute(classify(draw))
}

/** Positions count from 1. */
export function dragonTiger(a: number, b: number) {
  return attribute(({ numbers }) => classifyDragonTiger(numbers[a - 1] as number, numbers[b - 1] as number))
}

/** The first number against the last, the second against the last but one, and so on. */
export function dragonTigers(draw: Draw) {
  const { length } = draw.numbers
  return draw.numbers.slice(0, length / 2).map((_, i) => dragonTiger(i + 1, length - i)(draw))
}

/** The shape of the three numbers that begin at a position. */
export function shape(from: number, wrap = true) {
  return attribute(({ numbers }) => {
    const [a, b, c] = numbers.slice(from - 1) as [number, number, number]
    return classifyThreeSpecial(a, b, c, wrap)
  })
}
