import '@/styles/kit-promo.css'
import { computed, shallowRef } from 'vue'
import { postJSON } from '@/core/server/request'
import { useIsHere } from '@/core/timing/useIsHere'
import { $dialog } from '@/ui/dialogs'
import { useLoad } from '@/ui/forms/useLoad'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'
import { type ActivityDetailRecord, getActivityDetail, type RewardResult } from '../activities'
import { useReward, useRewardState } from '../useReward'

/** A red packet that somebody has taken. Its amount stays hidden while the round is on. */
export interface RedPacketGrab {
  LoginID: string
  RewardTime: string
  SerialNumber: string
  Prize: number
  /** The largest of its round. */
  IsHighest: boolean
}

interface RedPacketRound {
  SerialNumber: string
  PreSerialNumber?: string | null
  /** How many packets are taken. */
  Count: number
  RemainingCount: number
  RedPackets?: RedPacketGrab[] | null
  /** The packets that this player has taken in all rounds. */
  PlayerRedPackets?: RedPacketGrab[] | null
}

const RedPacketSolitaireResultStr = {
  NOT_ENOUGH_AMOUNT: '余额不足!',
  RECEIVED_BY_OTHER_PLAYERS: '已参加过!',
  ALL_RECEIVED: '本局已结束!',
  BET_DENIED: '禁止投注!',
  NOT_STARTED: '尚未开放',
  INVALID_BANK_ACCOUNT: '请先绑定银行卡才能进行充值、提款、转点等功能，谢谢！',
  ACTIVITY_LOCK: '操作逾时',
  DIVIDEND_DENIED: '玩家尚有分红契约限制,不可参予此活动!',
}

const pages = { INVALID_BANK_ACCOUNT: '/CreateBankCard' }

/** What a packet costs, in yuan. */
const STAKE = 100

/** Rounds of red packets. The player pays a stake for one, and learns its amount when he takes it. */
export function useRedPacketSolitaire() {
  const activityDetail = shallowRef<ActivityDetailRecord<{ Detail?: RedPacketRound | null }>>()
  const tellAndGo = useTellAndGo()
  const tellState = useRewardState(RedPacketSolitaireResultStr, pages)

  const { state, load } = useLoad(
    () => getActivityDetail<{ Detail?: RedPacketRound | null }>('/api/RedPacketSolitaire/ActivityDetial'),
    (found) => {
      if (found && found.Result.State !== 'FAILED') activityDetail.value = found
      else tellAndGo('尚未开放', { path: '/Activity', replace: true })
    },
  )
  /** The server leaves out zeros, and the whole round when none is on. */
  const round = computed(
    (): RedPacketRound => ({
      SerialNumber: '',
      Count: 0,
      RemainingCount: 0,
      ...activityDetail.value?.Progress.Detail,
    }),
  )

  const { isLocked, submit: rewardSubmit } = useReward({
    name: 'redPacketSolitaire',
    start: () => ({}),
    async ask() {
      const standing = activityDetail.value?.Result.State ?? 'NOT_STARTED'
      if (standing !== 'SUCCESS') {
        // the next round may have begun
        load()
        await tellState(standing)
        return false
      }
      return (await $dialog.confirm(`此活动将预设投入资金${STAKE}元，是否确认参加活动？`)).state
    },
    takes: () => STAKE,
    isOpen: useIsHere(),
    send: () =>
      postJSON<{ Result: RewardResult }>(
        '/api/RedPacketSolitaire/GetReward',
        { SerialNumber: round.value.SerialNumber },
        { mustFinish: true },
      ),
    done({ Result }) {
      load()
      $dialog.warning(`恭喜您中了 <b>${Result.Amount} 元!</b> 已成功领取!`, { textClass: 'k-won' })
    },
    refused: load,
    reload: load,
    texts: RedPacketSolitaireResultStr,
    pages,
  })

  return { activityDetail, round, state, load, isLocked, rewardSubmit }
}
