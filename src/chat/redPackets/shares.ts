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

/** What became of a packet, as far as a tap has told; by message. */
export const outcomes = shallowReactive(new Map<string, string>())
const { keep, recall } = keepEntries(outcomes, AppStorage.keys.OPENED_PACKETS)
export const recallOutcomes = recall

export function keepOutcome(messageId: string, text: string) {
  outcomes.set(messageId, text)
  keep()
}

const taken = ['SUCCESS', 'EXCEED_PLAYER_QUOTA_PER_DAY', 'PRIZE_RECEIVED', 'REPEAT_AWARD']
/** Also for what is no red packet. */
export const EXPIRED = '此红包已过期，无法领取。'
/** After these no further tap will get anything. */
const over = {
  EXCEED_ACTIVITY_QUOTA: '红包被抢完了!!',
  EXCEED_DEADLINE: EXPIRED,
  ALL_RECEIVED: RewardState.ALL_RECEIVED,
}

/** What the server says to a tap on a packet. An old one it doesn't know any more. */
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
