import { toRef } from 'vue'
import { DateHelper } from '@/core/values/dates'
import type { RecordList } from '@/lists/recordList'
import { dayFilters } from '@/lists/search/filters'
import { useReportBase } from '@/lists/search/useReportBase'
import ActiveAccountLine, { type ActiveAccountRow } from './ActiveAccountLine.vue'

const { today, yesterday, last_7days, first_today } = DateHelper.dateType

/** How many players of each team have paid in and bet over some days. */
export function useActiveAccounts(): RecordList {
  const report = useReportBase<ActiveAccountRow, { LoginID: string }>({
    form: { LoginID: '' },
    types: [today, yesterday, last_7days, first_today],
    noDataMsg: '查无该帐号',
    rowKey: 'LoginID',
    ajaxUrl: () => '/api/ActiveAccount/Search',
  })
  const { form, formError, range, search } = report
  range.getAllowSearchTime()
  search()

  return {
    ...report,
    title: '有效人数',
    filters: () => [
      ...dayFilters(range),
      { kind: 'text', placeholder: '用户名', model: toRef(form, 'LoginID'), error: formError.LoginID },
    ],
    head: ['用户名', '充值人数', '投注人数', '团队有效投注人数', '直接下级有效投注人数'],
    columns: 'minmax(0, 1fr) 50px 50px 50px 62px',
    row: ActiveAccountLine,
    cells: (row: ActiveAccountRow) => row,
  }
}
