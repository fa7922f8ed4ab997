import { toRef } from 'vue'
import {
  type ContractType,
  DividendPayResult,
  DividendPayResultStr,
  DividendRecordState,
} from '@/core/constants'
import { postForm } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import type { Filter } from '@/lists/search/filters'
import { useReportBase } from '@/lists/search/useReportBase'
import { $dialog, plainText } from '@/ui/dialogs'
import { useMoneyForm } from '@/ui/forms/useMoneyForm'
import { withLoading } from '@/ui/loading'
import type { ContractKind } from './contracts'
import DividendRecordRow, { type DividendRecordCells } from './DividendRecordRow.vue'
import { useRecordOffers } from './useRecordOffers'

/** What an agent owes one of those below him for a period. */
export interface DividendRecordEntry {
  ID: number | string
  DescendantLoginID: string
  StartTime: string
  EndTime: string
  /** Only in the lotteries. */
  BetAmount?: number
  /** What the team did, as JSON. */
  Detail?: string | null
  DetailData: { ActualLose: number; ActiveBetCount: number } | null
  Lose: number
  DividendRate: number
  DividendAmount: number
  State: DividendRecordState
  StateStr?: string | null
}

interface Form {
  Type: ContractType
  DescendantLoginId: string
  State: number | ''
  OrderColumn: string
  Direction: string
}

/** The dividends that an agent owes those below him, and their payment. */
export function useDividendRecords(kind: ContractKind) {
  const report = useReportBase<DividendRecordEntry, Form>({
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
    fillRecord(row) {
      row.DetailData = row.Detail ? JSON.parse(row.Detail) : null
    },
  })
  const { form, formError, range, patch, restart } = report
  range.getAllowSearchTime('/api/Report/AllowSearchTime/ProfitReport')
  const offers = useRecordOffers()

  /** The record that is paid. */
  let paid: DividendRecordEntry | undefined

  const { isLocked, submit } = useMoneyForm({
    start: () => ({}),
    async ask() {
      const { DividendAmount, DescendantLoginID = '' } = paid ?? {}
      const text = `确认发放<strong>${DividendAmount}</strong>元給下级<b>${plainText(DescendantLoginID)}</b>?`
      return (await $dialog.confirm(text)).state
    },
    send: () =>
      withLoading(
        postForm<{ result: DividendPayResult; resultStr: string }>(
          '/api/DividendRecord/Pay',
          { id: paid?.ID },
          { mustFinish: true },
        ),
      ),
    refusal: ({ result, resultStr }) =>
      result === DividendPayResult.SUCCESS
        ? undefined
        : resultText(DividendPayResultStr, resultStr, DividendPayResultStr.FAILED),
    done() {
      const { key, val } = DividendRecordState.PAID
      if (paid) patch(paid.ID, { State: key, StateStr: val })
      return $dialog.warning('发放成功!!')
    },
    reload: restart,
    failText: '伺服器错误，请重新尝试!!',
  })

  function pay(record: DividendRecordEntry) {
    if (isLocked.value) return
    paid = record
    submit()
  }

  return {
    ...report,
    offers,
    filters: (): Filter[] => [
      {
        kind: 'text',
        placeholder: '用户名',
        model: toRef(form, 'DescendantLoginId'),
        error: formError.DescendantLoginId,
      },
      { kind: 'range', range },
    ],
    head: ['用户名 开始时间-结束时间', '应发分红 状态', ''],
    columns: 'minmax(0, 1fr) 84px 68px',
    row: DividendRecordRow,
    cells: (record: DividendRecordEntry): DividendRecordCells => ({
      record,
      hasBets: kind.columns.some(({ field }) => field === 'Bet'),
      pay,
    }),
  }
}
