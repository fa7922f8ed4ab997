/*
 * Offers a fixed daily bonus for a deposit that is then bet several times over in two lottery
 * categories. The day's first deposit that is large enough sets both the sum to bet and the time
 * from which bets count. Progress and result work from that same deposit, and taking the bonus
 * evaluates the result again. A cash flow of the day with the promotion's title as its note marks
 * the bonus as taken.
 */
import { ActivityType, LottoCategory } from '@/core/constants'
import { fromMilli, toMilli } from '@/core/values/money'
import type { Player } from '../players'
import type { World } from '../world'
import {
  betBetween,
  depositsToday,
  flowsToday,
  type Promotion,
  payReward,
  type RewardResult,
} from './promotion'

/** The least deposit, how many times it has to be bet, and what that brings; in yuan. */
const condition = { Value: 100, Value2: 3, Prize: 18 }
const categories: LottoCategory[] = [LottoCategory.KENO, LottoCategory.KENO2]

/** A bonus for players who deposit and then bet in the KENO games. */
export function kenoDeposit(world: World): Promotion {
  const title = 'KENO充投送'

  const depositOf = (player: Player) =>
    depositsToday(world, player).find(({ amount }) => amount >= toMilli(condition.Value))

  const betSince = (player: Player, time: number) => betBetween(world, player, time, undefined, categories)

  function result(player: Player): RewardResult {
    const deposit = depositOf(player)
    // A deposit of 200 yuan needs bets of 600 yuan after it.
    if (!deposit || betSince(player, deposit.time) < deposit.amount * condition.Value2)
      return { State: 'CONDITION_NOT_MET', ConditionID: 0 }
    const isTaken = flowsToday(world, player).some(({ note }) => note === title)
    return {
      State: isTaken ? 'EXCEED_PLAYER_QUOTA_PER_DAY' : 'SUCCESS',
      ConditionID: 1,
      Amount: condition.Prize,
    }
  }

  return {
    type: ActivityType.DepositConsumeKENO2Activity,
    title,
    description: `单次充值达到最低金额后，在KENO彩种完成充值金额${condition.Value2}倍的投注，即可领取彩金。\n彩金直接存入彩票钱包，无需再次流水。`,
    detailDescription: '1. 撤单不计入投注量。\n2. 同一会员每日限领一次。',
    conditions: [condition],
    // Without a fitting deposit the spread adds nothing, and the two figures are left out rather
    // than sent as zero.
    progress(player) {
      const deposit = depositOf(player)
      return {
        receivedAmount: condition.Prize,
        ...(deposit && {
          DepositByCategoryAndTime: { DepositAmount: fromMilli(deposit.amount) },
          ConsumeByLotteryGame: fromMilli(betSince(player, deposit.time)),
        }),
      }
    },
    result,
    take: (player) => payReward(world, player, title, result(player)),
  }
}
