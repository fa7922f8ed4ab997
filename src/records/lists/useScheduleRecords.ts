/*
 * Sets up a list of chases, which are bets that run over several issues. Whether it covers the
 * player or a team is fixed when the composable is called, and this decides the address, the tabs,
 * the user name filter and what can be done with an opened chase. Opening a row loads its detail
 * into a panel that the next search closes. A cancellation is written into the row directly,
 * without a new search.
 */
import { toRef } from 'vue'
import { ScheduleState } from '@/core/constants'
import { path } from '@/core/server/address'
import { DateHelper } from '@/core/values/dates'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { quickRanges, userNameFilter } from '@/lists/search/filters'
import { useOffers } from '@/lists/search/useOffers'
import { useReportBase } from '@/lists/search/useReportBase'
import { useDetail } from '@/lists/useDetail'
import ScheduleRecordDetailComponent from '../details/ScheduleRecordDetailComponent.vue'
import type { ScheduleRecordDetail } from '../records'
import { chaseState } from '../states'
import BetLine from './BetLine.vue'
import { recordTabs } from './recordTabs'

interface Form {
  /**
   * Null stands for all states.
   */
  State: ScheduleState | null
  /**
   * Stays empty here, as no filter of this list sets it.
   */
  LotteryGameId: string
  LoginId?: string
}

/** Lists the player's chases, or those of an agent's team. */
export function useScheduleRecords(isTeamReport = false): RecordList<ScheduleRecordDetail> {
  const { detail, open, closeDetail } = useDetail()
  const report = useReportBase<ScheduleRecordDetail, Form>({
    form: { State: null, LotteryGameId: '', ...(isTeamReport && { LoginId: '' }) },
    rowKey: 'ID',
    missInput: isTeamReport ? '请输入用戶名' : undefined,
    ajaxUrl: () => (isTeamReport ? '/api/TeamScheduleRecord/Search' : '/api/ScheduleRecord/Search'),
    beforeSearch: closeDetail,
  })
  const { form, range } = report

  const { load } = useOffers('/api/ScheduleRecord/Init')
  range.getAllowSearchTime().then(load)

  // The state of a line carries the progress of the chase: 3 issues bet out of 10 add '(3/10)'.
  return {
    ...report,
    detail,
    closeDetail,
    tabs: recordTabs(isTeamReport),
    filters: () => [
      {
        kind: 'chips',
        model: toRef(form, 'State'),
        options: [
          { text: '全部', value: null },
          { text: '进行中', value: ScheduleState.ONGOING },
          { text: '已完成', value: ScheduleState.DONE },
          { text: '中奖停止追号', value: ScheduleState.CANCELDUETOWIN },
        ],
      },
      quickRanges(range),
      ...(isTeamReport ? [userNameFilter(report)] : []),
    ],
    stateWidth: '88px',
    row: drawnBy(BetLine, (row) => ({
      name: row.LotteryGameName,
      note: DateHelper.formatDateTime(row.CreateTime),
      cost: row.TotalAmount,
      prize: row.Prize,
      state: chaseState(row.StateStr, `(${row.NumberOfBetIssue}/${row.NumberOfIssue})`),
    })),
    // A team's chase is opened for viewing only, so both flags are off for it.
    open: ({ ID }) =>
      open(path`/api/ScheduleRecord/Detail/${ID}`, '追号详情取得失败', {
        panel: ScheduleRecordDetailComponent,
        prop_cancelable: !isTeamReport,
        prop_againable: !isTeamReport,
      }),
    // Finds the row by ID, which is the rowKey, and copies just these four fields; the other
    // figures of the row stay.
    canceled: ({ ID, State, StateStr, NumberOfCancelledIssue, CancelledAmount }: ScheduleRecordDetail) =>
      report.patch(ID, { State, StateStr, NumberOfCancelledIssue, CancelledAmount }),
  }
}
