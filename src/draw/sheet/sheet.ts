import '@/styles/kit-draws.css'
import { computed, type Ref } from 'vue'
import { readDraw } from '@/lottery/draws/cells'
import type { LotteryStyle } from '@/lottery/draws/families'

/**
 * The content of `DrawSheet`, the one table of all draw screens. Families and tabs differ in the cells that they
 * put into it, never in markup.
 */
export interface SheetCell {
  text: string | number
  /** The classes of a mark around the text: "ball", "num1 n10", "k-val is-on", "dice-ball-3". */
  mark?: string
  /** Written small beside the mark: how many times a number came. */
  times?: number
  /** Grey, so that drawn numbers stand out: misses, times and numbers without an attribute. */
  isQuiet?: boolean
  span?: number
  /** Drawn numbers in place of the text, as the family shows them. */
  drawn?: { numbers: string[]; family?: LotteryStyle; isCompact?: boolean }
  /** For the title of a column that needs more than its share. */
  width?: string
}

export interface SheetRow {
  key: string
  /** The first column: a serial, whose end is bold, or any other cell. */
  serial?: string
  lead?: SheetCell
  cells: SheetCell[]
  /** A second line beside the same first column. */
  second?: SheetCell[]
  /** A line of sums among the issues. */
  isSum?: boolean
  isOn?: boolean
}

export const plain = (text: string | number, span?: number): SheetCell => ({ text, span })
export const quiet = (text: string | number): SheetCell => ({ text, isQuiet: true })
export const ball = (text: string | number, times?: number): SheetCell => ({ text, mark: 'ball', times })

/** The colours of outcomes and values. A mark also shows its word or number, so it can be read without its colour. */
const tones = {
  green: 'n10',
  orange: 'n04',
  red: 'n08',
  grey: 'n03',
  purple: 'n06',
  yellow: 'n01',
} as const
export type Tone = keyof typeof tones

export const toned = (text: string | number, tone: Tone): SheetCell => ({ text, mark: `num1 ${tones[tone]}` })

/** The numbers of a short draw and their sum, written out. */
export function writtenSum(texts?: string[]) {
  return texts ? `${texts.join(' + ')} = ${readDraw(texts).sum}` : '-1 + -1 + -1 = -1'
}

/**
 * Makes a row for each issue and keeps it as long as the issue stays, so that a new draw adds one row and Vue skips the
 * others. `maker` returns the function that makes a row. When something that `maker` reads changes, all rows are made
 * anew.
 */
export function useRows<T extends object>(issues: Ref<readonly T[]>, maker: () => (issue: T) => SheetRow) {
  const make = computed(() => {
    const makeRow = maker()
    const made = new WeakMap<T, SheetRow>()
    return (issue: T) => {
      const row = made.get(issue) ?? makeRow(issue)
      made.set(issue, row)
      return row
    }
  })
  return computed(() => issues.value.map(make.value))
}
