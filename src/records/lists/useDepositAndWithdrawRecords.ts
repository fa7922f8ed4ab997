/*
 * Searches deposits and withdrawals, in yuan or USDT, with one report and draws each as a card of
 * figures. Right before a search the chosen kind is turned into a filter of states for the server.
 * Afterwards the kind that was sent, not the one now selected, decides which figures a card has
 * and how an empty result is worded. The search box is open at first and closes when a search from
 * the start has completed.
 */
import { computed, reactive, ref, toRef } from 'vue'
import {
  USDTWithdrawRequestState,
  WithdrawAndDepositRecordType,
  WithdrawRequestState,
} from '@/core/constants'
import { DateHelper } from '@/core/values/dates'
import FigureCard from '@/lists/FigureCard.vue'
import type { Figure } from '@/lists/figures/figures'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { dayFilters } from '@/lists/search/filters'
import { useReportBase } from '@/lists/search/useReportBase'

const { DEPOSIT, WITHDRAW, USDT_DEPOSIT, USDT_WITHDRAW } = WithdrawAndDepositRecordType

/** Which states of each kind of request are listed; null for all. */
const listedStates: Partial<Record<WithdrawAndDepositRecordType, number[] | null>> = {
  [DEPOSIT]: null,
  [WITHDRAW]: [WithdrawRequestState.CONFIRM, WithdrawRequestState.CANCEL],
  [USDT_DEPOSIT]: null,
  [USDT_WITHDRAW]: [USDTWithdrawRequestState.SUCCESS, USDTWithdrawRequestState.CANCEL],
}

/**
 * One shape for both directions: DepositTypeStr, Fee and TPPUrl are read for deposits,
 * ActualAmount for withdrawals.
 */
interface DepositWithdrawRecordRow {
  DepositTypeStr?: string
  Amount: number
  VCAmount?: number | null
  Fee?: number | null
  ActualAmount?: number | null
  StateStr: string
  CreateTime: string
  Note?: string | null
  /** The page of the payment provider. */
  TPPUrl?: string | null
}

/**
 * Compared with DepositTypeStr as the server sends it, not with the text that depositTypes shows
 * for it.
 */
const ONLINE_PAYMENT = '在线支付'

/**
 * A type that is not listed is shown as it was sent.
 */
const depositTypes: Partial<Record<string, string>> = {
  充值转点: '其他',
  人工存款: '其他',
  [ONLINE_PAYMENT]: '网银在线',
}

/** USDT have more decimals than yuan. */
const inFull = (amount?: number | null) => amount?.toString()

/**
 * The link needs both an online payment and an address; otherwise the last figure is a bare label.
 * VCAmount goes through inFull as text, so 12.345678 keeps its six decimals.
 */
const depositFigures = (row: DepositWithdrawRecordRow): Figure[] => [
  { label: '充值方式：', value: depositTypes[row.DepositTypeStr ?? ''] ?? row.DepositTypeStr },
  { label: '充值金额：', value: row.Amount, kind: 'big' },
  { label: 'USDT数量：', value: inFull(row.VCAmount) },
  { label: '手续费：', value: row.Fee },
  { label: '状态：', value: row.StateStr },
  { label: '充值日期：', value: DateHelper.formatDateTime(row.CreateTime) },
  { label: '备注：', value: row.Note },
  row.DepositTypeStr === ONLINE_PAYMENT && row.TPPUrl
    ? { label: '操作：', value: '上传', href: row.TPPUrl }
    : { label: '操作：' },
]

const withdrawFigures = (row: DepositWithdrawRecordRow): Figure[] => [
  { label: '申请金额：', value: row.Amount, kind: 'big' },
  { label: 'USDT数量：', value: inFull(row.VCAmount) },
  { label: '到帐金额：', value: row.ActualAmount },
  { label: '取款日期：', value: DateHelper.formatDateTime(row.CreateTime) },
  { label: '状态：', value: row.StateStr },
  { label: '备注：', value: row.Note },
]

/** Lists the player's deposits, and his finished withdrawals. */
export function useDepositAndWithdrawRecords(): RecordList<DepositWithdrawRecordRow> {
  const showSearchBox = ref(true)
  const form = reactive({
    RecordType: DEPOSIT as WithdrawAndDepositRecordType,
    IncludeDescendant: false,
    LoginId: '',
    WithdrawAmountPositiveNumber: false,
    SearchDictionary: {},
  })
  const report = useReportBase<DepositWithdrawRecordRow>({
    withHour: true,
    form,
    ajaxUrl: () => '/api/DepositAndWithdrawRecord/Search',
    beforeSearch() {
      // Replaced as a whole, so that just the chosen kind is in it: a search for WITHDRAW sends
      // its two finished states, one for DEPOSIT sends null.
      form.SearchDictionary = { [form.RecordType]: listedStates[form.RecordType] }
    },
    ajaxSuccess() {
      // A message after a successful reply means that nothing was found. Withdrawals in progress
      // are left out by listedStates, so the text points to the list where they appear. errMsg and
      // isDepositSearch are declared below, which works because this runs after a reply, when
      // setup is done.
      if (errMsg.value && !isDepositSearch.value) errMsg.value = '查无资料，处理中的提现请查看帐变记录'
    },
    ajaxComplete({ body }) {
      // Start is zero or absent for the first rows only. Loading further rows must not close a box
      // that the player has opened again.
      if (!body.Start) showSearchBox.value = false
    },
  })
  const { range, sent, errMsg } = report
  // Read from the sent body, because with the form a change of the select would redraw the old
  // rows with the figures of the other kind. Before the first search there is no body, and the
  // result is false.
  const isDepositSearch = computed(() =>
    [DEPOSIT, USDT_DEPOSIT].includes(sent.value?.body.RecordType as typeof DEPOSIT),
  )

  return {
    ...report,
    // the search box covers the rows, so they stay as they are when it is closed
    isOutdated: undefined,
    title: '充提纪录',
    showSearchBox,
    searchButton: '搜 索',
    filters: () => [
      {
        kind: 'select',
        label: '充提类型',
        model: toRef(form, 'RecordType'),
        options: [
          { text: '充值', value: DEPOSIT },
          { text: '提现', value: WITHDRAW },
          { text: 'USDT充值', value: USDT_DEPOSIT },
          { text: 'USDT提现', value: USDT_WITHDRAW },
        ],
      },
      ...dayFilters(range),
    ],
    row: drawnBy(FigureCard, (row) => ({
      figures: isDepositSearch.value ? depositFigures(row) : withdrawFigures(row),
    })),
  }
}
