import { shallowRef } from 'vue'
import { path } from '@/core/address'
import { ExternalGameClassification, GameType } from '@/core/constants'
import { apiUrl } from '@/core/line'
import { getJSON, latest } from '@/core/request'
import { tellStatus } from '@/shell/forms/tellFailure'

/** A VR lottery as its platform lists it. */
export interface VRGame {
  GameCode: string
  GameName: string
  GameType: GameType
  IsDisplay: boolean
  IconFilePath: string
}

/** The VR lotteries of an outside platform, which may be slow: the page does not wait for them. */
export function useVRLottery() {
  const vrGames = shallowRef<VRGame[]>([])
  const newest = latest()

  async function getVRLottery() {
    const list = path`/api/ExternalGame/GameItems/${GameType.VRGame}/${ExternalGameClassification.LOTTERY}`
    try {
      const games = await newest(getJSON<VRGame[]>(list, {}, { ownFailure: true }))
      vrGames.value = (games ?? []).map((game) => ({ ...game, IconFilePath: apiUrl(game.IconFilePath) }))
    } catch (error) {
      tellStatus(error)
    }
  }

  getVRLottery()

  return vrGames
}
