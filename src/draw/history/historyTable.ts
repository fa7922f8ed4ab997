import '@/styles/kit-draws.css'
import type { AttributeCell, DrawAttributeCode } from '@/lottery/draws/attributes'
import type { DrawCells } from '@/lottery/draws/cells'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import { ballNames, raceNames } from '../ballNames'
import { plain, quiet, type SheetCell, type SheetRow, writtenSum } from '../sheet/sheet'
import type { IssueRecord } from '../state/issueRecords'

interface HistoryView {
  /** Which of the family's groups of filters stand over the table. */
  filters: number[]
  /** The titles after serial and time; a line break makes two lines. */
  head: (string | SheetCell)[]
  /** The cells of the draw, in the order of the titles. */
  fields: (keyof DrawCells)[]
  /** The cell in front that holds all drawn numbers, and its text until the draw. */
  numbers?: { of(texts: string[]): SheetCell; waiting: string }
  /** The numbers take a line of their own. */
  hasOwnLine?: boolean
}

/** Twenty numbers in two lines; on a narrow phone these may break between two numbers. */
const joined = (texts: string[]) =>
  [texts.slice(0, 10), texts.slice(10)].map((line) => line.join(',\u200b')).join(',\n')
const sumTitles = [plain('总和', 3), '型态']

/** The tables of each family's history; where there are two the player switches. */
const views: Record<string, HistoryView[] | undefined> = {
  ShiShiCai: [
    {
      filters: [0, 1],
      head: ballNames(5).map((title, i) => `${'万千百十个'.charAt(i)}\n${title}`),
      fields: ['WinArr'],
    },
    {
      filters: [2, 3],
      head: ['总和', '龙虎', '前三', '中三', '后三'],
      fields: ['sum', 'longhu', 'f3', 'm3', 'b3'],
    },
  ],
  ElevenXFive: [
    { filters: [0, 1], head: ballNames(5), fields: ['WinArr'] },
    { filters: [2, 3], head: ['总和', '总和尾', '龙虎'], fields: ['sum', 'sumtail', 'longhu'] },
  ],
  KuaiKai: [
    { filters: [0, 1], head: raceNames, fields: ['WinArr'] },
    {
      filters: [2, 3],
      head: ['冠亚和', ...raceNames.slice(0, 5)],
      fields: ['sum', 'longhu'],
    },
  ],
  KuaiLe10: [
    { filters: [0, 1, 2, 3], head: Array.from('12345678', (n) => `第${n}\n球`), fields: ['WinArr'] },
    {
      filters: [4, 5],
      head: ['总和', '第一\n龙虎', '第二\n龙虎', '第三\n龙虎', '第四\n龙虎'],
      fields: ['sum', 'longhu'],
    },
  ],
  FC3D: [
    { filters: [0, 1], head: ballNames(3), fields: ['WinArr'] },
    {
      filters: [2, 3, 4],
      head: ['总和', '总和尾', '龙虎', '型态'],
      fields: ['sum', 'sumtail', 'longhu', 'special'],
    },
  ],
  P3P5: [
    {
      filters: [0, 1, 2],
      head: [...ballNames(5), '前三\n型态', '前三\n和值'],
      fields: ['WinArr2', 'special', 'sum'],
    },
  ],
  Kuai3: [
    {
      filters: [0],
      head: [{ text: '开奖号码', width: '88px' }, ...sumTitles],
      fields: ['sum', 'sumbig', 'sumodd', 'special'],
      numbers: { of: (numbers) => ({ text: '', drawn: { numbers, family: 'k3' } }), waiting: '---' },
    },
  ],
  Lucky28: [
    {
      filters: [0, 1, 2],
      head: [{ text: '开奖号码', width: '88px' }, ...sumTitles],
      fields: ['sumMobile', 'sumbig', 'sumodd', 'special'],
      numbers: {
        of: (texts) => plain(writtenSum(texts)),
        waiting: writtenSum(),
      },
    },
  ],
  Happy8: [
    {
      filters: [0, 1],
      head: [plain('总和', 3), '上下盘', '奇偶盘'],
      fields: ['sum', 'sumbig', 'sumodd', 'updown', 'oddEven'],
      numbers: { of: (texts) => plain(joined(texts)), waiting: joined(Array(20).fill('?')) },
      hasOwnLine: true,
    },
  ],
}

export const hasTwoViews = ({ name }: HistoryFamilyInfo) => views[name]?.length === 2

/** A cell of the draw, highlighted if it has any of the codes that the player has chosen. */
function drawnCell(
  cell: AttributeCell | { name: string } | number,
  highlight: DrawAttributeCode[],
): SheetCell {
  if (typeof cell === 'number') return plain(cell)
  if (!('type' in cell)) return plain(cell.name)
  const isLit = cell.type.some((code) => highlight.includes(code))
  return { text: cell.name, mark: isLit ? 'k-val is-on' : 'k-val' }
}

/** The history of a family in one of its views: filters, head and the row of an issue. */
export function historyTable(family: HistoryFamilyInfo, isSecond: boolean, highlight: DrawAttributeCode[]) {
  const [first, second] = views[family.name] as [HistoryView, HistoryView?]
  const view = (isSecond && second) || first
  const { filters, head, fields, numbers, hasOwnLine } = view
  const titles = head.map((title) => (typeof title === 'string' ? plain(title) : title))
  const columns = titles.reduce((sum, { span = 1 }) => sum + span, numbers && !hasOwnLine ? -1 : 0)

  function makeRow(record: IssueRecord): SheetRow {
    const { SerialNumber, DrawTime, WinningNumber } = record
    const [drawn] = family.getHistoryTable([record])
    const cells = WinningNumber
      ? fields.flatMap((field) => [drawn?.[field] ?? 0].flat().map((cell) => drawnCell(cell, highlight)))
      : Array.from({ length: columns }, () => plain(hasOwnLine ? '-' : '-1'))
    const row = { key: SerialNumber, serial: SerialNumber }
    if (!numbers) return { ...row, cells: [quiet(DrawTime), ...cells] }
    const number = WinningNumber ? numbers.of(WinningNumber) : plain(numbers.waiting)
    return hasOwnLine
      ? { ...row, cells: [{ ...number, span: columns + 1 }], second: [quiet(DrawTime), ...cells] }
      : { ...row, cells: [quiet(DrawTime), number, ...cells] }
  }

  const isFull = titles.length > 5 || !!numbers
  return {
    filters: filters.map((group) => family.historyFiltersMobile[group] ?? []),
    /** Hardly fits a narrow phone. */
    isFull,
    headTop: hasOwnLine ? [plain('开奖号码', columns + 1)] : undefined,
    head: [{ text: '时间', width: isFull ? '5ch' : undefined }, ...titles],
    makeRow,
  }
}
