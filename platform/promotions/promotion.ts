import {
  type ActivityReceiveResult,
  type ActivityRepeatable,
  type ActivityType,
  CashFlowType,
  type LottoCategory,
} from '@/core/constants'
import { toMilli } from '@/core/values/money'
import { businessDay } from '../clock'
import { reply } from '../http'
import type { Player } from '../players'
import { classOf } from '../records/cashFlowClasses'
import type { Area, World } from '../world'

export interface RewardResult {
  State: keyof typeof ActivityReceiveResult
  /** The condition that the player has met; 0 for none. */
  ConditionID: number
  /** In yuan. */
  Amount?: number
  /** Further details, such as the last winner. */
  Extensions?: object
}

/** A promotion that is on: its texts, and how players take part. */
export interface Promotion {
  type: ActivityType
  title: string
  /** The path of its picture. */
  picture?: string
  description: string
  detailDescription?: string
  repeatable?: ActivityRepeatable
  conditions: readonly { ID?: number; Value: number; Value2?: number; Prize?: number; Extra?: object }[]
  extra?: object
  /** The player's progress, based on his actual deposits and bets. */
  progress(player: Player): object
  /** Whether he can take the reward now. */
  result(player: Player): RewardResult
  /** Further fields of his record. */
  standing?(player: Player): object
  /** Pays the reward if the player has earned one. The reply may have more than the result. */
  take(player: Player, extra: unknown): { Result: RewardResult }
  /** Requests that only this promotion has. */
  area?: Area
}

/** How a player's money has moved since the business day began. */
export const flowsToday = ({ clock, wallets }: World, player: Player) =>
  wallets.cashFlows.filter((flow) => flow.player === player && flow.time >= businessDay(clock.now()))

/** What a player has paid in since the business day began. The fees count, too. */
export const depositsToday = (world: World, player: Player) =>
  flowsToday(world, player)
    .filter(({ type }) => classOf(type) === 'DEPOSIT')
    .map(({ time, amount, fee = 0 }) => ({ time, amount: amount + fee }))

/** What a player has bet from one moment up to another, in thousandths of a yuan. */
export function betBetween(
  { history, ledger }: World,
  player: Player,
  from: number,
  to = Number.POSITIVE_INFINITY,
  categories?: LottoCategory[],
) {
  return [...history.of(player).bets, ...ledger.validBets(player)]
    .filter(({ time, game }) => time >= from && time < to && (categories?.includes(game.category) ?? true))
    .reduce((sum, { cost }) => sum + cost, 0)
}

/** Pays the reward that the player has earned, if any, with the promotion's name as its note. */
export function payReward({ wallets }: World, player: Player, note: string, Result: RewardResult) {
  if (Result.State === 'SUCCESS')
    wallets.book(player, CashFlowType.ACTIVITYBONUS, toMilli(Result.Amount ?? 0), { note })
  return { Result }
}

/** A prize can be claimed only once. */
export function claimPrize(prize: { address?: object } | undefined, address: object) {
  if (!prize) throw reply(400)
  if (prize.address) return { Result: 'PRIZE_RECEIVED' }
  prize.address = address
  return { Result: 'SUCCESS' }
}
