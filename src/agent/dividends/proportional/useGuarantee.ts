/*
 * Supplies `useMoneyForm` with the fields, check, request and outcomes of a guarantee deposit. On
 * success the form closes and the periods load again through `showPeriods`, which also serves as
 * `reload`.
 */
import { ProportionalDividendDepositResult } from '@/core/constants'
import { postForm } from '@/core/server/request'
import { plainText } from '@/ui/dialogs'
import { checkWholeAmount } from '@/ui/forms/checkWholeAmount'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { useTellAndGo } from '@/ui/frame/useTellAndGo'

/** Moves money from the wallet to the guarantee of the open period. */
export function useGuarantee(loadPeriods: () => unknown, close: () => void) {
  const tellAndGo = useTellAndGo()

  function showPeriods() {
    close()
    return loadPeriods()
  }

  return useMoneyForm({
    name: 'guarantee',
    start: () => ({ Amount: '', DrawPassword: '' }),
    check: (form) => checkWholeAmount(form),
    send: ({ Amount, DrawPassword }) =>
      postForm<{ Result?: string | null; Error?: string | null }>(
        '/api/ProportionalDividend/Create',
        { amount: Number(Amount), drawPassword: DrawPassword },
        { mustFinish: true },
      ),
    // A refusal without a text gives an empty string, because `undefined` is reserved for success.
    refusal: ({ Result, Error: text }) => (Result === 'SUCCESS' ? undefined : (text ?? '')),
    tellRefusal({ Error: text }, tell) {
      const { DRAW_PASSWORD_NULL, FAILED } = ProportionalDividendDepositResult
      // This one text leads to the bank card page; other refusals are only told.
      if (text === DRAW_PASSWORD_NULL.val) return tellAndGo(text, '/BankCard')
      return tell(plainText(text, FAILED.val))
    },
    done(_, tell) {
      // Not awaited, so the success message does not wait for the periods.
      showPeriods()
      return tell('保证金存入成功!')
    },
    reload: showPeriods,
    takes: ({ Amount }) => Amount,
    about: () => '周期分红占成',
    failText: '发生错误',
  })
}
