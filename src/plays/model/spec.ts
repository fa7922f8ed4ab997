import type { CountRule } from './count'
import type { EntryRule } from './entries'
import type { HotMissRule } from './hotMiss'
import type { Play } from './play'
import type { PrizeRule } from './prize'
import type { PickRule } from './randomPick'
import type { SelectRule } from './tapRules'
import type { DantiaoSetting } from './types'

/**
 * A cell of a board. Either a plain number, or a bet of its own with the key of its award, its label if that differs
 * from the value, and its play key if the board combines several plays.
 */
export type BoardCell = string | readonly [value: string, award: string, text?: string, betTypeId?: string]

export type BoardRow = readonly BoardCell[]

/** A cell with its play key. */
export type PlayCell = readonly [value: string, award: string, text: string | undefined, betTypeId: string]

/** The definition of an official play. */
export interface PlaySpec {
  /** Shown if the server sends no name for the play. */
  readonly name: string

  /** The board. Typed plays have none. */
  readonly rows?: readonly BoardRow[]
  /** The key of each row's title in the family's `numberTitles`. */
  readonly titles?: readonly string[]
  /** The quick-select buttons of all rows, or of each row. An empty text means none. */
  readonly quick?: string | readonly string[]
  /**
   * The separator between the values of a row in the number text, none by default. Rows are always separated by
   * commas, so with ',' all selected values form one list.
   */
  readonly join?: ' ' | ','

  /** How typed entries are read. Set instead of `rows`. */
  readonly entry?: EntryRule
  /** The compression level of long number texts, for entries of four or five digits. */
  readonly compress?: 4 | 5

  /** Counts the bets at one code and one set of positions. By default each selected cell is a bet. */
  readonly count?: CountRule
  /** How many numbers make a bet, if that differs from the family's table. */
  readonly nStar?: number
  /** Without it the page shows neither prize nor profit. */
  readonly prize?: PrizeRule
  /** With how many hits a combination of numbers wins at least. All combinations that contain these win together. */
  readonly fewestHits?: number
  /** Limits what can be selected. */
  readonly select?: SelectRule
  /** The machine pick, if the play has one. */
  readonly pick?: PickRule
  /** Fills in the hot and miss figures, if the play has any. */
  readonly hotMiss?: HotMissRule
  /** Whether the player ticks the draw positions, at least `nStar` of them. */
  readonly choosePositions?: boolean

  /** Whether every selected cell becomes a ticket of its own. */
  readonly ticketPerCell?: boolean
  /** How many times the stake counts when the profit is compared with the cap of bets on few outcomes. */
  readonly costWeight?: (play: Play) => number
  /** Replaces the usual cap of bets on few outcomes. */
  readonly dantiaoCap?: (play: Play, setting: DantiaoSetting) => number | undefined

  /** A sample draw that wins with the first cell. Used to predict the roads. */
  readonly roadTrendTestNum?: string
}

export type PlaySpecs = Readonly<Record<string, PlaySpec>>

/** A board row with the numbers from `first` to `last`, padded to `digits`. */
export function numberRow(first: number, last: number, digits = 1): string[] {
  return Array.from({ length: last - first + 1 }, (_, i) => String(first + i).padStart(digits, '0'))
}

export function repeatRow<Row extends BoardRow>(count: number, row: Row): Row[] {
  return Array.from({ length: count }, () => row)
}

/** Cells that all win the same award, separated by blanks in `values`. */
export function sameAward(award: string, values: string) {
  return values.split(' ').map((value) => [value, award] as const)
}

/**
 * Creates cells from their labels, each with the text that replaces the * in the award key. `subject` is put before all
 * labels.
 */
export function awardRow(award: string, cells: Readonly<Record<string, string>>, subject = '') {
  return Object.entries(cells).map(([value, key]) => [subject + value, award.replace('*', key)] as const)
}

/** The names of the outcomes in award keys. */
export const bigSmallOddEven = { 大: 'Big', 小: 'Small', 单: 'Odd', 双: 'Even' }
export const bigSmallWithOddEven = { 大单: 'BigOdd', 大双: 'BigEven', 小单: 'SmallOdd', 小双: 'SmallEven' }

/** Cells for 大 小 单 双 and for each value. The * in the award key becomes Big, Small, Odd, Even or the value. */
export function classesAndValues(award: string, first: number, last: number): BoardRow {
  const values = numberRow(first, last).map((value) => [value, award.replace('*', value)] as const)
  return [...awardRow(award, bigSmallOddEven), ...values]
}

/** Returns the same cells with different labels. */
export function labelled(cells: ReturnType<typeof awardRow>, textOf: (value: string) => string) {
  return cells.map(([value, award]) => [value, award, textOf(value)] as const)
}

/** Assigns cells to a play, for boards with several plays. Plain values win the award named like the play. */
export function cellsOf(betTypeId: string, cells: string | BoardRow) {
  return (typeof cells === 'string' ? cells.split(' ') : cells).map((cell): PlayCell => {
    const [value, award, text] = typeof cell === 'string' ? [cell, betTypeId] : cell
    return [value, award, text, betTypeId]
  })
}

/** The number text of a choice for one draw position: ",大,," is 大 at the second of four. */
export function positionFieldValue(choice: string, position: number, positions: number) {
  return ','.repeat(position - 1) + choice + ','.repeat(positions - position)
}

/** Returns cells that all bet on the same draw position. */
export function cellsAt(position: number, positions: number, cells: readonly PlayCell[]) {
  return cells.map(([value, award, text = value, betTypeId]): PlayCell => {
    return [positionFieldValue(value, position, positions), award, text, betTypeId]
  })
}
