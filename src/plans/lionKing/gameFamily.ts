/*
 * Finds the icon class of a game: its category picks a family from a table, and certain game codes
 * within the first family get a class of their own. A category outside the table gives an empty
 * string.
 */
import { LottoCategory } from '@/core/constants'
import type { LotteryGameData } from '@/lottery/games/catalogue'

const {
  ShiShiCai,
  FenFenCai,
  KENO,
  VirtualCoin,
  KENO2,
  ElevenXFive,
  FenFenElevenXFive,
  Kuai3,
  FenFenKuai3,
  FuCai3D,
  FenFenFuCai3D,
  P3P5,
  FenFenP3P5,
  KuaiKai,
  FenFenKuaiKai,
  KuaiLe10,
  FenFenKuaiLe10,
  Happy8,
  FenFenHappy8,
  Lucky28,
  FenFenLucky28,
} = LottoCategory

/**
 * Each category stands in one entry only, so the order of entries decides nothing. The key
 * 'lottery-ssc' is also compared by name in `gameFamily`, and both must change together.
 */
const families: Record<string, readonly LottoCategory[]> = {
  'lottery-ssc': [ShiShiCai, FenFenCai, KENO],
  'lottery-vcssc': [VirtualCoin],
  'lottery-global': [KENO2],
  'lottery-11c5': [ElevenXFive, FenFenElevenXFive],
  'lottery-k3': [Kuai3, FenFenKuai3],
  'lottery-low': [FuCai3D, FenFenFuCai3D, P3P5, FenFenP3P5],
  'lottery-pk10': [KuaiKai, FenFenKuaiKai],
  'lottery-happy': [KuaiLe10, FenFenKuaiLe10, Happy8, FenFenHappy8],
  'lottery-pc28': [Lucky28, FenFenLucky28],
}

/** Games of the first family that belong to the platform itself. */
const brands = [
  ...['VRYFC', 'VRWFC', 'VRYFKS', 'VRWFKS', 'VRYF115', 'VRWF115'],
  ...['VRYFPK10', 'VRWFPK10', 'VRYFKL8', 'VRWFKL8'],
]

/** Returns the icon class of a game. */
export function gameFamily({ Code, LotteryCategoryID }: Pick<LotteryGameData, 'Code' | 'LotteryCategoryID'>) {
  const family = Object.keys(families).find((name) => families[name]?.includes(LotteryCategoryID)) ?? ''
  // The code counts only together with the family: one from `brands` whose category is Kuai3 still
  // gives 'lottery-k3'.
  return family === 'lottery-ssc' && brands.includes(Code) ? 'lottery-brand' : family
}
