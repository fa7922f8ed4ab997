/*
 * Holds the table of games and finds them by id for the rest of the platform. The rows are written
 * by menu group, turned into objects with named fields, and flattened into one map that the
 * lookups read. The stricter lookup builds on the plain one and also refuses games that draw at
 * every bet. A refusal is thrown as a finished reply, so the code after a lookup can count on
 * having a game.
 */
import { LottoCategory } from '@/core/constants'
import { reply } from './http'

const C = LottoCategory

const MINUTE = 60
/**
 * In seconds, like the periods; the clock's `DAY`, which the draws use, is in milliseconds.
 */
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

/**
 * The order must match the destructuring in `lotteryGroups`, as the rows carry no field names.
 */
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
      [60, 'CQSSC', '重庆时时彩', C.ShiShiCai, 20 * MINUTE],
      [1, 'XJSSC', '新疆时时彩', C.ShiShiCai, 20 * MINUTE],
      [19, 'TJSSC', '天津时时彩', C.ShiShiCai, 20 * MINUTE, 'maintained'],
    ],
  ],
  [
    '虚拟币',
    [
      [84, 'BTCSSC', '比特币分分彩', C.VirtualCoin, MINUTE],
      [88, 'TRXSSC', '波场哈希彩', C.TronHash, MINUTE],
    ],
  ],
  [
    '全球彩',
    [
      [32, 'CAKENO', '加拿大时时彩', C.KENO, 4 * MINUTE],
      [163, 'TWPK10', '台湾宾果PK10', C.KuaiKai, 5 * MINUTE],
      [165, 'KRSSC', '韩国1.5分彩', C.KENO2, 1.5 * MINUTE],
    ],
  ],
  [
    '星澜彩',
    [
      [168, 'XLFFC', '星澜分分彩', C.FenFenCai, MINUTE],
      [169, 'XL30S', '星澜30秒彩', C.FenFenCai, 30],
      [170, 'MMC', '星澜秒秒彩', C.MiaoMiaoCai, 0],
    ],
  ],
  [
    '11选5',
    [
      [4, 'GD115', '广东11选5', C.ElevenXFive, 20 * MINUTE],
      [5, 'XL115', '分分11选5', C.FenFenElevenXFive, MINUTE],
      [6, 'SD115', '山东11选5', C.ElevenXFive, 20 * MINUTE, 'offline'],
    ],
  ],
  [
    'PK10',
    [
      [158, 'BJPK10', '北京PK10', C.KuaiKai, 20 * MINUTE],
      [159, 'XLPK10', '极速赛车', C.FenFenKuaiKai, MINUTE],
    ],
  ],
  [
    '快3',
    [
      [10, 'JSK3', '江苏快3', C.Kuai3, 20 * MINUTE],
      [11, 'XLK3', '分分快3', C.FenFenKuai3, MINUTE],
    ],
  ],
  [
    '快乐彩',
    [
      [12, 'GDKL10', '广东快乐十分', C.KuaiLe10, 20 * MINUTE],
      [13, 'XLKL10', '分分快乐十分', C.FenFenKuaiLe10, MINUTE],
      [14, 'BJKL8', '北京快乐8', C.Happy8, 5 * MINUTE],
      [15, 'XLKL8', '分分快乐8', C.FenFenHappy8, MINUTE],
    ],
  ],
  [
    'PC蛋蛋',
    [
      [20, 'BJPC28', '北京28', C.Lucky28, 5 * MINUTE],
      [22, 'XLPC28', '幸运28', C.FenFenLucky28, MINUTE],
    ],
  ],
  [
    '低频彩',
    [
      [7, 'FC3D', '福彩3D', C.FuCai3D, DAY],
      [8, 'PL35', '排列三五', C.P3P5, DAY],
      [9, 'QXC', '七星彩', C.QiXingCai, DAY],
      [23, 'XL3D', '分分3D', C.FenFenFuCai3D, MINUTE],
    ],
  ],
]

export const lotteryGroups = groups.map(([name, rows]) => ({
  name,
  games: rows.map(
    ([id, code, name, category, period, state]): Lottery => ({ id, code, name, category, period, state }),
  ),
}))

/**
 * Ids must be unique across the groups: of two rows with one id, the map would keep the later.
 */
export const lotteries = new Map(lotteryGroups.flatMap(({ games }) => games).map((game) => [game.id, game]))

/**
 * Text and number count alike, so "60" and 60 find the same game. Undefined becomes NaN, which
 * finds none and ends in the 404.
 */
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

/**
 * A period of 90 seconds gives 86,400 / 90 = 960 issues and one of 20 minutes gives 72. A period
 * of 0 is kept apart, as dividing by it would give Infinity.
 */
export const issuesPerDay = ({ period }: Lottery) => (period ? DAY / period : 0)

/** The lotteries that a player without favourites is shown. */
export const defaultGameIds = [60, 168, 169, 158, 10, 20]

/** The lotteries of the pages for several games, by the menu entries that hold them. */
export const multiBetGames = { multiCountry: [32, 165, 84], multiSimple: [168, 169, 88, 60, 1] }
