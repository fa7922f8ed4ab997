import type { IssueRecord } from '@/draw/state/issueRecords'
import { sumOf } from '@/lottery/draws/cells'
import { niuNiuValue } from './niuNiu'

// for wide screens: what draws can be told apart by

export function getWinNumsStr(numbers?: string[]) {
  return numbers?.join() || '-'
}

/** The time of day without leading zeros. */
export function getDrawTime(time: string | number | Date) {
  const date = new Date(time)
  return `${date.getHours()}:${date.getMinutes()}`
}

export function getTotalBigSmall(numbers: string[], threshold: number) {
  return sumOf(numbers.map(Number)) >= threshold
}

/**
 * Triple, straight, pair, half straight or mixed, counted from 0, and 5 for anything but three numbers. 9 and 0 are
 * no neighbours.
 */
export function get3StarSpecial(numbers: string[]) {
  if (numbers.length !== 3) return 5
  const [x, y, z] = numbers.map(Number).sort((a, b) => b - a) as [number, number, number]
  if (x === z) return 0
  if (x === y || y === z) return 2
  const steps = Number(x === y + 1) + Number(y === z + 1)
  return [4, 3, 1][steps]
}

/** 1 to 9, 10 for 牛牛, and 0 for 无牛 or anything but a draw of five. */
export function getNiuNiu({ WinningNumber }: IssueRecord) {
  if (WinningNumber.length !== 5) return 0
  const value = niuNiuValue(WinningNumber as string[])
  return value % 10 === 0 ? 10 - value : value
}

const groups = ['5', '41', '32', '311', '221', '2111']

/** The pattern of repeated numbers, from 0 for five alike to 6 for none. */
export function get5StarGroup({ WinningNumber }: IssueRecord) {
  const numbers = [...WinningNumber]
  const times = [...new Set(numbers)].map((one) => numbers.filter((other) => other === one).length)
  const place = groups.indexOf(times.sort((a, b) => b - a).join(''))
  return place < 0 ? groups.length : place
}
