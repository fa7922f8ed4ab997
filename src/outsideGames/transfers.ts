import type { GameType } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { $dialog, plainText } from '@/ui/dialogs'

/** Money on its way from one wallet to another; the lottery wallet is a `GameType` too. */
export interface Transfer {
  TransFrom: GameType
  TransTo: GameType
  /** As it was typed. */
  Amount: string
  DrawPassword: string
}

interface TransferReply {
  Success: boolean
  Message?: string | null
}

export const sendTransfer = ({ TransFrom, TransTo, Amount, DrawPassword }: Transfer) =>
  postJSON<TransferReply>(
    '/api/ExternalGameTrans/Trans',
    { TransFrom, TransTo, Amount, DrawPassword },
    { mustFinish: true },
  )

/** The server's reason, beside the field that it speaks of. */
export function refusalOf({ Success, Message }: TransferReply) {
  if (Success) return undefined
  return Message?.includes('密码') ? { DrawPassword: Message } : (Message ?? '')
}

export const tellTransfer = ({ Message }: TransferReply) => $dialog.warning(plainText(Message || '转换成功'))

/** The way on leads to the page that binds one. */
export const bankCardNotice = '请先绑定银行卡才能进行资金转换，谢谢！'
