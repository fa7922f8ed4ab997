import { DailyPayUpdateResult } from '@/core/constants'
import { postForm } from '@/core/request'
import { resultText } from '@/core/resultText'

type Fields = Parameters<typeof postForm>[1]

/** What was agreed with somebody about one kind of pay. */
export interface DailyPayRecord {
  /** When it was set; nothing while it does not hold yet. */
  ConfirmTime?: string | null
  TemplateID?: number | null
  GroupID?: number | null
  /** The pay as JSON. */
  Content: string
}

export interface UpdateReply {
  UpdateResultNumber: number
  UpdateResult: string
}

/** Asks for what may not be there, such as a pay that nobody has set. */
export async function tryAsk<T>(path: string, fields?: Fields) {
  return (await postForm<T | '' | null>(path, fields, { background: true })) || undefined
}

/** The same for an answer without which nothing goes on. */
export async function ask<T>(path: string, fields?: Fields) {
  const reply = await tryAsk<T>(path, fields)
  if (!reply) throw new Error(`${path} has nothing`)
  return reply
}

export function refusal({ UpdateResultNumber, UpdateResult }: UpdateReply) {
  if (UpdateResultNumber === DailyPayUpdateResult.SUCCESS.key) return undefined
  return resultText(DailyPayUpdateResult, UpdateResult, DailyPayUpdateResult.FAILED.val)
}
