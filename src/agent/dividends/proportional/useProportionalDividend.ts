import { computed, shallowRef, watch } from 'vue'
import { useRouter } from 'vue-router'
import { ProportionalDividendState } from '@/core/constants'
import { store } from '@/core/store'
import { DateHelper } from '@/core/values/dates'
import type { Figure } from '@/lists/figures/figures'
import { type SearchReply, useReportBase } from '@/lists/search/useReportBase'

interface Period {
  ProportionalDividendSummaryStartTime: string
  ProportionalDividendSummaryEndTime: string
  /** The guarantee. */
  LockProportional: number
  State: ProportionalDividendState
}

interface SettledPeriod extends Period {
  TeamEarn: number
  ProportionalResult: number
  ReturnMargin: number
  BonusAmount: number
}

/** Keeps the server's spelling. */
interface Reply extends SearchReply<never> {
  /** Whether guarantees can be deposited. */
  Enalbed?: boolean
  /** The current period comes first. */
  Summary?: { StartTime: string; EndTime: string; State: ProportionalDividendState }[] | null
  InDepositRecords?: Period[] | null
  PaidRecors?: SettledPeriod[] | null
  /** The rules. */
  Text?: string | null
}

const { IN_DEPOSIT, NOTPAID } = ProportionalDividendState
const states: Partial<Record<ProportionalDividendState, string>> = {
  [IN_DEPOSIT]: '未结算',
  [NOTPAID]: '结算中',
}

/** The unsettled periods, the open one first. The server may list that one only in `Summary`. */
function unsettledPeriods({ InDepositRecords, Summary }: Reply) {
  const periods = [...(InDepositRecords ?? [])]
  const current = Summary?.[0]
  if (current && !periods.some(({ State }) => State === IN_DEPOSIT)) {
    periods.unshift({
      ProportionalDividendSummaryStartTime: current.StartTime,
      ProportionalDividendSummaryEndTime: current.EndTime,
      LockProportional: 0,
      State: current.State,
    })
  }
  return periods.sort((a, b) => a.State - b.State)
}

function daysOf(period: Period): Figure {
  const { ProportionalDividendSummaryStartTime: start, ProportionalDividendSummaryEndTime: end } = period
  const value = [start, end].map((time) => DateHelper.formatDateTimeNoSeconds(time)).join(' ~ ')
  return { label: '周期', value, isWide: true }
}

/** The agent's share in the results of the team: guarantees and results by period, and the rules. */
export function useProportionalDividend(deposit: () => void) {
  const reply = shallowRef<Reply>()
  const { restart, searchLocked } = useReportBase<never, object, Reply>({
    ajaxUrl: () => '/api/ProportionalDividend/RecordInit',
    ajaxSuccess(records) {
      reply.value = records
    },
  })

  /** Loads the periods. The old ones go first: after a deposit they would be wrong, also if loading fails. */
  function load() {
    reply.value = undefined
    return restart()
  }
  load()

  const router = useRouter()
  watch(
    () => store.state.userinfo.privileges.haveProportionalDividend,
    (isAllowed) => isAllowed === false && router.replace('/ErrorMsg'),
  )

  const unsettled = computed(() =>
    unsettledPeriods(reply.value ?? {}).map((period): Figure[] => [
      { label: '保证金:', value: period.LockProportional, kind: 'big' },
      { label: '状态:', value: states[period.State] },
      daysOf(period),
      ...(period.State === IN_DEPOSIT && reply.value?.Enalbed
        ? [{ label: '操作:', value: '[存入保證金]', kind: 'button' as const, tap: deposit }]
        : []),
    ]),
  )
  const settled = computed(() =>
    (reply.value?.PaidRecors ?? []).map((period): Figure[] => [
      { label: '团队盈亏:', value: period.TeamEarn },
      { label: '保证金:', value: period.LockProportional },
      { label: '占成结果:', value: period.ProportionalResult },
      { label: '保证金退回:', value: period.ReturnMargin },
      { label: '占成奖励:', value: period.BonusAmount },
      daysOf(period),
    ]),
  )

  return { reply, isLoading: searchLocked, load, unsettled, settled }
}
