import { createHash } from 'node:crypto'
import { LottoCategory, WinningNumberFormatterType } from '@/core/constants'
import type { Lottery } from './lotteries'

const C = LottoCategory

type Random = (below: number) => number

const digits = (count: number) => (random: Random) => Array.from({ length: count }, () => `${random(10)}`)

const dice = (random: Random) => Array.from({ length: 3 }, () => `${random(6) + 1}`)

const twoDigits = (value: number) => `${value}`.padStart(2, '0')

/** Draws balls numbered from 1 without putting them back. */
const balls = (count: number, of: number) => (random: Random) => {
  const drum = Array.from({ length: of }, (_, i) => twoDigits(i + 1))
  return Array.from({ length: count }, () => drum.splice(random(drum.length), 1)[0] ?? '')
}

const keno = (random: Random) => balls(20, 80)(random).sort()

/** Five digits out of twenty KENO numbers: the last digit of each four's sum. */
const kenoDigits = (drawn: string[]) =>
  [0, 4, 8, 12, 16].map((i) => `${drawn.slice(i, i + 4).reduce((sum, n) => sum + Number(n), 0) % 10}`)

/** A race out of twenty KENO numbers: the pairs from the outside in, the greatest sum first. */
const kenoRace = (drawn: string[]) =>
  Array.from({ length: 10 }, (_, i) => ({
    lane: i + 1,
    first: Number(drawn[i]),
    second: Number(drawn[19 - i]),
  }))
    .sort((a, b) => b.first + b.second - a.first - a.second || b.first - a.first)
    .map(({ lane }) => twoDigits(lane))

const drawNumbers: Partial<Record<LottoCategory, (random: Random) => string[]>> = {
  [C.ShiShiCai]: digits(5),
  [C.FenFenCai]: digits(5),
  [C.MiaoMiaoCai]: digits(5),
  [C.VirtualCoin]: digits(5),
  [C.TronHash]: digits(5),
  [C.ElevenXFive]: balls(5, 11),
  [C.FenFenElevenXFive]: balls(5, 11),
  [C.FuCai3D]: digits(3),
  [C.FenFenFuCai3D]: digits(3),
  [C.P3P5]: digits(5),
  [C.QiXingCai]: digits(4),
  [C.Kuai3]: dice,
  [C.FenFenKuai3]: dice,
  [C.KuaiKai]: balls(10, 10),
  [C.FenFenKuaiKai]: balls(10, 10),
  [C.Happy8]: keno,
  [C.FenFenHappy8]: keno,
  [C.KuaiLe10]: balls(8, 20),
  [C.FenFenKuaiLe10]: balls(8, 20),
  [C.Lucky28]: digits(3),
  [C.FenFenLucky28]: digits(3),
}

/** Games that take their result from another lottery's twenty KENO numbers. */
const derived: Record<string, (drawn: string[]) => string[]> = {
  CAKENO: kenoDigits,
  KRSSC: kenoDigits,
  TWPK10: kenoRace,
}

/** How the client explains a game's result by the original numbers. */
export function formatterType({ code }: Lottery) {
  const derive = derived[code]
  if (derive === kenoDigits) return WinningNumberFormatterType.KENO_From1_Take4Sum5TimesASC
  if (derive === kenoRace) return WinningNumberFormatterType.TWPK10_TakeFirstLastSumRankDESC
  return WinningNumberFormatterType.OriginalNumber
}

/** The same issue always draws the same numbers, so history needs no memory. */
export function drawIssue({ code, category }: Lottery, serialNumber: string) {
  const random = randomOf(`${code} ${serialNumber}`)
  const derive = derived[code]
  const original = (derive ? keno : (drawNumbers[category] ?? digits(5)))(random)
  return {
    WinningNumber: (derive ? derive(original) : original).join(','),
    OriginalWinningNumber: original.join(','),
  }
}

/** Random numbers that are always the same for the same text. */
export function randomOf(seed: string): Random {
  let state = createHash('sha256').update(seed).digest().readUInt32LE()
  return (below) => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * below)
  }
}
