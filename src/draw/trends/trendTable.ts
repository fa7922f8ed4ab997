/*
 * Builds a trend's table from blocks, each of which supplies the cells for a fixed number of
 * columns. Rows and statistics go through the same blocks in the same order, which keeps their
 * cells aligned. The head comes from the trend's own titles instead, so its spans must add up to
 * the columns of the blocks.
 */
import { readDraw } from '@/lottery/draws/cells'
import type { HistoryFamilyInfo } from '@/lottery/draws/families'
import { plain, quiet, type SheetRow } from '../sheet/sheet'
import type { IssueRecord } from '../state/issueRecords'
import { missStatistic } from './misses'
import { blocksOf, numberLabels, repeat } from './trendBlocks'
import { type SubTrend, TrendDrawType } from './trendCatalogue'

/** How many columns the last titles of a head cover; the others cover one. */
function lastSpans({ type }: SubTrend, { name }: HistoryFamilyInfo) {
  const T = TrendDrawType
  if (type === T.BigSmall || type === T.OddEven) return name === 'Lucky28' ? [2] : [2, 2, 2]
  if (type === T.FiveSum || type === T.ThreeSum) return [4]
  if (type === T.SumWithMiss) return name === 'Happy8' ? [3, 2, 1] : [3, 2, 2, 1]
  return []
}

function headOf(family: HistoryFamilyInfo, trend: SubTrend) {
  const { header } = trend
  if (!header) return numberLabels(family).map((label) => plain(label))
  const spans = lastSpans(trend, family)
  // Spans are aligned to the right. With seven titles and spans [4], the title at index 6 gets 4;
  // the indexes before it turn negative and give undefined, which leaves one column.
  const titles = header.map((title, i) => plain(title, spans[i - header.length + spans.length]))
  // Depends on the numeric order of TrendDrawType: reordering its members changes which Lucky28
  // tables get this extra first column.
  return trend.type < TrendDrawType.FiveSum && family.name === 'Lucky28'
    ? [{ text: '奖号', width: '112px' }, ...titles]
    : titles
}

const statisticRows = [
  ['出现次数', 'hitCount'],
  ['最大连出', 'maxCombo'],
  ['最大遗漏', 'maxMiss'],
  ['平均遗漏', 'avgMiss'],
] as const

/** The table of one trend of a family: its head, the row of an issue, and the statistics of the issues shown. */
export function trendTable(family: HistoryFamilyInfo, trend: SubTrend, hideMisses = false) {
  // The replacement ignores the miss and still returns a cell, so hiding misses doesn't change the
  // number of columns.
  const blocks = blocksOf(family, trend, hideMisses ? () => quiet('') : quiet)

  function makeRow({ SerialNumber, WinningNumber, MissJson }: IssueRecord): SheetRow {
    const drawn = WinningNumber && { ...readDraw(WinningNumber), misses: MissJson }
    const cells = blocks.flatMap((block) =>
      drawn ? block.cells(drawn) : (block.waiting ?? repeat('-1', block.columns)),
    )
    return { key: SerialNumber, serial: SerialNumber, cells }
  }

  function statistics(records: readonly IssueRecord[]): SheetRow[] {
    if (!blocks.some(({ counted }) => counted)) return []
    const counts = blocks.map(({ counted, columns }) => {
      // Records without misses stay in the list as undefined, and missStatistic leaves them out.
      const misses = records.map(({ MissJson }) => MissJson && counted?.(MissJson))
      return counted && missStatistic(misses, columns)
    })
    return statisticRows.map(([label, figure]) => ({
      key: figure,
      lead: plain(label),
      cells: blocks.flatMap(
        ({ columns }, i) => counts[i]?.[figure].map((value) => plain(value)) ?? repeat('-', columns),
      ),
    }))
  }

  return { head: headOf(family, trend), makeRow, statistics }
}
