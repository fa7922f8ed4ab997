import { createHash } from 'node:crypto'
import { LottoCategory, WinningNumberFormatterType } from '@/core/constants'
import { reply } from './http'

const {
  ShiShiCai,
  FenFenCai,
  MiaoMiaoCai,
  ElevenXFive,
  FenFenElevenXFive,
  FuCai3D,
  FenFenFuCai3D,
  P3P5,
  Kuai3,
  FenFenKuai3,
  KuaiKai,
  FenFenKuaiKai,
  Happy8,
  FenFenHappy8,
  KuaiLe10,
  FenFenKuaiLe10,
  Lucky28,
  FenFenLucky28,
  KENO,
  KENO2,
  QiXingCai,
  VirtualCoin,
  TronHash,
} = LottoCategory

const MINUTE = 60
const DAY = 24 * 60 * MINUTE

export interface Lottery {
  id: number
  code: string
  name: string
  category: LottoCategory
  /** Seconds from draw to draw, a whole part of a day; 0 for games that draw at every bet. */
  period: number
  state?: 'maintained' | 'offline'
}

type Row = [
  id: number,
  code: string,
  name: string,
  category: LottoCategory,
  period: number,
  state?: Lottery['state'],
]

/** The menu's groups in order; a group's place chooses its icons. */
const groups: [name: string, games: Row[]][] = [
  [
    '时时彩',
    [
      [60, 'CQSSC', '重庆时时彩', ShiShiCai, 20 * MINUTE],
      [1, 'XJSSC', '新疆时时彩', ShiShiCai, 20 * MINUTE],
      [19, 'TJSSC', '天津时时彩', ShiShiCai, 20 * MINUTE, 'maintained'],
    ],
  ],
  [
    '虚拟币',
    [
      [84, 'BTCSSC', '比特币分分彩', VirtualCoin, MINUTE],
      [88, 'TRXSSC', '波场哈希彩', TronHash, MINUTE],
    ],
  ],
  [
    '全球彩',
    [
      [32, 'CAKENO', '加拿大时时彩', KENO, 4 * MINUTE],
      [163, 'TWPK10', '台湾宾果PK10', KuaiKai, 5 * MINUTE],
      [165, 'KRSSC', '韩国1.5分彩', KENO2, 1.5 * MINUTE],
    ],
  ],
  [
    '星澜彩',
    [
      [168, 'XLFFC', '星澜分分彩', FenFenCai, MINUTE],
      [169, 'XL30S', '星澜30秒彩', FenFenCai, 30],
      [170, 'MMC', '星澜秒秒彩', MiaoMiaoCai, 0],
    ],
  ],
  [
    '11选5',
    [
      [4, 'GD115', '广东11选5', ElevenXFive, 20 * MINUTE],
      [5, 'XL115', '分分11选5', FenFenElevenXFive, MINUTE],
      [6, 'SD115', '山东11选5', ElevenXFive, 20 * MINUTE, 'offline'],
    ],
  ],
  [
    'PK10',
    [
      [158, 'BJPK10', '北京PK10', KuaiKai, 20 * MINUTE],
      [159, 'XLPK10', '极速赛车', FenFenKuaiKai, MINUTE],
    ],
  ],
  [
    '快3',
    [
      [10, 'JSK3', '江苏快3', Kuai3, 20 * MINUTE],
      [11, 'XLK3', '分分快3', FenFenKuai3, MINUTE],
    ],
  ],
  [
    '快乐彩',
    [
      [12, 'GDKL10', '广东快乐十分', KuaiLe10, 20 * MINUTE],
      [13, 'XLKL10', '分分快乐十分', FenFenKuaiLe10, MINUTE],
      [14, 'BJKL8', '北京快乐8', Happy8, 5 * MINUTE],
      [15, 'XLKL8', '分分快乐8', FenFenHappy8, MINUTE],
    ],
  ],
  [
    'PC蛋蛋',
    [
      [20, 'BJPC28', '北京28', Lucky28, 5 * MINUTE],
      [22, 'XLPC28', '幸运28', FenFenLucky28, MINUTE],
    ],
  ],
  [
    '低频彩',
    [
      [7, 'FC3D', '福彩3D', FuCai3D, DAY],
      [8, 'PL35', '排列三五', P3P5, DAY],
      [9, 'QXC', '七星彩', QiXingCai, DAY],
      [23, 'XL3D', '分分3D', FenFenFuCai3D, MINUTE],
    ],
  ],
]

export const lotteryGroups = groups.map(([name, rows]) => ({
  name,
  games: rows.map(
    ([id, code, name, category, period, state]): Lottery => ({ id, code, name, category, period, state }),
  ),
}))

export const lotteries = new Map(lotteryGroups.flatMap(({ games }) => games).map((game) => [game.id, game]))

export function gameOf(id: number | string | undefined) {
  const game = lotteries.get(Number(id))
  if (!game) throw reply(404, `No game ${id}`)
  return game
}

export function gameWithIssues(id: number | string | undefined) {
  const game = gameOf(id)
  if (!game.period) throw reply(400, `Game ${id} has no issues`)
  return game
}

export const issuesPerDay = ({ period }: Lottery) => (period ? DAY / period : 0)

/** The lotteries that a player without favourites is shown. */
export const defaultGameIds = [60, 168, 169, 158, 10, 20]

/** The lotteries of the pages for several games, by the menu entries that hold them. */
export const multiBetGames = { multiCountry: [32, 165, 84], multiSimple: [168, 169, 88, 60, 1] }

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
  [ShiShiCai]: digits(5),
  [FenFenCai]: digits(5),
  [MiaoMiaoCai]: digits(5),
  [VirtualCoin]: digits(5),
  [TronHash]: digits(5),
  [ElevenXFive]: balls(5, 11),
  [FenFenElevenXFive]: balls(5, 11),
  [FuCai3D]: digits(3),
  [FenFenFuCai3D]: digits(3),
  [P3P5]: digits(5),
  [QiXingCai]: digits(4),
  [Kuai3]: dice,
  [FenFenKuai3]: dice,
  [KuaiKai]: balls(10, 10),
  [FenFenKuaiKai]: balls(10, 10),
  [Happy8]: keno,
  [FenFenHappy8]: keno,
  [KuaiLe10]: balls(8, 20),
  [FenFenKuaiLe10]: balls(8, 20),
  [Lucky28]: digits(3),
  [FenFenLucky28]: digits(3),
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

/** Numbers that follow from a text. */
export function randomOf(seed: string): Random {
  let state = createHash('sha256').update(seed).digest().readUInt32LE()
  return (below) => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), state | 1)
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61)
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * below)
  }
}
