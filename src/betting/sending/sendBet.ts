import type { BetMode } from '@/core/constants'
import { store } from '@/core/store'
import { type Check, filterBetTypeTickets, issueFault, passes, warnIfIncomplete } from '@/placing/checks'
import { type BetReply, betExecuting, placeBet, showBalance } from '@/placing/placeBet'
import { BetInput, costOfOrder, type ScheduledIssue } from '@/plays/model/betInput'
import type { LotteryTicket } from '@/plays/model/ticket'
import { $dialog } from '@/ui/dialogs'
import { withLoading } from '@/ui/loading'
import { cover, instantDraw, revealed } from '../instantDraw/instantDraw'

/** The fields of an accepted bet that the bet page needs. */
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
  /** Creates the tickets. Passed by the caller, so that the bet is exactly what the player saw. */
  tickets(): readonly LotteryTicket[] | Promise<readonly LotteryTicket[]>
  /** The message if there are no tickets, 请选择号码 by default. */
  missing?: string
  mode?: BetMode
  checks?: readonly Check[]
  /** Clears the picks or the cart after the bet is accepted. */
  clear(): void
}

export interface Chase extends GameBet {
  /** Called just before sending, because issues may close while the player answers questions. */
  issues(): readonly ScheduledIssue[]
  stopIfWin: boolean
}

/** The steps before the request, which bets and chases share. */
function prepareBet({ tickets, missing, mode, checks = [], issues, stopIfWin }: GameBet & Partial<Chase>) {
  const { gameId: lotteryGameID = 0, gameName: game, currentIssue } = store.state.bet ?? {}
  const serialNumber = currentIssue?.serialNumber ?? ''
  let lotteryTickets: readonly LotteryTicket[] = []

  const costOfAll = (rest: readonly LotteryTicket[]) =>
    costOfOrder({ lotteryTickets: rest, scheduledIssues: issues?.() })

  /** Runs before and after the questions, because the issue may close in between. */
  function warnIfClosed() {
    const { gameId, isMaintain, currentIssue } = store.state.bet ?? {}
    const isPaused = gameId !== lotteryGameID || isMaintain
    const fault = issueFault(isPaused ? undefined : currentIssue?.serialNumber, serialNumber)
    if (fault) $dialog.warning(fault)
    else if (issues && !issues().length) $dialog.warning('请至少选择一期并设定倍数')
    else return false
    return true
  }

  return {
    game,

    async check() {
      if (warnIfClosed()) return false
      const made = await withLoading(Promise.resolve(tickets()))
      if (warnIfIncomplete(made, missing) || !(await passes(checks))) return false
      lotteryTickets = await filterBetTypeTickets(made, costOfAll)
      return lotteryTickets.length > 0
    },

    prepare() {
      if (warnIfClosed()) return undefined
      return new BetInput({
        lotteryGameID,
        serialNumber,
        BetMode: mode,
        lotteryTickets,
        scheduledIssues: issues?.(),
        stopIfWin,
      })
    },
  }
}

/** Bets the tickets on the current issue of the open game. */
export async function sendBet(bet: GameBet) {
  const isInstant = store.state.bet?.isMiaoMiao
  const { prepare, ...steps } = prepareBet(bet)
  let hasCard = false
  const result = await placeBet<BetResult>({
    path: '/api/Bet/Confirm',
    failed: '投注失败',
    ...steps,
    prepare() {
      const body = prepare()
      if (isInstant && body) cover()
      return body
    },
    accepted(result, { isHere, tell }) {
      showBalance(result)
      if (isInstant && isHere()) {
        hasCard = true
        instantDraw.value = { result, clear: bet.clear }
        return
      }
      tell('投注成功', { isPassing: true })
      if (isHere()) bet.clear()
    },
  })
  // a second tap also gets here, while the first bet is still on its way
  if (!hasCard && !betExecuting.value) revealed()
  return result
}

/** Bets the same tickets on several coming issues. */
export function sendChase(chase: Chase) {
  return placeBet<BetResult>({
    path: '/api/Bet/Schedule',
    failed: '追号失败',
    ...prepareBet(chase),
    accepted(result, { isHere, tell }) {
      tell('追号成功', { isPassing: true })
      if (isHere()) chase.clear()
      showBalance(result)
    },
  })
}
