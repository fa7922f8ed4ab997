import { shallowRef } from 'vue'
import { ExternalGameClassification, GameType } from '@/core/constants'
import { path } from '@/core/server/address'
import { apiUrl } from '@/core/server/line'
import { getJSON, latest } from '@/core/server/request'
import { tellStatus } from '@/ui/forms/tellFailure'

/** A VR lottery as its platform lists it. */
export interface VRGame {
  GameCode: string
  GameName: string
  GameType: GameType
  IsDisplay: boolean
  IconFilePath: string
}

export async function getVRLottery() {
  const list = path`/api/ExternalGame/GameItems/${GameType.VRGame}/${ExternalGameClassification.LOTTERY}`
  const games = await getJSON<VRGame[] | null>(list, {}, { ownFailure: true })
  return (games ?? []).map((game) => ({ ...game, IconFilePath: apiUrl(game.IconFilePath) }))
}

/** The VR lotteries of an outside platform, which may be slow: the page does not wait for them. */
export function useVRLottery() {
  const vrGames = shallowRef<VRGame[]>([])

  latest()(getVRLottery()).then((games) => {
    vrGames.value = games ?? []
  }, tellStatus)

  return vrGames
}
