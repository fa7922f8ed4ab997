/*
 * Follows the history of `useRecentGames` from what the device had stored, through the arrival of
 * the games, to the list that is stored again.
 */
import { expect, test } from 'vitest'
import { effectScope, nextTick } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store, useStoreModule } from '@/core/store'
import type { LotteryGameData } from '../games/catalogue'
import { lottoinfoModule } from '../games/lottoinfoModule'
import { useRecentGames } from './useRecentGames'

test('the five games opened last are kept, as long as they can be played', async () => {
  AppStorage.local.set(AppStorage.keys.BET_LOTTOGAMEHISTORY, ['gone', '1'])
  await effectScope().run(async () => {
    useStoreModule('lottoinfo', lottoinfoModule())
    const { gameHistory, updateGameHistories } = useRecentGames(() => '2')
    // nothing is dropped before the games are known
    expect(gameHistory.value).toEqual(['gone', '1'])

    const games = [1, 2, 3, 4, 5, 6, 7].map((id) => [id, { Offline: id === 7 } as LotteryGameData])
    // The watcher now drops 'gone', which is not among the games, and puts the open game in front:
    // 2, 1.
    store.commit('SET_LOTTOGAME_DATA', { data: Object.fromEntries(games) })
    await nextTick()
    // 3 and 4 go in front, 7 is offline and ignored, 5 and 6 follow and push out 1. The last 3 is
    // listed already, so the order stays.
    for (const id of [3, 4, 7, 5, 6, 3]) updateGameHistories(id)
    expect(gameHistory.value).toEqual(['6', '5', '4', '3', '2'])
    expect(AppStorage.local.get(AppStorage.keys.BET_LOTTOGAMEHISTORY)).toEqual(['6', '5', '4', '3', '2'])
  })
})
