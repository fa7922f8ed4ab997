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
  /** Read after the eyes have found what came: misses, times, numbers that nothing is said about. */
  isQuiet?: boolean
  span?: number
  /** Drawn numbers in place of the text, as the family shows them. */
  drawn?: { numbers: string[]; family?: LotteryStyle; isCompact?: boolean }
  /** Of a title, when its column needs more than its share. */
  width?: string
}

export interface SheetRow {
  key: string
  /** The first column: a serial, of which the end is told apart, or any other cell. */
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

/** The colours of outcomes and of values that stand side by side; every mark says its word or number as well. */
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
 * Rows made of issues, each once for as long as its issue stays: a new draw then adds a row, and the others are
 * not even looked at. `maker` gives the function that makes a row; when what that depends on changes, all are
 * made anew.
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
