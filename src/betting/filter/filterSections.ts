/*
 * Turns the panels of a filter play into named sections with titled rows of options. Each section
 * names the panels that it may show; a panel that the play lacks yields no rows, and a section
 * left without rows is dropped. The options are passed on as the play's own objects, so a change
 * to them is a change to the play.
 */
import type { ExcludePanel } from '@/plays/filters/excludeNumberFilter'
import type { ExcludePlay } from '@/plays/filters/excludePlay'
import type { ExcludeOption } from '@/plays/filters/filterPanels'

interface FilterSection {
  name: string
  /** Draws wide cells with labels instead of numbers, this many to a line. */
  columns?: number
  rows: readonly { title: string; options: readonly ExcludeOption[] }[]
}

/** The sections with filters that exclude numbers, as far as the play has them. */
export function killSections({ panels, numberTitle }: ExcludePlay): FilterSection[] {
  // A panel can yield several rows. Those of excludeNumbers take their titles from numberTitle by
  // index, falling back to the panel's title, which all rows of other panels repeat.
  const section = (name: string, lists: Record<string, ExcludePanel>, columns?: number) => ({
    name,
    columns,
    rows: Object.entries(lists).flatMap(([title, panel]) =>
      (panels[panel] ?? []).map((options, row) => ({
        title: panel === 'excludeNumbers' ? (numberTitle[row] ?? title) : title,
        options,
      })),
    ),
  })
  return [
    section('杀胆码', { 杀胆码: 'excludeCombination' }),
    section('定位杀', { 定位杀: 'excludeNumbers' }),
    section('杀和跨', { 和尾杀: 'excludeEndSum', 跨度杀: 'excludeSpan' }),
    section('和值杀', { 和值杀: 'excludeSumNumber' }),
    section(
      '比例杀',
      { 大小比: 'excludeRateBigSmall', 奇偶比: 'excludeRateOddEven', 质合比: 'excludeRatePrimeComposite' },
      numberTitle.length + 1,
    ),
    section('杀012路', { 杀012路: 'excludeZeroOneTwo' }, 5),
    section(
      '杀排列',
      { 杀大小: 'excludeSortBigSmall', 杀奇偶: 'excludeSortOddEven', 杀质合: 'excludeSortPrimeComposite' },
      numberTitle.length > 3 ? 3 : 4,
    ),
    section('特别排除', { 特别排除: 'excludeSpecial' }, 4),
  ].filter(({ rows }) => rows.length)
}

/** Counts the selected options. */
export function countMarks(rows: readonly (readonly ExcludeOption[])[]) {
  return rows.reduce((count, row) => count + row.filter(({ selected }) => selected).length, 0)
}
