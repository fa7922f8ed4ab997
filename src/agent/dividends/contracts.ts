import { ContractState, type ContractType, ContractUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import type { Messages } from '@/ui/forms/useFormValidation'
import type { Tier, TierColumn, TierField } from './tiers'

export const NO_DATA = '资料取得错误，请稍后重试!'

/** The platform's limits for contracts. */
export interface SystemRule {
  /** The least that the highest rate of a lottery contract may be. */
  LowerLimit?: number
  BetFixed?: boolean
  LossFixed?: boolean
  ActiveMemberCountFixed?: boolean
  LotteryRules?: Tier[] | null
  ExternalGameRules?:
    | { LowerRate: number; UpperRate: number; Loss: number; ActiveMemberCount: number }[]
    | null
}

/** The limits for what an agent may offer. */
export interface ContractLimits {
  system: SystemRule
  /** The tiers of the agent's own contract; empty if there is none. */
  own: readonly Tier[]
  /** The agent's own highest rate. */
  ceiling: number
}

/** A kind of contract: for the lotteries, or for outside games. */
export interface ContractKind {
  type: ContractType
  /** The name of the type in replies. */
  typeName: keyof typeof ContractType
  /** The name of these dividends on the pages. */
  name: string
  /** The privilege for offering such contracts. */
  offersFlag: 'contractCreationAllowed' | 'externalGameContractCreationAllowed'
  columns: readonly TierColumn[]
  /** Tiers can be added and taken away. */
  tiersMayChange?: boolean
  newTiers(limits: ContractLimits): Tier[]
  /** Whether the platform sets a figure, so that the agent can't change it. */
  isFixed?(field: TierField, limits: ContractLimits): boolean | undefined
  check(tiers: readonly Tier[], limits: ContractLimits): Messages
  notes(limits: ContractLimits): string[]
}

/** The contract between two agents, and the latest offer. `tiersIn` reads the contents of both. */
export interface ContractRecord {
  State: ContractState
  StateStr?: string | null
  Content?: string | null
  /** When it was signed. */
  SubmitTime?: string | null
  NewState: ContractState
  NewStateStr?: string | null
  NewContent?: string | null
}

/** The state of a contract in the words for the agent who offers it. */
export function stateText({ State, StateStr, NewState, NewStateStr }: Partial<ContractRecord> = {}) {
  const { NoContract, Waiting, Rejected } = ContractState
  if (NewState === Waiting.key) return `下级${NewStateStr || Waiting.val}`
  if (NewState === Rejected.key) return Rejected.val
  return State ? StateStr : `${StateStr || NoContract.val}契约`
}

export interface ContractUpdateReply {
  UpdateResultNumber: ContractUpdateResult
  UpdateResult: string
  /** Errors about single figures, with the tiers counted from 1, or about the whole contract. */
  Error?: { ListName?: string; PropertyName?: string; Index?: number; ErrorMessage: string }[] | null
}

export const isDone = ({ UpdateResultNumber }: ContractUpdateReply) =>
  UpdateResultNumber === ContractUpdateResult.SUCCESS.key

/** The reason if the offer was refused. */
export function refusal(reply: ContractUpdateReply): string | Messages | undefined {
  if (isDone(reply)) return undefined
  if (!reply.Error?.length) {
    return resultText(ContractUpdateResult, reply.UpdateResult, ContractUpdateResult.FAILED.val)
  }
  const errors = reply.Error.map(({ ListName, PropertyName, Index = 1, ErrorMessage }) => [
    ListName ? `Rules[${Index - 1}].${PropertyName}` : 'Rules',
    ErrorMessage,
  ])
  return Object.fromEntries(errors)
}
