/*
 * Sets up a list of wallet changes, where an agent can switch between his own and his team's. That
 * switch picks the address to search and whether a user name can be entered. A change that stems
 * from a bet or a chase can be opened, which loads the source record into the panel held by
 * detail; the next search closes it. Whether the record can be cancelled or repeated there depends
 * on the search that was sent.
 */
import { type Component, computed, ref, toRef } from 'vue'
import { CashFlowType, RecordType } from '@/core/constants'
import { path } from '@/core/server/address'
import { store } from '@/core/store'
import { DateHelper } from '@/core/values/dates'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { type Filter, quickRanges, userNameFilter } from '@/lists/search/filters'
import { useOffers } from '@/lists/search/useOffers'
import { useReportBase } from '@/lists/search/useReportBase'
import { useDetail } from '@/lists/useDetail'
import BetRecordDetailComponent from '../details/BetRecordDetailComponent.vue'
import ScheduleRecordDetailComponent from '../details/ScheduleRecordDetailComponent.vue'
import CashFlowLine from './CashFlowLine.vue'
import { renewAfterBet } from './renewAfterBet'

interface CashFlowRow {
  /** Identifies a change that stems from a record. Payments have no key, as many can be equal. */
  key?: string
  ClassificationStr: string
  Balance: number
  Amount: number
  Type: CashFlowType
  TypeStr?: string | null
  Note?: string | null
  CreateTime: string
  HasDetail: boolean
  RecordType: RecordType
  /** Empty for payments, which have no source record. */
  SourceSerialNumber: string
}

/**
 * Also compared in open with the address that was sent, so ajaxUrl has to return exactly this
 * text.
 */
const OWN = '/api/CashFlowRecord/Search'
const TEAM = '/api/TeamCashFlowRecord/Search'

/** Kinds of change that show the note of the server even if it is empty. */
const withOwnNote: CashFlowType[] = [
  CashFlowType.DRAW,
  CashFlowType.CANCELLED_DRAW,
  CashFlowType.PRIZE,
  CashFlowType.CANCEL_PRIZE,
]

/**
 * A bet has no note at all. Otherwise a filled Note wins, and an empty one falls back to TypeStr,
 * except for the kinds in withOwnNote: with Note null and TypeStr 'A', a DRAW gives an empty text
 * and a kind outside that list gives 'A'.
 */
export function noteFormat({ Type, Note, TypeStr }: Pick<CashFlowRow, 'Type' | 'Note' | 'TypeStr'>) {
  if (Type === CashFlowType.BET) return ''
  return Note || (withOwnNote.includes(Type) ? '' : (TypeStr ?? ''))
}

/** How to load and show the source of a change. */
const details: Partial<Record<RecordType, { area: string; panel: Component; failed: string }>> = {
  [RecordType.BETRECORD]: {
    area: 'BetRecord',
    panel: BetRecordDetailComponent,
    failed: '投注详情取得失败',
  },
  [RecordType.SCHEDULERECORD]: {
    area: 'ScheduleRecord',
    panel: ScheduleRecordDetailComponent,
    failed: '追号详情取得失败',
  },
}

/**
 * HasDetail alone is not enough: a record type without an entry in details has no panel to show
 * it.
 */
const canOpen = (row: CashFlowRow) => row.HasDetail && !!details[row.RecordType]

/** Lists all changes of the player's wallet, and for agents those of their team. */
export function useCashFlowRecords(): RecordList<CashFlowRow> {
  // Starts with the team, which has no effect for other players, as isTeamReport also asks for an
  // agent.
  const TeamOrPerson = ref<'team' | 'person'>('team')
  const isTeamReport = computed(() => store.state.userinfo.isAgent && TeamOrPerson.value === 'team')
  const { detail, open, closeDetail } = useDetail()
  const report = useReportBase<CashFlowRow, { QueryClassification: string | number; LoginId: string }>({
    form: { QueryClassification: '', LoginId: '' },
    missInput: '请输入用户名',
    rowKey: 'key',
    // One record can cause several changes, so its serial number alone would not tell them apart.
    // Type 1, amount 5, balance 95 and number A7 at time T give the key 'T,1,5,95,A7'. Payments
    // return early and stay without a key.
    fillRecord(row) {
      if (!row.SourceSerialNumber) return
      row.key = [row.CreateTime, row.Type, row.Amount, row.Balance, row.SourceSerialNumber].join()
    },
    // Asked through a function, so that switching the account changes the address of the following
    // search.
    ajaxUrl: () => (isTeamReport.value ? TEAM : OWN),
    beforeSearch: closeDetail,
  })
  renewAfterBet(report)
  const { form, range, sent } = report

  const { offers, load } = useOffers<{ QueryClassification: { ID: number; Name: string }[] }>(
    '/api/CashFlowRecord/Init',
  )
  // Not awaited; until the offers arrive, the select has just the entry for all.
  load()

  const account: Filter = {
    kind: 'chips',
    label: '账户',
    model: TeamOrPerson,
    options: [
      { text: '个人', value: 'person' },
      { text: '团队', value: 'team' },
    ],
  }

  return {
    ...report,
    title: '帐变记录',
    hasSearchIcon: true,
    detail,
    closeDetail,
    filters: () => [
      ...(store.state.userinfo.isAgent ? [account] : []),
      {
        kind: 'select',
        label: '账单类别',
        model: toRef(form, 'QueryClassification'),
        options: [
          { text: '全部', value: '' },
          ...(offers.value.QueryClassification ?? []).map(({ ID, Name }) => ({ text: Name, value: ID })),
        ],
      },
      { ...quickRanges(range), label: '时间' },
      ...(isTeamReport.value ? [userNameFilter(report)] : []),
    ],
    row: drawnBy(CashFlowLine, (row) => ({
      type: row.ClassificationStr,
      balance: row.Balance,
      amount: row.Amount,
      note: noteFormat(row),
      time: DateHelper.formatDateTime(row.CreateTime),
      canOpen: canOpen(row),
    })),
    canOpen,
    // The call of open below reaches the one from useDetail, because a method of an object literal
    // doesn't put its own name in scope.
    open(row) {
      const source = details[row.RecordType]
      if (!source) return undefined
      // decided by the search that found the record, not by the current filter
      const isOwn = sent.value?.url === OWN
      // Both flags are true only for rows found under OWN, so a team member's record can be viewed
      // but neither cancelled nor repeated.
      return open(path`/api/${source.area}/Detail/SN/${row.SourceSerialNumber}`, source.failed, {
        panel: source.panel,
        prop_cancelable: isOwn,
        prop_againable: isOwn,
      })
    },
  }
}
