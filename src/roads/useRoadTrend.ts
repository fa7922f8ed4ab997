import { computed, shallowRef, watch } from 'vue'
import { usePageHub } from '@/core/hub'
import { postJSON } from '@/core/server/request'
import { readDraw } from '@/lottery/draws/cells'
import type { WinningNumberPush } from '@/lottery/games/lotteryGameInfo'
import { useLoad } from '@/ui/forms/useLoad'
import { addIssue, type RoadTrendIssue, setQuantity } from './issueSet'
import { getRoadTrendConfig } from './roadConfig'

interface RoadGame {
  gameId: number
  categoryId: number
}

/**
 * The draws that the roads of a game show, kept current for as long as the page that shows them lives. The page
 * itself enters the game's group at the hub.
 */
export function useRoadTrend(game: RoadGame) {
  const config = computed(() => getRoadTrendConfig(game.categoryId))
  const issues = shallowRef<RoadTrendIssue[]>([])
  const draws = computed(() => issues.value.map(({ WinningNumber }) => readDraw(WinningNumber.split(','))))
  /** What was drawn since the set was asked for: the reply may not have it yet. */
  let early: RoadTrendIssue[] = []

  async function loadSet() {
    if (!config.value || !game.gameId) return []
    const wanted = { GameId: game.gameId, Quantity: setQuantity }
    // the player can bet without them
    const set = await postJSON<RoadTrendIssue[] | null>('/api/LotteryGame/RoadTrendIssues', wanted)
    const drawn = (set ?? []).filter(({ WinningNumber }) => WinningNumber)
    return drawn.sort((a, b) => Number(a.SerialNumber) - Number(b.SerialNumber))
  }

  const { state, load } = useLoad(loadSet, (set) => {
    issues.value = early.reduce((known, issue) => addIssue(known, issue) ?? known, set)
    early = []
  })

  function receiveDraw({ LotteryID, WinningNumber, ...issue }: WinningNumberPush) {
    if (LotteryID !== game.gameId || !WinningNumber) return
    const drawn = { ...issue, WinningNumber }
    const next = state.value !== 'loading' && addIssue(issues.value, drawn)
    if (next) issues.value = next
    else early.push(drawn)
    if (next === undefined) load()
  }

  watch(
    () => [game.gameId, game.categoryId],
    () => {
      issues.value = []
      early = []
      load()
    },
  )

  usePageHub({ on: { ReceiveWinningNumber: receiveDraw }, reconnected: load })

  return { config, draws, state, load }
}
