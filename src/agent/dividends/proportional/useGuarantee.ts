import { ProportionalDividendDepositResult } from '@/core/constants'
import { postForm } from '@/core/request'
import { $dialog, plainText } from '@/shell/dialogs'
import { useMoneyForm } from '@/shell/forms/useMoneyForm'
import { useTellAndGo } from '@/shell/frame/useTellAndGo'

function amountFault(text: string) {
  if (Number(text) === 0) return '请输入转帐金额'
  if (!/^\d+(\.\d+)?$/.test(text)) return '请输入有效数字'
  return Number.isInteger(Number(text)) ? undefined : '金额需为整数'
}

/**
 * Money from the wallet into the guarantee of the open period; `showPeriods` tells what has arrived. It belongs to the
 * page: who opens the form again before the answer is there can't send twice.
 */
export function useGuarantee(showPeriods: () => void) {
  const tellAndGo = useTellAndGo()

  return useMoneyForm({
    start: () => ({ Amount: '', DrawPassword: '' }),
    check({ Amount }): Record<string, string> {
      const fault = amountFault(Amount)
      return fault ? { Amount: fault } : {}
    },
    send: ({ Amount, DrawPassword }) =>
      postForm<{ Result?: string | null; Error?: string | null }>(
        '/api/ProportionalDividend/Create',
        { amount: Number(Amount), drawPassword: DrawPassword },
        { mustFinish: true },
      ),
    refusal: ({ Result, Error: text }) => (Result === 'SUCCESS' ? undefined : (text ?? '')),
    tellRefusal({ Error: text }) {
      const { DRAW_PASSWORD_NULL, FAILED } = ProportionalDividendDepositResult
      if (text === DRAW_PASSWORD_NULL.val) return tellAndGo(text, '/BankCard')
      return $dialog.warning(plainText(text || FAILED.val))
    },
    done() {
      showPeriods()
      return $dialog.warning('保证金存入成功!')
    },
    unknown: showPeriods,
    failText: '发生错误',
  })
}
