/*
 * Sets up the report of active players per team for the general record list. The report base owns
 * the form, the day range and the search; the filters edit that same form and range, and each
 * found account is drawn as an `ActiveAccountLine`.
 */
import { toRef } from 'vue'
import { DateHelper } from '@/core/values/dates'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { dayFilters } from '@/lists/search/filters'
import { useReportBase } from '@/lists/search/useReportBase'
import ActiveAccountLine from './ActiveAccountLine.vue'
import type { ActiveAccount } from './activeAccount'

const { today, yesterday, last_7days, first_today } = DateHelper.dateType

/** Counts the players of each team who deposited and bet over some days. */
export function useActiveAccounts(): RecordList<ActiveAccount> {
  const report = useReportBase<ActiveAccount, { LoginID: string }>({
    form: { LoginID: '' },
    types: [today, yesterday, last_7days, first_today],
    noDataMsg: '查无该帐号',
    rowKey: 'LoginID',
    ajaxUrl: () => '/api/ActiveAccount/Search',
  })
  const { form, formError, range, search } = report
  range.getAllowSearchTime()
  // Searches at once with an empty `LoginID`, before the player has entered anything.
  search()

  return {
    ...report,
    title: '有效人数',
    // `toRef` keeps the field tied to `form`, so typed text reaches the next search.
    filters: () => [
      ...dayFilters(range),
      { kind: 'text', placeholder: '用户名', model: toRef(form, 'LoginID'), error: formError.LoginID },
    ],
    row: drawnBy(ActiveAccountLine, (account) => ({ account })),
  }
}
