import { LottoCategory } from '@/core/constants'
import { DeviceInfo } from '@/core/device/deviceInfo'
import type { ExcludePlay } from './filters/excludePlay'
import type { InputPlay } from './model/inputPlay'
import type { Play } from './model/play'
import type { PlaySet, PlaySetClass } from './model/playSet'
import type { BetTypeInfos } from './model/types'

/** The kinds of play, each of which is a way of betting on the bet page. */
export interface Plays {
  official: Play
  /** Credit boards, on which every cell has its own stake. */
  input: InputPlay
  /** Number filters. */
  exclude: ExcludePlay
  /** Bets beside the road maps. */
  luzhu: Play
}

export type PlayKind = keyof Plays

/** Loads the play sets of a lottery family when the first game of it opens. */
type FamilySets = { [Kind in PlayKind]?: () => Promise<PlaySetClass<Plays[Kind]>> }

const families = {
  ShiShiCai: {
    official: async () => (await import('./official/shiShiCai')).ShiShiCai,
    input: async () => (await import('./credit/shiShiCai')).ShiShiCaiCredit,
    exclude: async () => (await import('./filters/shiShiCai')).ExcludeShiShiCai,
    luzhu: async () => (await import('./roadBead/shiShiCai')).ShiShiCaiRoadBeads,
  },
  ElevenXFive: {
    official: async () => (await import('./official/elevenXFive')).ElevenXFive,
    input: async () => (await import('./credit/elevenXFive')).ElevenXFiveCredit,
    exclude: async () => (await import('./filters/elevenXFive')).ExcludeElevenXFive,
    luzhu: async () => (await import('./roadBead/elevenXFive')).ElevenXFiveRoadBeads,
  },
  KuaiKai: {
    official: async () => (await import('./official/kuaiKai')).KuaiKai,
    input: async () => (await import('./credit/kuaiKai')).KuaiKaiCredit,
    exclude: async () => (await import('./filters/kuaiKai')).ExcludeKuaiKai,
    luzhu: async () => (await import('./roadBead/kuaiKai')).KuaiKaiRoadBeads,
  },
  Kuai3: {
    official: async () => (await import('./official/kuai3')).Kuai3,
    input: async () => (await import('./credit/kuai3')).Kuai3Credit,
    luzhu: async () => (await import('./roadBead/kuai3')).Kuai3RoadBeads,
  },
  KuaiLe10: {
    official: async () => (await import('./official/kuaiLe10')).KuaiLe10,
    input: async () => (await import('./credit/kuaiLe10')).KuaiLe10Credit,
    luzhu: async () => (await import('./roadBead/kuaiLe10')).KuaiLe10RoadBeads,
  },
  FuCai3D: {
    official: async () => (await import('./official/fuCai3D')).FuCai3D,
    input: async () => (await import('./credit/fuCai3D')).FuCai3DCredit,
    exclude: async () => (await import('./filters/fuCai3D')).ExcludeFuCai3D,
    luzhu: async () => (await import('./roadBead/fuCai3D')).FuCai3DRoadBeads,
  },
  P3P5: {
    official: async () => (await import('./official/p3p5')).P3P5,
    input: async () => (await import('./credit/p3p5')).P3P5Credit,
    exclude: async () => (await import('./filters/p3p5')).ExcludeP3P5,
    luzhu: async () => (await import('./roadBead/p3p5')).P3P5RoadBeads,
  },
  Happy8: {
    official: async () => (await import('./official/happy8')).Happy8,
    input: async () => (await import('./credit/happy8')).Happy8Credit,
  },
  QiXingCai: {
    official: async () => (await import('./official/qiXingCai')).QiXingCai,
  },
  Lucky28: {
    official: async () => (await import('./official/lucky28')).Lucky28,
    luzhu: async () => (await import('./roadBead/lucky28')).Lucky28RoadBeads,
  },
} satisfies Record<string, FamilySets>

