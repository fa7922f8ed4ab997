import {
  type ActivityReceiveResult,
  type ActivityRepeatable,
  type ActivityType,
  BetState,
  CashFlowType,
  type LottoCategory,
} from '@/core/constants'
import { toMilli } from '@/core/values/money'
import { businessDay } from '../clock'
import { reply } from '../http'
import type { Player } from '../players'
import type { Area, World } from '../world'

export interface RewardResult {
  State: keyof typeof ActivityReceiveResult
  /** The condition that the player has met; 0 for none. */
  ConditionID: number
  /** In yuan. */
  Amount?: number
  /** What else there is to tell, such as who has won before. */
  Extensions?: object
}

/** One promotion that is on: what the platform says of it, and what becomes of a player in it. */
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
  /** How far the player has come, from what he really deposits and bets. */
  progress(player: Player): object
  /** Whether he can take the reward now. */
  result(player: Player): RewardResult
  /** What its record says of him beside. */
  standing?(player: Player): object
  /** Gives the reward, if there is one; the reply may say more than the result. */
  take(player: Player, extra: unknown): { Result: RewardResult }
  /** What only this promotion answers. */
  area?: Area
}

/** How a player's money has moved since the business day began. */
export const flowsToday = ({ clock, wallets }: World, player: Player) =>
  wallets.cashFlows.filter((flow) => flow.player === player && flow.time >= businessDay(clock.now()))

/** What a player has bet from one moment up to another, in thousandths of a yuan. */
export function betBetween(
  { history, ledger }: World,
  player: Player,
  from: number,
  to = Number.POSITIVE_INFINITY,
  categories?: LottoCategory[],
) {
  return [...history.of(player).bets, ...ledger.bets]
    .filter((bet) => bet.player === player && bet.state !== BetState.CANCEL)
    .filter(({ time, game }) => time >= from && time < to && (categories?.includes(game.category) ?? true))
    .reduce((sum, { cost }) => sum + cost, 0)
}

/** Pays what the player has come to, if he has; its note in the records is the promotion's name. */
export function payReward({ wallets }: World, player: Player, note: string, Result: RewardResult) {
  if (Result.State === 'SUCCESS')
    wallets.book(player, CashFlowType.ACTIVITYBONUS, toMilli(Result.Amount ?? 0), { note })
  return { Result }
}

/** A thing that was won is sent to one address, once. */
export function claimPrize(prize: { address?: object } | undefined, address: object) {
  if (!prize) throw reply(400)
  if (prize.address) return { Result: 'PRIZE_RECEIVED' }
  prize.address = address
  return { Result: 'SUCCESS' }
}
