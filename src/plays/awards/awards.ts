/*
 * Turns the server's description of a game into the rows of an award table. The answer names the
 * category, which decides both the unit and the official play set to load. That set's plays are
 * then matched by code with the server's infos, so the rows follow the set's order.
 */
import type { LottoCategory } from '@/core/constants'
import { path } from '@/core/server/address'
import { postJSON } from '@/core/server/request'
import { isPC28, loadPlaySet } from '../loadPlaySet'
import { mergeAwards, priceAwards } from '../model/prize'
import type { Award, BetTypeInfos } from '../model/types'

export interface AwardGame {
  ID: number
  Name: string
  MaxPrizePerIssue: number
  MaxPrizePerDanTiao: number
}

export interface AwardCategory {
  ID: LottoCategory
  Name: string
  Games?: AwardGame[]
}

interface GameAwardInfo {
  CategoryId: LottoCategory
  FloorOdds: number
  UserReturnPoint: number
  Infos: BetTypeInfos
}

export interface AwardRow {
  name: string
  awards: readonly Award[]
}

/** Loads the open plays of a game with the prizes of their awards, for a bet of 2 yuan or of the game's only unit. */
export async function loadAwards(gameId: number): Promise<AwardRow[]> {
  const { CategoryId, FloorOdds, UserReturnPoint, Infos } = await postJSON<GameAwardInfo>(
    path`/api/LotteryGame/AwardInfoDetail/${gameId}`,
  )
  const setting = {
    floorOdds: FloorOdds,
    userReturnPoint: UserReturnPoint,
    unit: isPC28(CategoryId) ? 1 : 2,
  }
  const set = await loadPlaySet('official', CategoryId, Infos)
  // Without a play set there are no rows. A play that is closed, or that the server doesn't
  // mention, adds an empty list and so vanishes.
  return Object.values(set?.betTypeDatas ?? {}).flatMap((data) => {
    const info = Infos[data.code]
    if (!info?.State) return []
    const awards = Object.values(mergeAwards(data, info))
    // Writes the prizes into the merged awards, so it must run before they are returned.
    priceAwards(awards, setting)
    return { name: info.Name, awards }
  })
}
