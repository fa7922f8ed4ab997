import { shallowReactive } from 'vue'
import { RewardState } from '@/core/constants'
import { AppStorage } from '@/core/device/storage'
import { resultText } from '@/core/server/resultText'
import { DateHelper } from '@/core/values/dates'
import { ChatConfig } from '../core/ChatConfig'
import { keepEntries } from './keepEntries'

export interface ShareReply {
  RewardModel?: { State: string; ActivityID: number | string }
}

/** What earlier taps have told about red packets, by message. */
export const outcomes = shallowReactive(new Map<string, string>())
const { keep, recall } = keepEntries(outcomes, AppStorage.keys.OPENED_PACKETS)
export const recallOutcomes = recall

export function keepOutcome(messageId: string, text: string) {
  outcomes.set(messageId, text)
  keep()
}

const taken = ['SUCCESS', 'EXCEED_PLAYER_QUOTA_PER_DAY', 'PRIZE_RECEIVED', 'REPEAT_AWARD']
/** Also told when the message names something other than a red packet. */
export const EXPIRED = '此红包已过期，无法领取。'
/** After these states another tap is useless. */
const over = {
  EXCEED_ACTIVITY_QUOTA: '红包被抢完了!!',
  EXCEED_DEADLINE: EXPIRED,
  ALL_RECEIVED: RewardState.ALL_RECEIVED,
}

/** Reads the reply to a tap on a packet. It is empty for packets that the server has forgotten. */
export function readShare(reply: ShareReply | null | '') {
  if (!reply) return { text: EXPIRED, isOver: true }
  if (!reply.RewardModel) throw new Error('the reply says nothing of the share')
  const { State, ActivityID } = reply.RewardModel
  if (taken.includes(State)) {
    return { text: ChatConfig.messages.RED_PACK_ACTIVITY_RECEIVE, isOver: true, activityID: ActivityID }
  }
  const NOT_STARTED = `每日00:00~${DateHelper.getFinancialTimeStr()}，为红包功能定期维护时间，将无法尽活动领取`
  const text = resultText({ ...RewardState, ...over, NOT_STARTED }, State, RewardState.FAILED)
  return { text, isOver: State in over }
}
