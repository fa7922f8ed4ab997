import { ExternalGameClassification, GameType } from '@/core/constants'

const { EGP_AG, EGP_BBIN, EGP_CQ9, EGP_CR, EGP_FC, EGP_JDB, EGP_KY } = GameType

/** A platform's lobby or one of its games. */
export interface OutsideGame {
  platform: GameType
  gameCode?: string | number
  extraParameter?: string
}

/** A platform in a hall. */
export interface Vendor extends OutsideGame {
  name: string
  caption?: string
  /** What a tap opens: the list of its games, the transfer dialog before its lobby, or the game itself. */
  opens: 'list' | 'wallet' | 'game'
}

export interface Hall {
  title: string
  /** The title over the platforms if the hall has no page. */
  dialogTitle?: string
  badge?: string
  color: string
  vendors: readonly Vendor[]
  /** The page with the games of a platform; `classification` says which of them. */
  list?: string
  classification?: ExternalGameClassification
  /** Follows the platform's name over its games. */
  suffix?: string
}

/** The kinds of games from outside, in the order of the hall. */
export const halls = {
  card: {
    title: '棋牌游戏',
    badge: '热门游戏',
    color: '#1f3f6d',
    list: '/ExternalGameCardSubItem',
    vendors: [
      { name: 'GAMMA', caption: 'GAMMA HALL', platform: GameType.GAMMA, opens: 'list' },
      { name: '梦工厂', caption: 'DREAMWORK HALL', platform: GameType.DREAMWORK, opens: 'list' },
      { name: 'TG棋牌', caption: 'TG HALL', platform: GameType.TG, opens: 'wallet' },
      { name: '开元棋牌', caption: 'KY HALL', platform: EGP_KY, opens: 'list' },
      { name: '瓦力棋牌', caption: 'WALI HALL', platform: GameType.WALI, opens: 'list' },
    ],
  },
  live: {
    title: '真人游戏',
    dialogTitle: '真人大厅',
    color: '#7b3149',
    vendors: [
      { name: 'AG', platform: EGP_AG, opens: 'wallet' },
      { name: '博盈', platform: GameType.IBO, opens: 'wallet' },
      { name: 'BBIN', platform: EGP_BBIN, opens: 'wallet', extraParameter: 'live' },
    ],
  },
  slot: {
    title: '电子游戏',
    color: '#4f4382',
    list: '/ExternalGameSlotSubItem',
    classification: ExternalGameClassification.SLOT_MACHINE,
    vendors: [
      { name: '发财', caption: 'FC HALL', platform: EGP_FC, opens: 'list' },
      { name: 'AG', caption: 'AG HALL', platform: EGP_AG, opens: 'list' },
      { name: 'JDB', caption: 'JDB HALL', platform: EGP_JDB, opens: 'list' },
      { name: 'CQ9', caption: 'CQ9 HALL', platform: EGP_CQ9, opens: 'list' },
      { name: 'AT', caption: 'AT HALL', platform: GameType.ICG, opens: 'list' },
      { name: 'CT', caption: 'CT HALL', platform: GameType.CT, opens: 'wallet' },
    ],
  },
  sport: {
    title: '体育竞技',
    dialogTitle: '体育大厅',
    color: '#2d5e46',
    vendors: [
      { name: '皇冠', platform: EGP_CR, opens: 'wallet' },
      { name: 'BTi体育', platform: GameType.BTI_SW, opens: 'game' },
    ],
  },
  fish: {
    title: '捕鱼游戏',
    dialogTitle: '捕鱼大厅',
    color: '#1c5c68',
    list: '/ExternalGameFishSubItem',
    classification: ExternalGameClassification.FISH,
    suffix: '捕鱼',
    vendors: [
      { name: '发财', platform: EGP_FC, opens: 'list' },
      { name: 'JDB财神', platform: EGP_JDB, opens: 'wallet' },
      { name: 'AG', platform: EGP_AG, opens: 'wallet', gameCode: 6 },
      { name: 'AT', platform: GameType.ICG, opens: 'list' },
    ],
  },
} as const satisfies Record<string, Hall>

export type HallName = keyof typeof halls

/** Names of `GameType` that nobody can enter: our own lotteries, groups of platforms, and closed platforms. */
const closed = new Set(
  'LOTTERY VRLottery PT GG GD SA YLB PG KG DG BIO DS VG ROYAL DUEL_LOTTERY BlockChainLottery'.split(' '),
)
const FIRST_GROUP = GameType.ExternalGameCategory

/** The platforms whose games can be entered. */
export const gameTypeConfig = new Set<number>(
  Object.entries(GameType).flatMap(([name, type]) => (type < FIRST_GROUP && !closed.has(name) ? [type] : [])),
)

/** Their games don't run in a frame on iPhones. */
export const noFrameOnIOS = new Set<number>([GameType.VRGame, GameType.IBO, EGP_AG, EGP_BBIN])
