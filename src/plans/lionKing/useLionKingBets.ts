import { onScopeDispose, ref, shallowRef } from 'vue'
import { getJSON, latest } from '@/core/server/request'
import { store } from '@/core/store'
import { repeat } from '@/core/timing/repeat'
import { type GameInfos, loadLotteryGameInfo } from '@/lottery/games/lotteryGameInfo'
import { namePlaces } from '@/plays/namePlaces'
import { tellFailure } from '@/ui/forms/tellFailure'
import type { LoadingState } from '@/ui/forms/useLoad'
import { useSteadyList } from '@/ui/useSteadyList'
import { gameFamily } from './gameFamily'

const INTERVAL = 5000

export const LOADING_FAILED = '取得星皇注单失败'

interface ServerBet {
  BetID: number
  LotteryGameID: number
  IssueSerialNumber: string
  Number: string
  /** Of typed entries only the first are sent. */
  IsSingleType: boolean
  BetTypeName: string
}

/** A bet that can be followed for as long as its issue is open. */
interface LionKingBet {
  betID: number
  gameName: string
  /** The class of its icon. */
  type: string
  betTypeName: string
  serialNumber: string
  endTimestamp: number
  textNumber: string
}

/** What the best player of all has bet on the issues that are open, for as long as the page shows it. */
export function useLionKingBets() {
  const openBets = shallowRef<readonly LionKingBet[]>([])
  const { shown: kingBets } = useSteadyList(
    () => openBets.value,
    ({ betID }) => betID,
  )
  const state = ref<LoadingState>('loading')
  const newest = latest()
  const gameInfos: GameInfos = {}

  /** Bets whose issue has closed stay on the page for a while. */
  const isOpen = (id: number) => openBets.value.some(({ betID }) => betID === id)

  /** Nothing when its issue isn't the open one. */
  function readBet(bet: ServerBet): LionKingBet | [] {
    const game = store.state.lottoinfo.data[bet.LotteryGameID]
    const info = gameInfos[bet.LotteryGameID]
    if (!game || info?.currentIssue?.serialNumber !== bet.IssueSerialNumber) return []
    return {
      betID: bet.BetID,
      gameName: game.Name,
      type: gameFamily(game),
      betTypeName: bet.BetTypeName,
      serialNumber: bet.IssueSerialNumber,
      endTimestamp: info.endTimestamp,
      textNumber: bet.IsSingleType
        ? `${bet.Number}...`
        : namePlaces(bet.Number, game.LotteryCategoryID, bet.BetTypeName),
    }
  }

  async function loadBets() {
    await store.dispatch('LOTTOGAME_DATA')
    const reply = await getJSON<{ Bets?: ServerBet[] | null; LotteryGameIDs?: number[] | null } | null>(
      '/api/LionKingContest/Bets',
    )
    if (!reply) return openBets.value
    const Bets = reply.Bets ?? []
    if (!Bets.every(({ BetID }) => isOpen(BetID))) {
      const wanted = {
        gameIds: reply.LotteryGameIDs ?? [],
        state: true,
        lastDrawIssue: true,
        countdown: true,
      }
      await loadLotteryGameInfo((batch) => Object.assign(gameInfos, batch), wanted)
    }
    return Bets.flatMap(readBet)
  }

  async function getLionKingBets() {
    try {
      const bets = await newest(loadBets())
      if (!bets) return
      openBets.value = bets
      state.value = 'loaded'
    } catch (error) {
      // told once: a message every few seconds would leave the player nothing else to do
      if (state.value !== 'failed') tellFailure(error, LOADING_FAILED)
      state.value = 'failed'
    }
  }

  const { start, stop } = repeat(INTERVAL, getLionKingBets)
  start()
  onScopeDispose(stop)

  function handleIssueEnd(id: number) {
    openBets.value = openBets.value.filter(({ betID }) => betID !== id)
  }

  return { kingBets, isOpen, state, load: start, handleIssueEnd }
}
