import { computed, ref } from 'vue'
import { path } from '@/core/server/address'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { useIsHere } from '@/core/timing/useIsHere'
import { askAllIn } from '@/placing/allIn/askAllIn'
import { placeBet, showBalance } from '@/placing/placeBet'
import { lastUnit } from '@/placing/stake/units'
import { isPC28 } from '@/plays/loadPlaySet'
import type { BetInput, FollowBetInput } from '@/plays/model/betInput'
import { costOf } from '@/plays/model/ticket'
import { namePlaces } from '@/plays/namePlaces'
import { $dialog, plainText } from '@/ui/dialogs'
import { isMultiple, type Multiple } from '@/ui/forms/multiple'
import { withLoading } from '@/ui/loading'

interface FollowStake {
  unit: number
  multiple: number
}

/** Somebody else's bet that the player can follow. */
export interface FollowedBet {
  title: string
  /** The details to show, by label. */
  facts: Readonly<Record<string, string | number>>
  /** A notice about the cost of following, besides the stake. */
  commission?: string
  lotteryGameID: number
  gameName: string
  betTypeName: string
  number: string
  /** The total number of bets over all plays. */
  count: number
  /** The multiple to start with. */
  multiple?: number
  /** The path of the request. */
  path: string
  /** Builds the request body. If the bet can no longer be followed, it tells the player and resolves to undefined. */
  order(stake: FollowStake): Promise<BetInput | FollowBetInput | undefined>
  /** Runs after the player has been told of a refusal. */
  refused?(): unknown
}

interface CurrentIssue {
  CurrentIssue?: { SerialNumber?: string } | null
}

/** Asks for the serial number of a game's open issue. Tells the player if there is none. */
export async function askCurrentIssue(lotteryGameID: number) {
  const asked = postJSON<CurrentIssue | null>(path`/api/LotteryGame/GetCurrentIssue/${lotteryGameID}`)
  const serial = (await withLoading(asked))?.CurrentIssue?.SerialNumber
  if (!serial) $dialog.warning('期号不存在')
  return serial
}

const FAILED = '跟投失败'

/** Follows somebody's bet with the player's own stake. */
export function useFollow(bet: FollowedBet) {
  const { gameName, betTypeName, count } = bet
  const category = store.state.lottoinfo.data[bet.lotteryGameID]?.LotteryCategoryID
  const hasFixedUnit = isPC28(category)
  const unit = ref(hasFixedUnit ? 1 : lastUnit())
  const multiple = ref<Multiple>(bet.multiple || 1)
  const isOpen = useIsHere()
  const betAmount = computed(() => costOf({ count, unit: unit.value, multiple: multiple.value }))

  /** Resolves to whether the bet was accepted. */
  async function confirmForwardPlanBet(times: Multiple = multiple.value) {
    const stake = { unit: unit.value, multiple: times || 0 }
    const reply = await placeBet({
      path: bet.path,
      game: gameName,
      failed: FAILED,
      isOpen,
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
        tell(plainText(ErrorMessage, FAILED))
        bet.refused?.()
      },
    })
    return !!reply
  }

  /** Bets with the largest multiple that the balance covers. The one in the field doesn't change. */
  async function openShowHandDialogHandle() {
    const number = namePlaces(bet.number, category, betTypeName)
    const all = await askAllIn({ gameName, betTypeName, number, count, unit: unit.value })
    return all !== undefined && (await confirmForwardPlanBet(all))
  }

  return { hasFixedUnit, unit, multiple, betAmount, confirmForwardPlanBet, openShowHandDialogHandle }
}
