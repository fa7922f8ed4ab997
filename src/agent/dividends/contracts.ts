import { ContractState, type ContractType, ContractUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import type { Messages } from '@/ui/forms/useFormValidation'
import type { Tier, TierColumn, TierField } from './tiers'

export const NO_DATA = '资料取得错误，请稍后重试!'

/** What the platform allows in contracts. */
export interface SystemRule {
  /** For the highest rate of a lottery contract. */
  LowerLimit?: number
  BetFixed?: boolean
  LossFixed?: boolean
  ActiveMemberCountFixed?: boolean
  LotteryRules?: Tier[] | null
  ExternalGameRules?:
    | { LowerRate: number; UpperRate: number; Loss: number; ActiveMemberCount: number }[]
    | null
}

/** What an agent may offer. */
export interface ContractLimits {
  system: SystemRule
  /** The tiers of his own contract with the agent above him; nothing where he has none. */
  own: readonly Tier[]
  /** His highest rate. */
  ceiling: number
}

/** A contract by the games that it covers. */
export interface ContractKind {
  type: ContractType
  /** How the replies call the type. */
  typeName: keyof typeof ContractType
  /** What the pages call these dividends. */
  name: string
  /** The privilege of who may offer such contracts. */
  offersFlag: 'contractCreationAllowed' | 'externalGameContractCreationAllowed'
  columns: readonly TierColumn[]
  /** Tiers can be added and taken away. */
  tiersMayChange?: boolean
  newTiers(limits: ContractLimits): Tier[]
  /** Whether the platform sets a figure. */
  isFixed?(field: TierField, limits: ContractLimits): boolean | undefined
  check(tiers: readonly Tier[], limits: ContractLimits): Messages
  notes(limits: ContractLimits): string[]
}

/** What two agents have agreed, and what is offered beside; the tiers of both are texts. */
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

/** How the agent who offers a contract reads its state. */
export function stateText({ State, StateStr, NewState, NewStateStr }: Partial<ContractRecord> = {}) {
  const { NoContract, Waiting, Rejected } = ContractState
  if (NewState === Waiting.key) return `下级${NewStateStr || Waiting.val}`
  if (NewState === Rejected.key) return Rejected.val
  return State ? StateStr : `${StateStr || NoContract.val}契约`
}

export interface ContractUpdateReply {
  UpdateResultNumber: ContractUpdateResult
  UpdateResult: string
  /** What is wrong with single figures of the tiers, which are counted from 1, or with all of them. */
  Error?: { ListName?: string; PropertyName?: string; Index?: number; ErrorMessage: string }[] | null
}

export const isDone = ({ UpdateResultNumber }: ContractUpdateReply) =>
  UpdateResultNumber === ContractUpdateResult.SUCCESS.key

/** Why an offer is refused, if it is. */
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
