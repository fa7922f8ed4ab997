import { plain, type SheetCell, type SheetRow } from '@/draw/sheet/sheet'
import type { RankingRow } from '@/lottery/draws/rankPairs'
import { describeWinningNumber, drawGroups } from '@/lottery/draws/winningNumber'
import type { LotteryIssue } from '@/lottery/issues/issues'

interface DrawTable {
  corner: string
  head: SheetCell[]
  rows: SheetRow[]
  /** The width of the first column if there are parameters beside it. */
  lead?: string
}

/** The width of a column by its number of values. More than three values wrap. */
const widths: Record<number, string | undefined> = { 3: '64px', 4: '52px', 5: '40px' }

/** The width of the first column, which fits all balls of a draw. */
function leadOf(count: number) {
  if (count > 10) return 'calc(10 * min(18px, 4.5vw) + 24px)'
  return count > 5 ? '140px' : '150px'
}

/** Lists the draws of a category, newest first, with their parameters on demand. */
export function drawTable(categoryId: number, issues: LotteryIssue[], withParameters: boolean): DrawTable {
  const draws = issues.map((issue) => describeWinningNumber({ ...issue, categoryId }))
  const groups = draws.map((draw) => (withParameters ? drawGroups(draw) : []))
  return {
    corner: draws[0]?.serialNumber === '' ? '开奖号码' : '开奖期号',
    head: (groups[0] ?? []).map(({ caption, text }) => ({
      text: caption,
      width: widths[text.split('/').length],
    })),
    rows: draws.map(({ serialNumber, numberArr, style }, i) => ({
      key: serialNumber || String(i),
      serial: serialNumber,
      lead: { text: '', drawn: { numbers: numberArr, family: style, isCompact: true } },
      cells: (groups[i] ?? []).map(({ text }) => plain(text)),
    })),
    lead: withParameters ? leadOf(draws[0]?.numberArr.length ?? 0) : undefined,
  }
}

const medals = ['n01', 'n07', 'n04']

/** Shows how the ranks of a race are calculated from twenty drawn numbers. */
export function rankingTable(ranked: RankingRow[] = []): DrawTable {
  return {
    corner: '车号',
    head: [plain('和值计算'), plain('名次')],
    rows: ranked.map(({ text, firstNum, secondNum, sum, ranking, ranktext }) => ({
      key: text,
      lead: plain(`第${text}号`),
      cells: [
        plain(`${firstNum} + ${secondNum} = ${sum}`),
        medals[ranking] ? { text: ranktext, mark: `medal ${medals[ranking]}` } : plain(`第${ranktext}名`),
      ],
    })),
  }
}
