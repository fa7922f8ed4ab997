/*
 * Offers a daily bonus whose size depends on the first deposit listed for the day. The same
 * `result` serves for showing the state and, worked out afresh, for paying, so a claim is judged
 * by the records at that moment. Whether the bonus was taken is read from the day's cash flows by
 * their note, which therefore has to match the title.
 */
import { ActivityType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import type { Player } from '../players'
import type { World } from '../world'
import { depositsToday, flowsToday, type Promotion, payReward, type RewardResult } from './promotion'

/** What the first deposit of a day brings, in yuan. */
const tiers = [
  { Value: 100, Prize: 8 },
  { Value: 500, Prize: 38 },
  { Value: 1000, Prize: 88 },
]

export function firstDeposit(world: World): Promotion {
  const title = '首充优惠'

  const depositOf = (player: Player) => depositsToday(world, player)[0]?.amount ?? 0

  function result(player: Player): RewardResult {
    const deposit = depositOf(player)
    // The count of tiers reached is also the tier's number from 1, so `tiers` must stay in rising
    // order. A deposit of 600 yuan reaches two tiers and brings 38.
    const ConditionID = tiers.filter(({ Value }) => toMilli(Value) <= deposit).length
    const Amount = tiers[ConditionID - 1]?.Prize ?? 0
    if (!Amount) return { State: 'CONDITION_NOT_MET', ConditionID, Amount }
    const isTaken = flowsToday(world, player).some(({ note }) => note === title)
    return { State: isTaken ? 'EXCEED_PLAYER_QUOTA_PER_DAY' : 'SUCCESS', ConditionID, Amount }
  }

  return {
    type: ActivityType.FirstDepositByCategoryActivity,
    title,
    description: `每日首次充值即可领取彩金：
<table><tr><th>首充金额</th><th>彩金</th></tr>${tiers
      .map(({ Value, Prize }) => `<tr><td>${Value}元以上</td><td>${Prize}元</td></tr>`)
      .join('')}</table>`,
    detailDescription: '1. 彩金当日有效，逾期不补。\n2. 同一会员每日限领一次。',
    conditions: tiers,
    progress: (player) => ({ FirstDepositByCategory: fromMilli(depositOf(player)) }),
    result,
    take: (player) => payReward(world, player, title, result(player)),
  }
}
