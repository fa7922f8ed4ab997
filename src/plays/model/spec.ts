import type { CountRule } from './count'
import type { EntryRule } from './entries'
import type { HotMissRule } from './hotMiss'
import type { Play } from './play'
import type { PrizeRule } from './prize'
import type { PickRule } from './randomPick'
import type { SelectRule } from './tapRules'
import type { DantiaoSetting } from './types'

/**
 * A cell of a board: a number alone, or a bet of its own with the key of its award, its label when that
 * differs from the value, and the play key it belongs to on a board that spans several.
 */
export type BoardCell = string | readonly [value: string, award: string, text?: string, betTypeId?: string]

export type BoardRow = readonly BoardCell[]

/** A cell that names the play it belongs to. */
export type PlayCell = readonly [value: string, award: string, text: string | undefined, betTypeId: string]

/** A play as a row of data: everything in which it differs from the others. */
export interface PlaySpec {
  /** Shown when the server gives the play no name. */
  readonly name: string

  /** The board; a typed play has none. */
  readonly rows?: readonly BoardRow[]
  /** For each row the key of its title in the family's `numberTitles`. */
  readonly titles?: readonly string[]
  /** The quick-select group of every row, or one for each row; '' is a group without buttons. */
  readonly quick?: string | readonly string[]
  /**
   * What stands between the values of a row in the number text; a comma stands between the rows. With
   * ',' all selected values make one list. Nothing, if it isn't given.
   */
  readonly join?: ' ' | ','

  /** The typed form of a play, in place of a board. */
  readonly entry?: EntryRule
  /** Long number texts are compressed: the level for entries of four or five digits. */
  readonly compress?: 4 | 5

  /** The bets of a selection at one code and one set of positions; each selected cell is one if it isn't given. */
  readonly count?: CountRule
  /** Numbers of one bet, where the family's table says otherwise. */
  readonly nStar?: number
  /** Without it the page shows neither prize nor earning. */
  readonly prize?: PrizeRule
  /** A limit to what can be selected. */
  readonly select?: SelectRule
  /** Without it there is no machine pick. */
  readonly pick?: PickRule
  /** Given exactly where the page can show the figures. */
  readonly hotMiss?: HotMissRule
  /** The player ticks the draw positions, at least as many as the play has stars. */
  readonly choosePositions?: boolean

  /** Every selected cell becomes a ticket of its own, not the selection as a whole. */
  readonly ticketPerCell?: boolean
  /** How many times the stake counts against the prize when a bet on few outcomes is looked for. */
  readonly costWeight?: (play: Play) => number
  /** Replaces the common cap of bets on few outcomes. */
  readonly dantiaoCap?: (play: Play, setting: DantiaoSetting) => number | undefined

  /** A draw that the play's road counts as its first cell. */
  readonly roadTrendTestNum?: string
}

export type PlaySpecs = Readonly<Record<string, PlaySpec>>

/** The numbers from `first` to `last` as one board row; `digits` is how many each has at least. */
export function numberRow(first: number, last: number, digits = 1): string[] {
  return Array.from({ length: last - first + 1 }, (_, i) => String(first + i).padStart(digits, '0'))
}

export function repeatRow<Row extends BoardRow>(count: number, row: Row): Row[] {
  return Array.from({ length: count }, () => row)
}

/** Cells that all win the same award. */
export function sameAward(award: string, values: string) {
  return values.split(' ').map((value) => [value, award] as const)
}

/**
 * Cells by what stands on them, each with the part of its award key that the * in `award` stands for. The name of
 * what they tell about can stand before them all.
 */
export function awardRow(award: string, cells: Readonly<Record<string, string>>, subject = '') {
  return Object.entries(cells).map(([value, key]) => [subject + value, award.replace('*', key)] as const)
}

/** What the outcomes are called in the award keys. */
export const bigSmallOddEven = { 大: 'Big', 小: 'Small', 单: 'Odd', 双: 'Even' }
export const bigSmallWithOddEven = { 大单: 'BigOdd', 大双: 'BigEven', 小单: 'SmallOdd', 小双: 'SmallEven' }

/** 大 小 单 双 and then the values themselves; the * in the award keys is Big, Small, Odd, Even or the value. */
export function classesAndValues(award: string, first: number, last: number): BoardRow {
  const values = numberRow(first, last).map((value) => [value, award.replace('*', value)] as const)
  return [...awardRow(award, bigSmallOddEven), ...values]
}

/** The same cells with other labels. */
export function labelled(cells: ReturnType<typeof awardRow>, textOf: (value: string) => string) {
  return cells.map(([value, award]) => [value, award, textOf(value)] as const)
}

/** The cells of one of the plays that a board spans; values alone win the award with the play's own key. */
export function cellsOf(betTypeId: string, cells: string | BoardRow) {
  return (typeof cells === 'string' ? cells.split(' ') : cells).map((cell): PlayCell => {
    const [value, award, text] = typeof cell === 'string' ? [cell, betTypeId] : cell
    return [value, award, text, betTypeId]
  })
}

/** A choice for one draw position as the whole number text of a bet: ",大,," is 大 at the second of four. */
export function positionFieldValue(choice: string, position: number, positions: number) {
  return ','.repeat(position - 1) + choice + ','.repeat(positions - position)
}

/** The cells of a row when each of them bets on the same single draw position. */
export function cellsAt(position: number, positions: number, cells: readonly PlayCell[]) {
  return cells.map(([value, award, text = value, betTypeId]): PlayCell => {
    return [positionFieldValue(value, position, positions), award, text, betTypeId]
  })
}
