import { LotteryGameState } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { postJSON } from '@/core/server/request'
import { type GameMap, loadOnce } from '@/lottery/games/catalogue'

/** One hash game as the server describes it. */
export interface BlockChainGame {
  State: LotteryGameState
}

/** Whether the hash games can be played now. */
export const getBlockChainGameState = () =>
  postJSON<LotteryGameState>('/api/BlockChainGame/GetBlockChainGameState')

const getBlockChainGameData = loadOnce(AppStorage.keys.BLOCKCHAIN_GAME_DATA, () =>
  postJSON<GameMap<BlockChainGame>>('/api/BlockChainGame/Data'),
)

/** Whether any hash game is online; games under maintenance count. */
export async function hasBlockChainGame() {
  const games = Object.values((await getBlockChainGameData()) ?? {})
  return games.some(({ State }) => State !== LotteryGameState.OFFLINE)
}
