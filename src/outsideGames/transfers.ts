import type { GameType } from '@/core/constants'
import { postJSON } from '@/core/request'
import { $dialog, plainText } from '@/shell/dialogs'
import type { Messages } from '@/shell/forms/useFormValidation'

/** Money on its way from one wallet to another; the lottery wallet is a `GameType` too. */
export interface Transfer {
  TransFrom: GameType
  TransTo: GameType
  /** As it was typed. */
  Amount: string
  DrawPassword: string
}

export interface TransferReply {
  Success: boolean
  Message?: string | null
}

export const sendTransfer = ({ TransFrom, TransTo, Amount, DrawPassword }: Transfer) =>
  postJSON<TransferReply>(
    '/api/ExternalGameTrans/Trans',
    { TransFrom, TransTo, Amount, DrawPassword },
    { mustFinish: true },
  )

/** Platforms take whole yuan only. */
export function checkAmount({ Amount }: { Amount: string }): Messages {
  const fault = !Number(Amount || 0)
    ? '请输入转帐金额'
    : !/^\d+(\.\d+)?$/.test(Amount)
      ? '请输入有效数字'
      : Number(Amount) % 1
        ? '金额需为整数'
        : undefined
  return fault ? { Amount: fault } : {}
}

/** The server's reason, beside the field that it speaks of. */
export function refusalOf({ Success, Message }: TransferReply) {
  if (Success) return undefined
  return Message?.includes('密码') ? { DrawPassword: Message } : (Message ?? '')
}

export const tellTransfer = ({ Message }: TransferReply) => $dialog.warning(plainText(Message || '转换成功'))

/** The way on leads to the page that binds one. */
export const bankCardNotice = '请先绑定银行卡才能进行资金转换，谢谢！'
