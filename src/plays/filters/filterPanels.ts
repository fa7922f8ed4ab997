/*
 * Builds the option lists that a number-filter play shows, one panel per filter. The number space
 * and the count of position names decide which panels exist and what range each covers. The raw
 * rows then pass through one function that turns every entry into a fresh, unselected option, so
 * calling createFilterPanels again is also how a selection is cleared.
 */
import { numberRow, repeatRow } from '../model/spec'
import type { ExcludePanel } from './excludeNumberFilter'
import type { NumberSpace } from './numberSpace'
import { patternsOf } from './patterns'

export interface ExcludeOption {
  /** The value that the filter uses. */
  readonly value: string
  readonly text: string
  selected: boolean
}

/** The lists of options that a play offers, each with its rows. */
export type ExcludePanels = Partial<Record<ExcludePanel, ExcludeOption[][]>>

/**
 * A plain string serves as both value and text; a pair is needed where the label differs from the
 * value.
 */
type OptionRow = readonly (string | Pick<ExcludeOption, 'value' | 'text'>)[]

function createOptions(lists: Partial<Record<ExcludePanel, readonly OptionRow[]>>) {
  const panels: ExcludePanels = {}
  for (const [panel, rows] of Object.entries(lists)) {
    panels[panel as ExcludePanel] = rows.map((row) =>
      row.map((option) => {
        // Copying just these two fields drops extras such as the tip of a pattern, and gives every
        // panel its own objects to select.
        const { value, text } = typeof option === 'string' ? { value: option, text: option } : option
        return { value, text, selected: false }
      }),
    )
  }
  return panels
}

/** All sequences of `n` labels. */
function orders(n: number, ...labels: string[]) {
  return Array.from({ length: labels.length ** n }, (_, i) => {
    // Counts in base `labels.length`, one digit per position. With n = 3 and two labels, i = 1
    // gives "1", padded to "001", which reads 小小大; without the padding the leading positions would
    // be lost.
    const value = i.toString(labels.length).padStart(n, '0')
    return { value, text: value.replace(/./g, (digit) => labels[+digit] ?? '') }
  })
}

const createSortBigSmall = (n: number) => orders(n, '小', '大')
const createSortOddEven = (n: number) => orders(n, '偶', '奇')
const createSortPrimeComposite = (n: number) => orders(n, '合', '质')
const createZeroOneTwo = (n: number) => orders(n, '0', '1', '2')
/**
 * For n = 5 this runs from 0:5 to 5:0, and both sides add up to n.
 */
const createRateOptions = (n: number) => numberRow(0, n).map((k) => `${k}:${n - +k}`)

/** The lowest sum and span of n elements, as their distance from n times the first element. */
function leastOf({ distinct, group }: NumberSpace, n: number) {
  // Without repeats the closest elements are neighbours: for n = 3 the distances 0 + 1 + 2 give
  // sum 3 and span 2.
  if (distinct) return { sum: (n * (n - 1)) / 2, span: n - 1 }
  // A group number can't repeat a single digit throughout, so the lowest is like 001, with sum 1
  // and span 1.
  return group ? { sum: 1, span: 1 } : { sum: 0, span: 0 }
}

/** Creates the lists without any selection. `positions` are the names of the draw positions. */
export function createFilterPanels(space: NumberSpace, positions: readonly string[]) {
  const n = positions.length
  const { first, last, distinct, group } = space
  const least = leastOf(space, n)
  const elements = numberRow(first, last, distinct ? 2 : 1)
  // The three ratio panels can share this row because createOptions makes separate options for
  // each.
  const rates = [createRateOptions(n)]
  // The sum range is symmetric, so the same distance is cut from both ends: three distinct
  // elements from 1 to 11 give 6 to 30.
  return createOptions({
    excludeDanList: repeatRow(n, elements),
    excludeHitList: repeatRow(n, numberRow(0, n)),
    excludeCombination: [elements],
    excludeEndSum: [numberRow(0, 9)],
    excludeSpan: [numberRow(least.span, last - first)],
    excludeSumNumber: [numberRow(n * first + least.sum, n * last - least.sum)],
    excludeSpecial: [patternsOf(space, positions)],
    ...(!group && {
      excludeNumbers: repeatRow(n, elements),
      excludeSortBigSmall: [createSortBigSmall(n)],
      excludeSortOddEven: [createSortOddEven(n)],
      excludeSortPrimeComposite: [createSortPrimeComposite(n)],
      ...(n > 3
        ? { excludeRateBigSmall: rates, excludeRateOddEven: rates, excludeRatePrimeComposite: rates }
        : { excludeZeroOneTwo: [createZeroOneTwo(n)] }),
    }),
  })
}
