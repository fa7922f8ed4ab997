import { shallowRef } from 'vue'
import { GameType } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { plainText } from '@/ui/dialogs'
import { checkWholeAmount } from '@/ui/forms/checkWholeAmount'
import type { Tell } from '@/ui/forms/tellerOf'

/** A transfer between two wallets. The lottery wallet also has a `GameType`. */
interface Transfer {
  TransFrom: GameType
  TransTo: GameType
  /** As typed. */
  Amount: string
  DrawPassword: string
}

interface TransferReply {
  Success: boolean
  Message?: string | null
}

/** The wallets of the latest transfer, so that any page can update their balances. */
export const movedBetween = shallowRef<GameType[]>([])

/** The common part of all transfer forms. */
export const transferForm = {
  name: 'transfer',
  start: (): Transfer => ({
    TransFrom: GameType.LOTTERY,
    TransTo: GameType.LOTTERY,
    Amount: '',
    DrawPassword: '',
  }),
  check: (form: Transfer) => checkWholeAmount(form),
  async send({ TransFrom, TransTo, Amount, DrawPassword }: Transfer) {
    try {
      return await postJSON<TransferReply>(
        '/api/ExternalGameTrans/Trans',
        { TransFrom, TransTo, Amount, DrawPassword },
        { mustFinish: true },
      )
    } finally {
      movedBetween.value = [TransFrom, TransTo]
    }
  },
  /** Shows the server's reason beside the password if it is about that. */
  refusal({ Success, Message }: TransferReply) {
    if (Success) return undefined
    return Message?.includes('密码') ? { DrawPassword: Message } : (Message ?? '')
  },
  done: ({ Message }: TransferReply, tell: Tell): unknown => tell(plainText(Message, '转换成功')),
  takes: ({ TransFrom, Amount }: Transfer) => (TransFrom === GameType.LOTTERY ? Amount : -Number(Amount)),
  failText: '发生错误',
}

export const bankCardNotice = '请先绑定银行卡才能进行资金转换，谢谢！'
