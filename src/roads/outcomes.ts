import { type Draw, sumOf } from '@/lottery/draws/cells'

/** What a road shows of a draw. `HE` is a tie; a road of numbers shows the number itself. */
export type Outcome = string

export type Rule = (draw: Draw) => Outcome

type Value = (draw: Draw) => number

export const sum: Value = (draw) => draw.sum

/** Balls are counted from 0. */
export function sumOfBalls(...positions: number[]): Value {
  return ({ numbers }) => sumOf(positions.map((position) => numbers[position] as number))
}

export function lastDigit(value: Value): Value {
  return (draw) => value(draw) % 10
}

/** Big from `from` on; one value may count as a tie. */
export function bigSmall(value: Value, from: number, tie?: number): Rule {
  return (draw) => {
    const number = value(draw)
    return number === tie ? 'HE' : number >= from ? 'BIG' : 'SMALL'
  }
}

export function oddEven(value: Value, tie?: number): Rule {
  return (draw) => {
    const number = value(draw)
    return number === tie ? 'HE' : number % 2 ? 'ODD' : 'EVEN'
  }
}

function higher(first: Value, second: Value, [ifFirst, ifSecond]: [Outcome, Outcome]): Rule {
  return (draw) => {
    const difference = first(draw) - second(draw)
    return difference > 0 ? ifFirst : difference < 0 ? ifSecond : 'HE'
  }
}

export function longhu(dragon: number, tiger: number) {
  return higher(sumOfBalls(dragon), sumOfBalls(tiger), ['LONG', 'HU'])
}

/** Banker and player have the last digits of their sums, which is also how the bets are settled. */
export const baccarat = higher(lastDigit(sumOfBalls(0, 1)), lastDigit(sumOfBalls(3, 4)), ['Zhuang', 'Xiam'])

/** Three cards make the last digit of their sum, and ten is the best. */
function threeCards(...positions: number[]): Value {
  const digit = lastDigit(sumOfBalls(...positions))
  return (draw) => digit(draw) || 10
}

export const sanGon = higher(threeCards(0, 1, 2), threeCards(2, 3, 4), ['Left', 'Right'])

export function tripleIsTie(rule: Rule): Rule {
  return (draw) => (new Set(draw.numbers).size === 1 ? 'HE' : rule(draw))
}

export function appear(number: number): Rule {
  return ({ numbers }) => (numbers.includes(number) ? 'APPEAR' : 'VANISH')
}

export function numberAt(position: number): Rule {
  return ({ numbers }) => String(numbers[position])
}
