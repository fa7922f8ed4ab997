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
  /** `Number` contains only the first of many typed entries. */
  IsSingleType: boolean
  BetTypeName: string
}

/** A bet that can be followed until its issue closes. */
interface LionKingBet {
  betID: number
  gameName: string
  /** The icon class of the game. */
  type: string
  betTypeName: string
  serialNumber: string
  endTimestamp: number
  textNumber: string
}

/** Loads the contest winner's bets on open issues, and keeps them up to date while the page is open. */
export function useLionKingBets() {
  const openBets = shallowRef<readonly LionKingBet[]>([])
  const { shown: kingBets } = useSteadyList(
    () => openBets.value,
    ({ betID }) => betID,
  )
  const state = ref<LoadingState>('loading')
  const newest = latest()
  const gameInfos: GameInfos = {}

  /** Bets stay on the page for a while after their issue has closed. */
  const isOpen = (id: number) => openBets.value.some(({ betID }) => betID === id)

  /** Returns an empty list if the bet's issue isn't open. */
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
      // reported only once, as a message every few seconds would block the page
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
