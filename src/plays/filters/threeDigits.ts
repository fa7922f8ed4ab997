import type { ThreeDigitPositions } from '../model/positions'
import { directPlay, mixedPlay } from './digitPlays'
import type { ExcludeMenu } from './excludePlay'

/** The number filters that FuCai3D and P3P5 share, each with its own positions. */
export function threeDigitFilters(three: string, at: ThreeDigitPositions): ExcludeMenu {
  return {
    [three]: {
      直选玩法: { 直选单式: directPlay('Exclude_Star3', at.three) },
      组选玩法: { 混合组选: mixedPlay('Exclude_MixStar3', at.three) },
    },
    前二: { 直选玩法: { 直选单式: directPlay('Exclude_StarF2', at.frontTwo) } },
    后二: { 直选玩法: { 直选单式: directPlay('Exclude_StarL2', at.backTwo) } },
  }
}
