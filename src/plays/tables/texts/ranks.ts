import { drawnAt, playText, winning } from './playText'

/** Neighbouring positions of a draw in which no number occurs twice. */
export interface Ranks {
  readonly name: string
  readonly positions: readonly number[]
  /** The number of positions in a draw. */
  readonly length: number
}

const numbers = ['01', '02', '03', '04', '05', '06', '07', '08', '09', '10']
const firstNumbers = (n: number) => numbers.slice(0, n)

/** Samples of typed entries with n numbers each. */
function samplesOf(n: number) {
  const starts = n > 5 ? [0, 10 - n] : [0, 1, 2]
  return starts.map((start) => numbers.slice(start, start + n).join(' ')).join(',')
}

export function drawOf({ positions, length }: Ranks, drawn: readonly string[]) {
  return drawnAt(positions, drawn, length).join(' ')
}

export function direct(ranks: Ranks) {
  const { name, positions } = ranks
  const picked = firstNumbers(positions.length)
  return playText(
    `从${name}${positions.length > 1 ? '各选1个号码，号码不能重复' : '选1个号码'}，组成1注。`,
    winning(picked.join(','), drawOf(ranks, picked)),
    `${name}的开奖号码与所选号码逐位相同，即中奖。`,
  )
}

export function typedDirect(ranks: Ranks) {
  const { name, positions } = ranks
  const n = positions.length
  return playText(
    `输入${n}个${n > 1 ? '不同号码，按顺序' : '号码，'}猜${name}，组成1注。`,
    winning(firstNumbers(n).join(' '), drawOf(ranks, firstNumbers(n))),
    `${name}的开奖号码与投注号码逐位相同，即中奖。`,
    samplesOf(n),
  )
}

/** What numbers in any order must match. The example draw wins with the lowest numbers. */
interface Aim {
  readonly guess: string
  readonly draw: string
  readonly tip: string
}

export function anyOrder(ranks: Ranks): Aim {
  return {
    guess: `不限顺序猜${ranks.name}`,
    draw: drawOf(ranks, firstNumbers(ranks.positions.length).reverse()),
    tip: `${ranks.name}的开奖号码与该注号码相同，顺序不限，即中奖。`,
  }
}

/** The aim of plays whose n numbers must all be drawn, at any position. */
export function allDrawn(n: number, draw: string): Aim {
  return {
    guess: `猜开奖号码包含${n > 1 ? '全部这些' : '该'}号码`,
    draw,
    tip: '开奖号码包含该注的全部号码，即中奖。',
  }
}

export function picked(n: number, { guess, draw, tip }: Aim) {
  return playText(`选择${n}个号码，${guess}，组成1注。`, winning(firstNumbers(n).join(' '), draw), tip)
}

export function typed(n: number, { guess, draw, tip }: Aim) {
  return playText(
    `输入${n}个${n > 1 ? '不同' : ''}号码，${guess}，组成1注。`,
    winning(firstNumbers(n).join(' '), draw),
    tip,
    samplesOf(n),
  )
}

/** Plays with 胆 that every bet contains, and 拖 that fill it up. */
export function banked(n: number, { guess, draw, tip }: Aim) {
  return playText(
    `选择${n > 2 ? `1至${n - 1}` : '1'}个胆码和若干拖码，全部胆码加部分拖码共${n}个号码，${guess}，组成1注。`,
    winning(`胆码01，拖码${firstNumbers(n).slice(1).join(' ')}`, draw),
    tip,
  )
}
