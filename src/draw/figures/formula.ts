import { DateHelper } from '@/core/values/dates'
import { ball, plain, quiet, type SheetRow } from '../sheet/sheet'

/** The numbers that the server's formulas expect to stay away, issue by issue. */
export interface FormulaNumberRow {
  SerialNumber: string
  DrawTime: string
  IsNotOpen: boolean
  /** An entry for each position. */
  WinningNumber?: (string | number)[] | null
  /** Five for each position, one position after the other. */
  FormulaNumber?: (string | number)[] | null
}

export const formulaNames = ['sin', 'sec', 'cos', 'cot', 'tan']
/** How many past issues are shown; the newest formula numbers are judged by them. */
const formulaCount = 30

/** How one of the newest formula numbers did in the past issues. */
interface FormulaDetail {
  /** In how many issues it was drawn, which proves the formula wrong. */
  hit: number
  /** In how many issues in a row it was drawn, up to the latest. */
  cur: number
  /** The most issues in a row in which it was drawn. */
  max: number
}

function numbersAt({ FormulaNumber }: FormulaNumberRow, position: number) {
  const from = position * formulaNames.length
  return FormulaNumber?.slice(from, from + formulaNames.length)
}

/** Expects the newest issue first. A drawn "05" is the formula's 5. */
function judge(
  number: string | number,
  position: number,
  issues: readonly FormulaNumberRow[],
): FormulaDetail {
  const detail = { hit: 0, cur: 0, max: 0 }
  for (const { IsNotOpen, WinningNumber } of [...issues].reverse()) {
    if (IsNotOpen || !WinningNumber) continue
    const isHit = Number(WinningNumber[position]) === Number(number)
    detail.cur = isHit ? detail.cur + 1 : 0
    if (isHit) detail.hit++
    detail.max = Math.max(detail.max, detail.cur)
  }
  return detail
}

const summaryLines: [label: string, text: (detail: FormulaDetail) => string][] = [
  ['准确率', ({ hit }) => `${Math.round((100 * (formulaCount - hit)) / formulaCount)}%`],
  ['当前连中', ({ cur }) => `${cur}`],
  ['最大连中', ({ max }) => `${max}`],
]

/**
 * The formula numbers of one position, and how the newest ones did in the past issues. The lists begin with the newest
 * issue, which is yet to be drawn.
 */
export function formulaTable(rows: readonly FormulaNumberRow[], position: number) {
  const [newest, ...before] = rows.slice(0, formulaCount + 1)
  if (!newest) return { summary: [], issues: [] }
  const details = numbersAt(newest, position)?.map((number) => judge(number, position, before))
  const summary = summaryLines.map(
    ([label, text]): SheetRow => ({
      key: label,
      lead: plain(label, 3),
      cells: details?.map((detail) => plain(text(detail))) ?? formulaNames.map(() => plain('-')),
      isSum: true,
    }),
  )
  const issues = [newest, ...before].map((issue): SheetRow => {
    const drawn = issue.IsNotOpen ? undefined : issue.WinningNumber?.[position]
    return {
      key: issue.SerialNumber,
      serial: issue.SerialNumber,
      cells: [
        quiet(issue.IsNotOpen ? '' : DateHelper.formatTime(issue.DrawTime)),
        drawn === undefined ? { text: '?', mark: 'ball ball--wait' } : ball(drawn),
        ...(numbersAt(issue, position) ?? formulaNames.map(() => '-')).map((number) => plain(number)),
      ],
      isOn: issue === newest,
    }
  })
  return { summary, issues }
}
