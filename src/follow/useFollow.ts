import { computed, ref } from 'vue'
import { path } from '@/core/server/address'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { askAllIn } from '@/placing/allIn/askAllIn'
import { placeBet, showBalance } from '@/placing/placeBet'
import { lastUnit } from '@/placing/stake/units'
import { isPC28 } from '@/plays/loadPlaySet'
import type { BetInput, FollowBetInput } from '@/plays/model/betInput'
import { costOf } from '@/plays/model/ticket'
import { namePlaces } from '@/plays/namePlaces'
import { $dialog, plainText } from '@/ui/dialogs'
import { isMultiple, type Multiple, readMultiple } from '@/ui/forms/multiple'
import { withLoading } from '@/ui/loading'

interface FollowStake {
  unit: number
  multiple: number
}

/** Somebody else's bet, as the player sees it before he follows it. */
export interface FollowedBet {
  title: string
  /** What is told of it, by its labels. */
  facts: Readonly<Record<string, string | number>>
  /** What following costs beside the stake. */
  commission?: string
  lotteryGameID: number
  gameName: string
  betTypeName: string
  number: string
  /** All the bets that are paid at multiple 1, whatever number of plays they are on. */
  count: number
  /** With which the player starts. */
  multiple?: number
  /** Where the follow goes. */
  path: string
  /** Makes the request's body; nothing when the bet can no longer be followed, which the player is told. */
  order(stake: FollowStake): Promise<BetInput | FollowBetInput | undefined>
  /** What follows a refusal, which the player is told. */
  refused?(): unknown
}

interface CurrentIssue {
  CurrentIssue?: { SerialNumber?: string } | null
}

/** The serial of the issue for which a game takes bets; the player is told when there is none. */
export async function askCurrentIssue(lotteryGameID: number) {
  const asked = postJSON<CurrentIssue | null>(path`/api/LotteryGame/GetCurrentIssue/${lotteryGameID}`)
  const serial = (await withLoading(asked))?.CurrentIssue?.SerialNumber
  if (!serial) $dialog.warning('期号不存在')
  return serial
}

const FAILED = '跟投失败'

/** Follows somebody's bet with one's own stake. */
export function useFollow(bet: FollowedBet) {
  const { gameName, betTypeName, count } = bet
  const category = store.state.lottoinfo.data[bet.lotteryGameID]?.LotteryCategoryID
  const hasFixedUnit = isPC28(category)
  const unit = ref(hasFixedUnit ? 1 : lastUnit())
  const multiple = ref(readMultiple(bet.multiple ?? 1))
  const betAmount = computed(() => costOf({ count, unit: unit.value, multiple: multiple.value }))

  /** Whether the bet was taken. */
  async function confirmForwardPlanBet(times: Multiple = multiple.value) {
    const stake = { unit: unit.value, multiple: times || 0 }
    const reply = await placeBet({
      path: bet.path,
      game: gameName,
      failed: FAILED,
      check() {
        const isWhole = isMultiple(times)
        if (!isWhole) $dialog.warning('倍数必须为正整数')
        return isWhole
      },
      prepare: () => bet.order(stake),
      accepted(reply, { tell }) {
        tell('跟投成功')
        showBalance(reply)
      },
      refused({ ErrorMessage }, { tell }) {
        tell(plainText(String(ErrorMessage || FAILED)))
        bet.refused?.()
      },
    })
    return !!reply
  }

  /** Bets at the largest multiple that the wallet covers; the one in the field stays. */
  async function openShowHandDialogHandle() {
    const number = namePlaces(bet.number, category, betTypeName)
    const all = await askAllIn({ gameName, betTypeName, number, count, unit: unit.value })
    return all !== undefined && (await confirmForwardPlanBet(all))
  }

  return { hasFixedUnit, unit, multiple, betAmount, confirmForwardPlanBet, openShowHandDialogHandle }
}
