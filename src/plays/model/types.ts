import type { RowFilter } from './quickSelect'

/** A winning outcome of a play, with a chance of probNume in probDeno. */
export interface BetTypeAward {
  readonly code: number
  readonly probNume: number
  readonly probDeno: number
}

/** The server's code of a play, with its draw positions and awards. */
export interface BetTypeData {
  readonly code: number
  /** Positions counted from 1, such as "1,2,3". Empty if the play has no fixed ones. */
  readonly position: string
  readonly nStar: number
  /** The order matters, because the first of equally high awards is used for caps. */
  readonly awards: Readonly<Record<string, BetTypeAward>>
}

/** The plays of a family by play key, in the order they are listed. */
export type BetTypeTable = Readonly<Record<string, BetTypeData>>

/** The server's settings of an award in a game. */
export interface BetTypeAwardInfo {
  Name: string
  /** A prize per yuan that replaces the calculated one if above 0. */
  FixedPrize?: number | null
  /** Points to subtract from the payout rate. */
  PrizeDiscount?: number | null
}

/** The server's settings of a bet-type code in a game. */
export interface BetTypeInfo {
  Name: string
  /** Set while the code is open for betting. */
  State?: boolean | number | null
  Awards?: Record<string, BetTypeAwardInfo> | null
}

export type BetTypeInfos = Record<string, BetTypeInfo>

/** The help texts of a play. */
export interface BetTypeText {
  readonly rule?: string
  readonly textRule?: string
  readonly example?: string
  readonly tip?: string
}

export type BetTypeTextTable = Readonly<Record<string, BetTypeText>>

/** A group of a play menu (with subMenu) or one of its plays (with betTypeId). */
export interface BetTypeMenuNode {
  readonly name: string
  readonly subMenu?: readonly BetTypeMenuNode[]
  readonly betTypeId?: string
  /** The table keys that the play bets on, if not its own. */
  readonly betTypes?: readonly string[]
  readonly template?: string
  readonly additionalType?: string
  readonly roadName?: string
  readonly hideMenu?: boolean
  readonly hideSubMenu?: boolean
  readonly specialTemplate?: boolean
}

export interface QuickSelectButton {
  readonly name: string
  readonly click: RowFilter
}

export interface PositionChoice {
  readonly text: string
  readonly value: number
}

/** What the official plays of a family share, such as their menu and row titles. */
export interface BetTypeConfig {
  readonly menu: readonly BetTypeMenuNode[]
  readonly numberTitles?: Readonly<Record<string, string>>
  readonly autoSelect?: Readonly<Record<string, readonly QuickSelectButton[]>>
  readonly customizedPositions?: readonly PositionChoice[]
}

/** An award with the server's settings and the prize of one bet at the chosen unit. */
export interface Award extends BetTypeAward {
  readonly name: string
  readonly fixedPrize: number
  readonly prizeDiscount: number
  prize: number
}

/** One of the bet-type codes that a play bets on. */
export interface PlayCode {
  readonly betTypeId: string
  readonly code: number
  readonly name: string
  readonly position: string
  readonly nStar: number
  /** Whether the server takes no bets on it at the moment. */
  readonly closed: boolean
  readonly awards: Readonly<Record<string, Award>>
}

export interface NumberCell {
  /** The index in the row. */
  readonly index: number
  /** The text of the cell in the number text of a bet. */
  readonly value: string
  readonly text: string
  readonly award: Award | null
  /** The play key of the cell, on boards with several plays. */
  readonly betTypeId?: string
  /** Whether the server doesn't offer the bet. */
  readonly disabled: boolean
  selected: boolean
  /** Marks the latest pick on boards that limit the number of selected cells. */
  lastSelect?: boolean
  hot: number
  misses: number
}

/** The selected cells of every board row, in board order. */
export type Selection = readonly (readonly NumberCell[])[]

export interface PrizeSetting {
  floorOdds: number
  /** The player's return point without the part taken as a rebate. */
  userReturnPoint: number
  unit: number
}

export interface StakeSetting {
  unit: number
  multiple: number
}

export interface TicketSetting extends StakeSetting {
  returnRate: number
}

export interface DantiaoSetting extends StakeSetting {
  /** In percent. */
  danTiaoProbability: number
  maxPrizePerDanTiao: number
  maxPrizePerLongHuDanTiao?: number
}
