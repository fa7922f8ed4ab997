import type { ForwardPlanContent } from '@/chat/core/content'
import type { BetPlanDetail } from '@/follow/betPlan'
import { askCurrentIssue, type FollowedBet } from '@/follow/useFollow'
import { FollowBetInput } from '@/plays/model/betInput'
import { countOfPlan } from '@/plays/model/planCode'

/**
 * Prepares a plan to be followed. The server bets whatever the plan then contains. Returns undefined for plays that
 * this client doesn't know, as it couldn't tell their cost.
 */
export function toFollowedBet(plan: BetPlanDetail, commissionRate: number): FollowedBet | undefined {
  const { lotteryGameID, planID: betPlanID } = plan
  const count = countOfPlan(plan.betTypeCode, plan.count)
  if (!count) return undefined
  return {
    title: '计划跟投',
    facts: {
      '彩种:': plan.lotteryGameName,
      '发起人 : ': plan.loginId,
      '计划室:': plan.planName,
      '玩法:': plan.betTypeName,
      '注数:': count,
    },
    commission: `跟投后，如果中奖需支付 ${commissionRate}% 的中奖佣金给发布计划的玩家`,
    lotteryGameID,
    gameName: plan.lotteryGameName,
    betTypeName: plan.betTypeName,
    number: plan.betNumber,
    count,
    path: '/api/BetPlan/FollowBet',
    order: async (stake) =>
      (await askCurrentIssue(lotteryGameID)) ? new FollowBetInput({ betPlanID, count, ...stake }) : undefined,
  }
}

/** Converts a plan to the content of a chat message. */
export const toContent = (plan: BetPlanDetail): ForwardPlanContent => ({
  gameName: plan.lotteryGameName,
  lotteryGameID: plan.lotteryGameID,
  userName: plan.loginId,
  betTypeName: plan.betTypeName,
  betTypeCode: plan.betTypeCode,
  multiple: 1,
  count: plan.count,
  betNumber: plan.betNumber,
  position: plan.position,
  cacheKey: undefined,
  planID: plan.planID,
  planName: plan.planName,
  history: plan.history.map(({ Start, End, IssueCount, Last, stateStr }) =>
    [Start, End, IssueCount, Last, stateStr].join('-'),
  ),
})
