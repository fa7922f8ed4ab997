import { fixFloatingNumber } from '@/core/values/money'
import type { Figure } from '@/lists/figures/figures'

type Amounts = Partial<Record<string, number | null>>

/** The figures of one account in yuan. Which fields there are depends on the kind of report. */
export interface ProfitFigures {
  ExtraFields?: Amounts | null
  [field: string]: Amounts | number | null | undefined
}

/** Outside games have a list with the figures of each platform, whose last item is the total. */
export type Statistics = ProfitFigures | ProfitFigures[] | null | undefined

export const totalOf = (statistics: Statistics) =>
  Array.isArray(statistics) ? statistics[statistics.length - 1] : (statistics ?? undefined)

export interface ReportRow {
  label: string
  /** One field, or several to add up. `+Name` is one of the `ExtraFields`. */
  value: string | readonly string[]
  kind?: Figure['kind']
  /** The field for TG card games, or null if they have no such row. */
  tg?: string | null
  /** Only known for all lottery categories together. */
  isOverall?: boolean
  /** The name of the row as a column to sort by. */
  column: string
}

const lottery: ReportRow[] = [
  { column: '充值', label: '充值：', value: 'Deposit', isOverall: true },
  { column: '提现', label: '提现：', value: 'Withdraw', isOverall: true },
  { column: '投注', label: '投注：', value: 'Bet' },
  { column: '中奖', label: '中奖：', value: 'Prize' },
  { column: '返点', label: '返点：', value: 'ReturnPoint' },
  { column: '活动', label: '活动：', value: ['Activity', '+DepositEarn'] },
  { column: '其他', label: '其他：', value: ['Other', 'Bonus'], isOverall: true },
  { column: '盈亏', label: '盈亏：', value: 'Earn', kind: 'earn' },
]

const outsideGames: ReportRow[] = [
  { column: '转入', label: '转入', value: 'ExternalGameTransferIn' },
  { column: '转出', label: '转出', value: 'ExternalGameTransferOut' },
  { column: '投注', label: '投注', value: 'Bet' },
  { column: '有效投注', label: '有效投注', value: 'Turnover' },
  { column: '中奖', label: '中奖', value: 'Prize', tg: 'Earn' },
  { column: '返点', label: '返点', value: 'ReturnPoint' },
  { column: '活动', label: '活动', value: 'Activity' },
  { column: '盈亏', label: '盈亏', value: 'Result', kind: 'earn', tg: null },
]

const hashGame: ReportRow[] = [
  { column: '投注', label: '总投注：', value: '+BlockChainBet' },
  { column: '中奖', label: '总奖金：', value: '+BlockChainPrize' },
  { column: '盈亏', label: '总盈亏：', value: '+BlockChainEarn', kind: 'earn' },
]

export const reportRows = { lottery, outsideGames, hashGame }

function fieldOf(figures: ProfitFigures, name: string) {
  return name.startsWith('+') ? figures.ExtraFields?.[name.slice(1)] || 0 : figures[name]
}

export function amountOf(figures: ProfitFigures, value: ReportRow['value']) {
  if (typeof value === 'string') return fieldOf(figures, value)
  return fixFloatingNumber(value.reduce((sum, name) => sum + (Number(fieldOf(figures, name)) || 0), 0))
}

/** Fills the rows of a report. `isPartial` says that the figures cover only some lottery categories. */
export function fill(
  rows: readonly ReportRow[],
  figures: ProfitFigures,
  { isTG = false, isPartial = false },
) {
  return rows
    .filter(({ tg }) => !isTG || tg !== null)
    .map(({ label, value, kind, tg, isOverall }): Figure => {
      if (isPartial && isOverall) return { label, value: '-' }
      return { label, value: amountOf(figures, (isTG && tg) || value), kind }
    })
}
