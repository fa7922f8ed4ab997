import { DailyPayUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'

/** What was agreed with somebody about one kind of pay. */
export interface DailyPayRecord {
  /** When it was set; nothing while it does not hold yet. */
  ConfirmTime?: string | null
  TemplateID?: number | null
  GroupID?: number | null
  /** The pay as JSON; nothing where none was ever agreed. */
  Content?: string | null
}

export interface UpdateReply {
  UpdateResultNumber: number
  UpdateResult: string
}

export function refusal({ UpdateResultNumber, UpdateResult }: UpdateReply) {
  if (UpdateResultNumber === DailyPayUpdateResult.SUCCESS.key) return undefined
  return resultText(DailyPayUpdateResult, UpdateResult, DailyPayUpdateResult.FAILED.val)
}
