import type { ActivityReceiveResult, ActivityRepeatable, ActivityType } from '@/core/constants'
import type { Player } from '../players'

export interface RewardResult {
  State: keyof typeof ActivityReceiveResult
  /** The condition that the player has met; 0 for none. */
  ConditionID: number
  /** In yuan. */
  Amount?: number
}

/** One promotion that is on: what the platform says of it, and what becomes of a player in it. */
export interface Promotion {
  type: ActivityType
  title: string
  description: string
  detailDescription?: string
  repeatable?: ActivityRepeatable
  conditions: readonly { Value: number; Value2?: number; Prize?: number; Extra?: object }[]
  extra?: object
  /** How far the player has come, from what he really deposits and bets. */
  progress(player: Player): object
  /** Whether he can take the reward now. */
  result(player: Player): RewardResult
  /** Gives the reward, if there is one; the reply may say more than the result. */
  take(player: Player, extra: unknown): { Result: RewardResult }
}
