import { ProportionalDividendDepositResult } from '@/core/constants'
import { postForm } from '@/core/server/request'
import { $dialog, plainText } from '@/ui/dialogs'
import { checkWholeAmount } from '@/ui/forms/checkWholeAmount'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'

/**
 * Money from the wallet into the guarantee of the open period; `showPeriods` tells what has arrived. It belongs to the
 * page: who opens the form again before the answer is there can't send twice.
 */
export function useGuarantee(showPeriods: () => void) {
  const tellAndGo = useTellAndGo()

  return useMoneyForm({
    start: () => ({ Amount: '', DrawPassword: '' }),
    check: (form) => checkWholeAmount(form),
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
    reload: showPeriods,
    failText: '发生错误',
  })
}
