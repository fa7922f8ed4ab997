import { DailyPayUpdateResult } from '@/core/constants'
import { resultText } from '@/core/server/resultText'
import type { Tell } from '@/ui/forms/tellerOf'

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

interface Signing {
  loginId: string
  /** Lists the agents anew, also when the answer comes after the form was left. */
  updateReport(): unknown
  close(): void
}

/** What follows when the pay of one member was sent. */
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
