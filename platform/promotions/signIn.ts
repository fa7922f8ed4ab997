/*
 * Pays a red packet a day, its size set by last week's bets and by the packets already taken this
 * week. It keeps no state: standing derives all of it from the history, the bets and the wallet.
 * Packets are recognised by their note, so take must book them under the same title that standing
 * looks for.
 */
import { ActivityType } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import { businessDay, businessWeek, DAY } from '../clock'
import type { Player } from '../players'
import { classOf } from '../records/cashFlowClasses'
import type { World } from '../world'
import { betBetween, type Promotion, payReward, type RewardResult } from './promotion'

/**
 * The keys follow the order of the list, from day1 on, and result reads the amounts by that
 * position.
 */
const levelOf = (Value: number, packets: number[]) => ({
  Value,
  Extra: Object.fromEntries(packets.map((packet, index) => [`day${index + 1}`, packet])),
})

/** The daily bets of the last week that each level needs, and its red packets for this week; in yuan. */
const levels = [
  levelOf(10000, [8, 12, 18, 28, 38, 58, 188]),
  levelOf(150, [3, 5, 8, 12, 18, 28, 58]),
  levelOf(50, [2, 3, 5, 8, 12, 18, 38]),
  levelOf(10, [1, 2, 3, 5, 8, 12, 18]),
  levelOf(0, [0.5, 1, 1.5, 2, 3, 5, 8]),
]

/** One red packet for each day on which a player signs in. */
export function signIn(world: World): Promotion {
  const { clock, history, wallets } = world
  const title = '每日签到红包'

  function standing(player: Player) {
    const week = businessWeek(clock.now())
    const lastWeek = betBetween(world, player, week - 7 * DAY, week)
    const deposits = [...history.of(player).cashFlows, ...wallets.cashFlows].filter(
      (flow) => flow.player === player && classOf(flow.type) === 'DEPOSIT',
    )
    const packets = wallets.cashFlows.filter(
      (flow) => flow.player === player && flow.note === title && flow.time >= week,
    )
    // Levels go from the highest down, so the first match is the best one. Value is a daily
    // average: 150 yuan needs 1050 over the week. The last level needs 0, so a single deposit,
    // however old, is enough for it.
    const level = deposits.length ? levels.find(({ Value }) => lastWeek >= toMilli(Value) * 7) : undefined
    return { week, lastWeek, deposits, packets, level }
  }

  function result(player: Player): RewardResult {
    const { level, packets } = standing(player)
    const today = businessDay(clock.now())
    if (!level) return { State: 'CONDITION_NOT_MET', ConditionID: 0 }
    const isTaken = packets.some(({ time }) => time >= today)
    // The number of packets taken picks the amount, not the weekday: after two packets the next is
    // day3, even if days were missed in between.
    return {
      State: isTaken ? 'EXCEED_PLAYER_QUOTA_PER_DAY' : 'SUCCESS',
      ConditionID: levels.indexOf(level) + 1,
      Amount: Object.values(level.Extra)[packets.length],
    }
  }

  return {
    type: ActivityType.DailySigninRedPackActivity,
    title,
    description: '每周一至周日，每日皆可签到领取红包，连续七天金额逐日递增。',
    detailDescription: '签到等级依上周日均投注量计算，每周一重新核定。',
    conditions: levels,
    progress(player) {
      const { week, lastWeek, deposits, packets, level } = standing(player)
      return {
        lastWeekBetAmount: fromMilli(lastWeek),
        weekBetAmount: fromMilli(betBetween(world, player, week)),
        todayBetAmount: fromMilli(betBetween(world, player, businessDay(clock.now()))),
        lastDepositAmount: fromMilli(deposits[deposits.length - 1]?.amount ?? 0),
        receiveCount: packets.length,
        prizeList: level ? { Extra: JSON.stringify(level.Extra) } : null,
      }
    },
    result,
    take: (player) => payReward(world, player, title, result(player)),
  }
}
