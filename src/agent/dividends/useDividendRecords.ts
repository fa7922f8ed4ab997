/*
 * Drives the list of dividends an agent has to pay out and the payment of a single one. The report
 * holds the search form and the records, while a separate money form handles confirmation, sending
 * and the reply. A tapped row is put into the payment form, asked about, and sent by its ID. On
 * success just that row is patched to paid; a refusal refreshes the list instead.
 */
import { toRef } from 'vue'
import {
  type ContractType,
  DividendPayResult,
  DividendPayResultStr,
  DividendRecordState,
} from '@/core/constants'
import { postForm } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { drawnBy } from '@/lists/recordList'
import type { Filter } from '@/lists/search/filters'
import { useReportBase } from '@/lists/search/useReportBase'
import { $dialog, plainText } from '@/ui/dialogs'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { withLoading } from '@/ui/loading'
import type { ContractKind } from './contracts'
import DividendRecordRow from './DividendRecordRow.vue'
import type { DividendRecord } from './dividendRecord'
import { useRecordOffers } from './useRecordOffers'

interface Form {
  Type: ContractType
  DescendantLoginId: string
  State: number | ''
  OrderColumn: string
  Direction: string
}

/** The dividends that the agent owes, and their payment. */
export function useDividendRecords(kind: ContractKind) {
  const report = useReportBase<DividendRecord, Form>({
    form: {
      Type: kind.type,
      DescendantLoginId: '',
      State: '',
      OrderColumn: 'StartTime',
      Direction: 'DESC',
    },
    missInput: '请输入查询账号',
    rowKey: 'ID',
    ajaxUrl: () => '/api/DividendRecord/Search',
  })
  const { form, formError, range, patch, refresh, update } = report
  // The range that can be searched is asked for under the profit report's address, not one of the
  // dividend records.
  range.getAllowSearchTime('/api/Report/AllowSearchTime/ProfitReport')
  const offers = useRecordOffers()

  const { form: payment, submit } = useMoneyForm({
    name: 'dividend',
    // The record is the form's only field and is undefined until `pay` sets it, which is why the
    // handlers below allow for its absence.
    start: (): { record?: DividendRecord } => ({ record: undefined }),
    async ask({ record }) {
      const { DividendAmount, DescendantLoginID = '' } = record ?? {}
      // The question contains markup, so the account name goes through plainText before it is put
      // between the tags.
      const text = `确认发放<strong>${DividendAmount}</strong>元給下级<b>${plainText(DescendantLoginID)}</b>?`
      return (await $dialog.confirm(text)).state
    },
    async send({ record }) {
      const reply = await withLoading(
        postForm<{ result?: DividendPayResult; resultStr: string }>(
          '/api/DividendRecord/Pay',
          { id: record?.ID },
          { mustFinish: true },
        ),
      )
      // The record travels with the reply, so `done` patches the row this payment was for and
      // needn't look at the form again.
      return { ...reply, record }
    },
    refusal({ result, resultStr }) {
      // Without a result it is unclear whether money has moved. Throwing keeps this apart from a
      // refusal, which would tell the agent that nothing was paid.
      if (result === undefined) throw new Error('the reply says nothing of the payment')
      // Undefined stands for "not refused"; any other result yields the text to show.
      if (result === DividendPayResult.SUCCESS) return undefined
      return resultText(DividendPayResultStr, resultStr, DividendPayResultStr.FAILED)
    },
    // another payment may have come first
    refused: refresh,
    done({ record }, tell) {
      const { key, val } = DividendRecordState.PAID
      if (record) patch(record.ID, { State: key, StateStr: val })
      return tell('发放成功!!')
    },
    reload: update,
    // The amount the payment costs the agent, 0 while no record is set.
    takes: ({ record }) => record?.DividendAmount ?? 0,
    about: ({ record }) => record?.DescendantLoginID ?? '',
    failText: '伺服器错误，请重新尝试!!',
  })

  function pay(record: DividendRecord) {
    // Must come before `submit`, whose handlers find the record only in the form.
    payment.record = record
    return submit()
  }

  return {
    ...report,
    offers,
    // A function, so that formError is read anew at each call and the field shows its current
    // error.
    filters: (): Filter[] => [
      {
        kind: 'text',
        placeholder: '用户名',
        model: toRef(form, 'DescendantLoginId'),
        error: formError.DescendantLoginId,
      },
      { kind: 'range', range },
    ],
    row: drawnBy(DividendRecordRow, (record: DividendRecord) => ({
      record,
      hasBets: kind.columns.some(({ field }) => field === 'Bet'),
      pay: () => pay(record),
    })),
  }
}
