/*
 * Keeps a short history of games in a ref that starts from device storage. Once the store has its
 * games, the watcher drops those that cannot be played and adds the open one.
 */
import { ref, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'

const { local, keys } = AppStorage
const MOST = 5

/** The games that were opened last, newest first; all players of the device share them. */
export function useRecentGames(openGame: () => string | undefined) {
  const gameHistory = ref(local.get<string[]>(keys.BET_LOTTOGAMEHISTORY) ?? [])

  // An id that is missing from the data gives undefined, not false, and so counts as not online.
  const isOnline = (id: string) => store.state.lottoinfo.data[id]?.Offline === false

  function updateGameHistories(gameId: string | number) {
    const id = String(gameId)
    // A game that is listed already keeps its place and does not move to the front.
    if (gameHistory.value.includes(id) || !isOnline(id)) return
    gameHistory.value = [id, ...gameHistory.value].slice(0, MOST)
    local.set(keys.BET_LOTTOGAMEHISTORY, gameHistory.value)
  }

  watch(
    () => store.state.lottoinfo.initialized && store.state.lottoinfo.data,
    (games) => {
      if (!games) return
      // Changes only the ref; storage follows with the next game that is added.
      gameHistory.value = gameHistory.value.filter(isOnline)
      const id = openGame()
      if (id) updateGameHistories(id)
    },
    { immediate: true },
  )

  return { gameHistory, updateGameHistories }
}