/** The family of each category. Those that are missing have no plays. */
const familyOf: Partial<Record<number, keyof typeof families>> = {
  [LottoCategory.ShiShiCai]: 'ShiShiCai',
  [LottoCategory.FenFenCai]: 'ShiShiCai',
  [LottoCategory.MiaoMiaoCai]: 'ShiShiCai',
  [LottoCategory.KENO]: 'ShiShiCai',
  [LottoCategory.KENO2]: 'ShiShiCai',
  [LottoCategory.VirtualCoin]: 'ShiShiCai',
  [LottoCategory.TronHash]: 'ShiShiCai',
  [LottoCategory.ElevenXFive]: 'ElevenXFive',
  [LottoCategory.FenFenElevenXFive]: 'ElevenXFive',
  [LottoCategory.MiaoMiaoElevenXFive]: 'ElevenXFive',
  [LottoCategory.KuaiKai]: 'KuaiKai',
  [LottoCategory.FenFenKuaiKai]: 'KuaiKai',
  [LottoCategory.MiaoMiaoKuaiKai]: 'KuaiKai',
  [LottoCategory.Kuai3]: 'Kuai3',
  [LottoCategory.FenFenKuai3]: 'Kuai3',
  [LottoCategory.MiaoMiaoKuai3]: 'Kuai3',
  [LottoCategory.KuaiLe10]: 'KuaiLe10',
  [LottoCategory.FenFenKuaiLe10]: 'KuaiLe10',
  [LottoCategory.FuCai3D]: 'FuCai3D',
  [LottoCategory.FenFenFuCai3D]: 'FuCai3D',
  [LottoCategory.KENO3D]: 'FuCai3D',
  [LottoCategory.P3P5]: 'P3P5',
  [LottoCategory.FenFenP3P5]: 'P3P5',
  [LottoCategory.Happy8]: 'Happy8',
  [LottoCategory.FenFenHappy8]: 'Happy8',
  [LottoCategory.QiXingCai]: 'QiXingCai',
  [LottoCategory.Lucky28]: 'Lucky28',
  [LottoCategory.FenFenLucky28]: 'Lucky28',
}

const instantDraws: readonly PlayKind[] = ['official', 'input']

/** The kinds of play that a category offers, if not all of its family. */
const kindsOf: Partial<Record<number, readonly PlayKind[]>> = {
  [LottoCategory.MiaoMiaoCai]: instantDraws,
  [LottoCategory.MiaoMiaoElevenXFive]: instantDraws,
  [LottoCategory.MiaoMiaoKuaiKai]: instantDraws,
  [LottoCategory.MiaoMiaoKuai3]: instantDraws,
  [LottoCategory.KENO3D]: ['official', 'exclude'],
  [LottoCategory.TronHash]: ['official'],
}

/** The family whose plays of this kind the games of a category have. Undefined if they have none. */
export function playFamily(kind: PlayKind, category: number) {
  const family = kindsOf[category]?.includes(kind) === false ? undefined : familyOf[category]
  const needsPhone = kind === 'luzhu' || (kind === 'input' && family === 'Happy8')
  return needsPhone && !DeviceInfo.isMobile ? undefined : family
}

/** Whether a game belongs to the family whose unit is always 1 yuan. */
export function isPC28(category = 0) {
  return playFamily('official', category) === 'Lucky28'
}

/** Starts loading the plays of a category before the server has said which of them a game offers. */
export function preloadPlays(category: number) {
  for (const kind of ['official', 'input', 'exclude', 'luzhu'] as const) {
    // reported when the plays are needed
    loadPlaySet(kind, category, {}).catch(() => {})
  }
}

/** Loads a game's plays of one kind, or null if it has none. Every call returns a new set. */
export async function loadPlaySet<Kind extends PlayKind>(
  kind: Kind,
  category: number,
  betTypeInfos: BetTypeInfos,
): Promise<PlaySet<Plays[Kind]> | null> {
  const family = playFamily(kind, category)
  const sets: FamilySets = family ? families[family] : {}
  const load = sets[kind]
  if (!load) return null
  const FamilySet = await load()
  return new FamilySet(betTypeInfos)
}
