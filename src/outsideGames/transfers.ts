import { shallowRef } from 'vue'
import { GameType } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { plainText } from '@/ui/dialogs'
import { checkWholeAmount } from '@/ui/forms/checkWholeAmount'
import type { Tell } from '@/ui/forms/tellerOf'

/** Money on its way from one wallet to another; the lottery wallet is a `GameType` too. */
interface Transfer {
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

/** The wallets between which money may just have moved, also for a page that was opened meanwhile. */
export const movedBetween = shallowRef<GameType[]>([])

/** What all forms for transfers have in common. */
export const transferForm = {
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
  /** The server's reason, beside the field that it speaks of. */
  refusal({ Success, Message }: TransferReply) {
    if (Success) return undefined
    return Message?.includes('密码') ? { DrawPassword: Message } : (Message ?? '')
  },
  done: ({ Message }: TransferReply, tell: Tell): unknown => tell(plainText(Message || '转换成功')),
  takes: ({ TransFrom, Amount }: Transfer) => (TransFrom === GameType.LOTTERY ? Amount : 0),
  gives: true,
  failText: '发生错误',
}

/** The way on leads to the page that binds one. */
export const bankCardNotice = '请先绑定银行卡才能进行资金转换，谢谢！'
