import { fromMilli } from '@/core/values/money'
import { businessDay, businessWeek, DAY, HOUR } from '../clock'
import { betBetween } from '../promotions/promotion'
import type { Area, World } from '../world'

/** The interest in percent a day, by the yuan that a player bet a day in the last week. */
const levels = [
  [0, 0.01],
  [100, 0.015],
  [500, 0.02],
  [2000, 0.025],
  [10000, 0.03],
  [50000, 0.05],
].map(([AverageBettingAmount, Rate]) => ({ AverageBettingAmount, Rate }))

/** Interest on what players leave in their wallets. */
export function dailyInterest(world: World): Area {
  const { clock, history, wallets } = world

  return {
    player: {
      'POST /api/DailyInterest/Init': ({ player }) => {
        const now = clock.now()
        const week = businessWeek(now)
        // at three in the morning, four hours before the business day begins
        const settlement = businessDay(now + 4 * HOUR) - 4 * HOUR
        const flows = [...history.of(player).cashFlows, ...wallets.cashFlows].filter(
          (flow) => flow.player === player,
        )
        const settled = flows.filter(({ time }) => time < settlement)
        const balance = settled[settled.length - 1]?.balance ?? wallets.openingBalance(player)
        const interestSince = (from: number) =>
          fromMilli(
            flows
              .filter(({ note, time }) => note === '余额宝' && time >= from)
              .reduce((sum, { amount }) => sum + amount, 0),
          )

        return {
          Enable: true,
          LastBalance: fromMilli(balance),
          DailyInterestAmount: interestSince(0),
          InterestAmountYesterday: interestSince(settlement),
          InterestAmountIn7Days: interestSince(settlement - 6 * DAY),
          InterestAmountIn30Days: interestSince(settlement - 29 * DAY),
          LastPeriod_AverageBetAmount: fromMilli(betBetween(world, player, week - 7 * DAY, week)) / 7,
          CurrentPeriod_AverageBetAmount: fromMilli(betBetween(world, player, week)) / 7,
          AmountLimitList: levels,
          Content: '彩票钱包余额每日自动计息，利息直接存入钱包。',
          Settlement: '每日凌晨三点依当时余额与等级计算。',
          Attention: '1. 等级依上周日均投注额核定。\n2. 余额低于1元不计息。',
          Example: 'VIP2会员余额10000元，日利率0.015%，每日利息为<b>1.5元</b>。',
        }
      },
    },
  }
}
