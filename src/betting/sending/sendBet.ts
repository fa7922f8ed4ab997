import type { BetMode } from '@/core/constants'
import { store } from '@/core/store'
import { type BetReply, placeBet, showBalance } from '@/placing/placeBet'
import { BetInput, type ScheduledIssue } from '@/plays/model/betInput'
import type { LotteryTicket } from '@/plays/model/ticket'
import { $dialog } from '@/shell/dialogs'
import { withLoading } from '@/shell/loading'
import { instantDraw } from '../instantDraw/instantDraw'
import { type Check, filterBetTypeTickets, hasTickets, passes } from './checks'

/** A bet as the server has stored it; the records know its other fields. */
export interface PlacedBet {
  Count: number
  Cost: number
  Prize: number
  WinningNumber?: string | null
}

export interface BetResult extends BetReply {
  Bets?: PlacedBet[] | null
}

interface GameBet {
  /** Always the caller's own: what is sent is what the player saw. */
  tickets(): readonly LotteryTicket[] | Promise<readonly LotteryTicket[]>
  mode?: BetMode
  checks?: readonly Check[]
  /** Takes the bet off the screen. */
  clear(): void
}

export interface Chase extends GameBet {
  /** Read at the last moment, as issues may close while the player answers questions. */
  issues(): readonly ScheduledIssue[]
  stopIfWin: boolean
}

/** The steps up to the request that bets and chases share. */
function prepareBet({ tickets, mode, checks = [], issues, stopIfWin }: GameBet & Partial<Chase>) {
  const lotteryGameID = store.state.bet?.gameId ?? 0
  let lotteryTickets: readonly LotteryTicket[] = []

  /** Asked first and last: the issue may close while the player reads the questions. */
  function isOpen() {
    const { gameId, isMaintain, currentIssue } = store.state.bet ?? {}
    const isPaused = gameId !== lotteryGameID || isMaintain || !currentIssue
    if (isPaused) $dialog.warning('暂停下注')
    else if (issues && !issues().length) $dialog.warning('请至少选择一期并设定倍数')
    else return true
    return false
  }

  return {
    async check() {
      if (!isOpen()) return false
      const made = await withLoading(Promise.resolve(tickets()))
      if (!hasTickets(made) || !(await passes(checks))) return false
      lotteryTickets = await filterBetTypeTickets(made)
      return lotteryTickets.length > 0
    },

    prepare() {
      if (!isOpen()) return undefined
      return new BetInput({
        lotteryGameID,
        serialNumber: store.state.bet?.currentIssue?.serialNumber ?? '',
        BetMode: mode,
        lotteryTickets,
        scheduledIssues: issues?.(),
        stopIfWin,
      })
    },
  }
}

/** Bets tickets on the current issue of the open game. */
export function sendBet(bet: GameBet) {
  return placeBet<BetResult>({
    path: '/api/Bet/Confirm',
    failed: '投注失败',
    ...prepareBet(bet),
    accepted(result) {
      if (store.state.bet?.isMiaoMiao) {
        // the balance would give the result away
        instantDraw.value = { result, revealed: () => showBalance(result), clear: bet.clear }
        return
      }
      $dialog.warning('投注成功')
      bet.clear()
      showBalance(result)
    },
  })
}

/** Bets the same tickets on several issues to come. */
export function sendChase(chase: Chase) {
  return placeBet<BetResult>({
    path: '/api/Bet/Schedule',
    failed: '追号失败',
    ...prepareBet(chase),
    accepted(result) {
      $dialog.warning('追号成功')
      chase.clear()
      showBalance(result)
    },
  })
}
