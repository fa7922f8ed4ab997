import type { RowFilter } from './quickSelect'

/** One outcome of a play that pays, with its chance of probNume in probDeno. */
export interface BetTypeAward {
  readonly code: number
  readonly probNume: number
  readonly probDeno: number
}

/** A play as the server knows it: its code, the draw positions it covers and what it can win. */
export interface BetTypeData {
  readonly code: number
  /** Positions counted from 1, "1,2,3"; empty when the play is not tied to fixed ones. */
  readonly position: string
  readonly nStar: number
  /** The order counts: of equally high awards the first one decides. */
  readonly awards: Readonly<Record<string, BetTypeAward>>
}

/** The plays of a family by play key, in the order they are listed. */
export type BetTypeTable = Readonly<Record<string, BetTypeData>>

/** What the server says about one award of a game. */
export interface BetTypeAwardInfo {
  Name: string
  /** A prize per unit that replaces the computed one when above 0. */
  FixedPrize?: number | null
  /** Points taken off the payout rate. */
  PrizeDiscount?: number | null
}

/** What the server says about one bet-type code of a game. */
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
  /** The table keys a play spans when they are others than its own id. */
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

/** What the official plays of a family share: their menu, row titles and quick-select buttons. */
export interface BetTypeConfig {
  readonly menu: readonly BetTypeMenuNode[]
  readonly numberTitles?: Readonly<Record<string, string>>
  readonly autoSelect?: Readonly<Record<string, readonly QuickSelectButton[]>>
  readonly customizedPositions?: readonly PositionChoice[]
}

/** An award a play can win, with what the server sets for it and its prize for one bet at the chosen unit. */
export interface Award extends BetTypeAward {
  readonly name: string
  readonly fixedPrize: number
  readonly prizeDiscount: number
  prize: number
}

/** One bet-type code a play bets on. */
export interface PlayCode {
  readonly betTypeId: string
  readonly code: number
  readonly name: string
  readonly position: string
  readonly nStar: number
  /** The server takes no bets on it at the moment. */
  readonly closed: boolean
  readonly awards: Readonly<Record<string, Award>>
}

export interface NumberCell {
  /** Its place in its row, from 0. */
  readonly index: number
  /** What it adds to the number text of the bet. */
  readonly value: string
  readonly text: string
  readonly award: Award | null
  /** The code it bets on, on boards that span several. */
  readonly betTypeId?: string
  /** The server doesn't offer what it bets on. */
  readonly disabled: boolean
  selected: boolean
  /** The newest pick on a board that limits how many cells can be selected. */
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
