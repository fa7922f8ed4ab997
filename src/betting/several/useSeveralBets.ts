import { computed, ref } from 'vue'
import { serverNow } from '@/core/timing/serverClock'
import type { LotteryGameInfo } from '@/lottery/games/lotteryGameInfo'
import { costOf } from '@/plays/model/ticket'
import { $dialog } from '@/ui/dialogs'
import { isMultiple, type Multiple } from '@/ui/forms/multiple'
import { type GameTicket, multiConfirm, type Slip } from './multiConfirm'

/** A picked outcome of one of the games. */
export type Picked = Pick<
  GameTicket,
  'lotteryGameId' | 'betTypeCode' | 'betTypeName' | 'number' | 'returnRate'
>

interface Board {
  /** What shows as picked, in the order in which it is bet. */
  picked(): readonly Picked[]
  infoOf(gameId: number): LotteryGameInfo | undefined
  clear: Slip['clear']
  firstAmount: Multiple
}

/** The issue that a game takes bets for at this moment, also when its countdown is a little late. */
function openIssue(info?: LotteryGameInfo) {
  return info && !info.isMaintain && info.endTimestamp > serverNow() ? info.currentIssue : null
}

/** One amount on every pick, whatever its game, and one bet for all of them. */
export function useSeveralBets({ picked, infoOf, clear, firstAmount }: Board) {
  const amount = ref(firstAmount)

  const tickets = () =>
    picked().map((pick): GameTicket => {
      const issueSerialNumber = openIssue(infoOf(pick.lotteryGameId))?.serialNumber
      return { ...pick, issueSerialNumber, count: 1, unit: 1, multiple: amount.value || 0 }
    })
  const openTickets = computed(() => tickets().filter(({ issueSerialNumber }) => issueSerialNumber))

  async function betConfirm() {
    if (isMultiple(amount.value)) await multiConfirm({ tickets, clear })
    else $dialog.warning('倍数必须为正整数')
  }

  return {
    amount,
    totalCount: computed(() => openTickets.value.length),
    totalSum: computed(() => costOf(...openTickets.value)),
    /** Whether nothing shows as picked, not even in games that are closed for now. */
    isEmpty: computed(() => !picked().length),
    clear,
    betConfirm,
  }
}

export type SeveralBets = ReturnType<typeof useSeveralBets>
