import { ExternalGameClassification, GameType } from '@/core/constants'
import { apiUrl } from '@/core/line'
import { type FailedRequest, getJSON, path } from '@/core/request'
import { $dialog } from '@/shell/dialogs'

/** A VR lottery as its platform lists it. */
export interface VRGame {
  GameCode: string
  GameName: string
  GameType: GameType
  IsDisplay: boolean
  IconFilePath: string
}

/** The VR lotteries; none, and a message to the player, when they cannot be had. */
export async function getVRLottery(): Promise<VRGame[]> {
  const list = path`/api/ExternalGame/GameItems/${GameType.VRGame}/${ExternalGameClassification.LOTTERY}`
  try {
    const games = await getJSON<VRGame[]>(list, {}, { ownFailure: true })
    return games.map((game) => ({ ...game, IconFilePath: apiUrl(game.IconFilePath) }))
  } catch (error) {
    $dialog.warning('发生错误', {}, (error as FailedRequest).status)
    return []
  }
}
