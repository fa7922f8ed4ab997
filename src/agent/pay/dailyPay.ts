import { DailyPayUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import type { Tell } from '@/ui/forms/tellerOf'

/** An agreement about one kind of pay. */
export interface DailyPayRecord {
  /** When it was confirmed; empty while it isn't in force. */
  ConfirmTime?: string | null
  TemplateID?: number | null
  GroupID?: number | null
  /** The rates as JSON. */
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

interface Signing {
  loginId: string
  /** Reloads the agents, also if the form was left before the answer came. */
  updateReport(): unknown
  close(): void
}

/** The part that all forms for a member's pay have in common. */
export const signing = ({ loginId, updateReport, close }: Signing) => ({
  refusal,
  done(_: UpdateReply, tell: Tell) {
    updateReport()
    close()
    return tell('签订成功')
  },
  unknown: {
    advice: '请先查看工资状态',
    load() {
      close()
      return updateReport()
    },
  },
  about: () => loginId,
  failText: '伺服器错误',
})
