/*
 * Feeds a list of benefit periods, each drawn as a card of figures, and lets the player submit a
 * period for review from its card. The select of periods writes through a computed into the date
 * range of the report, so a choice counts from the next search on. The periods and the first rows
 * are requested side by side, and neither waits for the other. A review passes the lock and, for a
 * finished period, a check of the balance before it is posted, and then the list is loaded again.
 */
import { computed, ref } from 'vue'
import { path } from '@/core/server/address'
import { getJSON, latest, postForm } from '@/core/server/request'
import { loadBalance } from '@/core/store/loadBalance'
import { DateHelper } from '@/core/values/dates'
import { toMilli } from '@/core/values/money'
import FigureCard from '@/lists/FigureCard.vue'
import type { Figure } from '@/lists/figures/figures'
import { drawnBy, type RecordList } from '@/lists/recordList'
import { useReportBase } from '@/lists/search/useReportBase'
import { useDetail } from '@/lists/useDetail'
import { $dialog } from '@/ui/dialogs'
import { tellFailure, tellStatus } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { withLoading } from '@/ui/loading'
import BonusWalletRecordDetailComponent from '../details/BonusWalletRecordDetailComponent.vue'

const { formatDateTimeWithoutHour: dayText, dateType } = DateHelper

interface BonusWalletPeriod {
  StartDate: string
  EndDate: string
}

export interface BonusDetailItem {
  Date: string
  Type: string
  Bonus: number
}

interface BonusWalletRecordRow extends BonusWalletPeriod {
  BonusWalletSummaryID: number
  Note: string
  Bonus: number
  /**
   * Comes with the row, so opening the detail needs no request of its own.
   */
  BonusDetail?: BonusDetailItem[] | null
  WalletCheckAmount: number
  SettlementDate: string
  State: string
}

/**
 * NOT_ENOUGH has no text because figuresOf draws a button for it. An unlisted state leaves its
 * figure without a value.
 */
const states: Partial<Record<string, string>> = {
  NONE: '未结算',
  NOTPAID: '待发放',
  REVIEWING: '审核中',
  PAID: '已发放',
  CANCEL: '已取消',
}

/**
 * Any result that is not listed here, or a reply without one, is told as a failure by review.
 */
const reviewResults: Partial<Record<string, string>> = { SUCCESS: '提交成功', REPEAT: '重复提交' }

/**
 * The text is also the key of a period: the select offers it, and the setter of DateTime finds the
 * period by it again. Of two periods with the same days, the first would be taken.
 */
const daysOf = ({ StartDate, EndDate }: BonusWalletPeriod) => `${dayText(StartDate)}~${dayText(EndDate)}`

/** Whether the period is over. The balance that the wallet must hold is not known before. */
const isOver = ({ EndDate }: BonusWalletPeriod) => dayText(DateHelper.getFinancialDay()) > dayText(EndDate)

/** Lists the player's benefits by period, with the state of their payment. */
export function useBonusWalletRecords(): RecordList<BonusWalletRecordRow> {
  const ALL = '全部'
  const chosen = ref(ALL)
  const periods = ref<BonusWalletPeriod[]>([])
  const { detail, closeDetail } = useDetail()
  const report = useReportBase<BonusWalletRecordRow>({
    withHour: true,
    form: { OrderColumn: 'DateTime', Direction: 'DESC' },
    ajaxUrl: () => '/api/BonusWallet/Search',
  })
  const { range, search } = report

  const DateTime = computed({
    get: () => chosen.value,
    set(label) {
      chosen.value = label
      const period = periods.value.find((one) => daysOf(one) === label)
      // ALL equals no period's text, so choosing it ends here and goes back to the range that is
      // picked at the start.
      if (!period) return range.pick(dateType.last_3month)
      range.start.value = `${dayText(period.StartDate)} 00:00`
      range.end.value = `${dayText(period.EndDate)} 00:00`
    },
  })

  const newest = latest()

  async function setDateSelect() {
    try {
      // Hides the imported path tag inside this block; review uses the import.
      const path = '/api/BonusWallet/GetDateTimeSelection'
      const reply = await newest(getJSON<BonusWalletPeriod[]>(path))
      // the server sends an object instead of an empty list
      periods.value = Array.isArray(reply) ? reply : []
    } catch (error) {
      // periods stays empty then, so the select offers just ALL, while the list itself still
      // works.
      tellStatus(error)
    }
  }

  setDateSelect()
  range.pick(dateType.last_3month)
  search()

  const { isLocked, run } = useChange({ advice: '请先查看操作状态', load: search }, (failure) =>
    tellFailure(failure, '提交失败'),
  )

  // The balance is loaded only for a period that is over, and an amount equal to the balance
  // passes, since only a larger one stops the review. Both early returns come before run, so
  // nothing is posted and the list is not reloaded.
  async function review(row: BonusWalletRecordRow) {
    if (isLocked.value) return $dialog.warning('重复提交')
    // if the balance doesn't come, the server decides
    if (isOver(row) && toMilli(row.WalletCheckAmount) > (await withLoading(loadBalance()))) {
      return $dialog.warning('钱包馀额不足')
    }
    await run(async () => {
      const url = path`/api/BonusWallet/Review/${row.BonusWalletSummaryID}`
      const { result = '' } = await postForm<{ result?: string }>(url)
      $dialog.warning(reviewResults[result] ?? '提交失败')
    })
    // Waits for run, so that the rows are read after the server has dealt with the review.
    search()
  }

  const figuresOf = (row: BonusWalletRecordRow): Figure[] => [
    { label: '统计时间：', value: daysOf(row), isWide: true },
    { label: '待遇项目：', value: row.Note },
    {
      label: '奖励金额：',
      value: row.Bonus,
      // Does nothing if the items are missing, null or an empty list.
      tap() {
        const { BonusDetail } = row
        if (BonusDetail?.length)
          detail.value = { panel: BonusWalletRecordDetailComponent, prop_record: BonusDetail }
      },
    },
    { label: '钱包验证金额：', value: isOver(row) ? row.WalletCheckAmount : '-' },
    { label: '结算日期：', value: row.SettlementDate && dayText(row.SettlementDate) },
    row.State === 'NOTPAID' || row.State === 'NOT_ENOUGH'
      ? { label: '操作：', value: '审核', kind: 'button', tap: () => review(row) }
      : { label: '操作：', value: states[row.State] },
  ]

  return {
    ...report,
    title: '待遇钱包',
    hasSearchIcon: true,
    detail,
    closeDetail,
    // A function, so that periods which arrive after the first drawing still join the options.
    filters: () => [
      {
        kind: 'select',
        label: '时间：',
        model: DateTime,
        options: [ALL, ...periods.value.map(daysOf)].map((text) => ({ text, value: text })),
      },
    ],
    row: drawnBy(FigureCard, (row) => ({ figures: figuresOf(row) })),
  }
}
