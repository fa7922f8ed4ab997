import { markRaw } from 'vue'
import { store } from '@/core/store'
import { loadPlaySet, type PlayKind, type Plays } from '@/plays/loadPlaySet'
import {
  findBetTypeMenuPath,
  firstBetTypeId,
  type LastSelectedKey,
  loadLastSelectedBetType,
  pruneBetTypeMenu,
  saveLastSelectedBetType,
} from '@/plays/model/playMenu'
import { codesOf, createPlay, type PlaySet } from '@/plays/model/playSet'
import type { BetTypeInfos, BetTypeMenuNode, PrizeSetting } from '@/plays/model/types'

type Menu = readonly BetTypeMenuNode[]

/** The plays of one kind that are open in a game. */
export interface OpenPlays<P> {
  readonly set: PlaySet<P>
  readonly menu: Menu
}

/** Loads the plays of a kind. Null if the game has none or all are closed. */
export async function loadOpenPlays<Kind extends PlayKind>(
  kind: Kind,
  category: number,
  betTypeInfos: BetTypeInfos,
): Promise<OpenPlays<Plays[Kind]> | null> {
  const set = await loadPlaySet(kind, category, betTypeInfos)
  const menu = set ? pruneBetTypeMenu(set) : []
  return set && menu.length ? markRaw({ set, menu }) : null
}

/** What prizes depend on besides the game. */
interface Terms {
  /** The price of one bet at multiple 1. */
  unit: number
  /** The part of the player's return point that is paid as a rebate instead of raising the prize. */
  returnRate: number
}

/** The state that the store modules of all kinds of play share. */
export interface PlayState<P> extends Terms {
  plays: OpenPlays<P> | null
  /** From the top group down to the chosen play. */
  menuPath: Menu
  currentBetType: P | null
}

interface Board {
  createNumber(): void
  calculatePrize(setting: PrizeSetting): void
}

/** What the prizes in the open game are calculated from. */
export function prizeSetting({ unit, returnRate }: Terms): PrizeSetting {
  const { floorOdds = 0, userReturnPoint = 0 } = store.state.bet ?? {}
  return { floorOdds, userReturnPoint: userReturnPoint - returnRate, unit }
}

/** Recalculates the prizes. Must be called after every change of the terms. */
export function priceChosenPlay(state: PlayState<Board>) {
  state.currentBetType?.calculatePrize(prizeSetting(state))
}

/** Sets the rebate, which can't exceed the player's return point. */
export function setReturnRate(state: PlayState<Board>, returnRate: number) {
  state.returnRate = Math.min(Math.max(returnRate, 0), store.state.bet?.userReturnPoint ?? 0)
  priceChosenPlay(state)
}

export const noPlays = { plays: null, menuPath: [], currentBetType: null }

/** A play key, or an entry of the menu for its first play. Undefined for the first play of all. */
export type PlayChoice = string | BetTypeMenuNode | Menu | undefined

/**
 * Opens a play and remembers it under `key`. Does nothing if the menu doesn't have it, or if it or its group is open
 * already, as a new board would lose the picks.
 */
export function choosePlay<P extends Board>(state: PlayState<P>, choice: PlayChoice, key?: LastSelectedKey) {
  if (!state.plays) return
  const { set, menu } = state.plays
  const betTypeId = firstBetTypeId(menu, choice)
  const isOpen = state.menuPath.some((node) => node === choice || node.betTypeId === betTypeId)
  if (isOpen && state.currentBetType) return
  const path = betTypeId ? findBetTypeMenuPath(menu, betTypeId) : []
  const leaf = path[path.length - 1]
  const play = leaf && createPlay(set, leaf)
  if (!play || !betTypeId) return
  play.createNumber()
  play.calculatePrize(prizeSetting(state))
  state.menuPath = markRaw(path)
  state.currentBetType = play
  if (key) saveLastSelectedBetType(betTypeId, key, set.name)
}

export interface PlaysUpdate<P> {
  plays: OpenPlays<P> | null
  /** Set when the plays of the open game have changed, not when another game opens. */
  isSameGame?: boolean
}

/** A text that changes whenever a code of the play opens, closes or changes its awards. */
const termsOf = (...play: Parameters<typeof codesOf>) => JSON.stringify(codesOf(...play))

/** Updates the plays and keeps the board with its picks. Returns false if the chosen play itself has changed. */
function keepBoard<P extends Board>(state: PlayState<P>, plays: OpenPlays<P>) {
  const before = state.menuPath[state.menuPath.length - 1]
  const menuPath = findBetTypeMenuPath(plays.menu, before?.betTypeId ?? '')
  const leaf = menuPath[menuPath.length - 1]
  if (!state.plays || !before || !leaf) return false
  if (termsOf(state.plays.set, before) !== termsOf(plays.set, leaf)) return false
  Object.assign(state, { plays, menuPath: markRaw(menuPath) })
  priceChosenPlay(state)
  return true
}

/**
 * Opens the play that the player chose last in this family of games, or else the first. Returns false if the game has
 * none.
 */
export function showPlays<P extends Board>(
  state: PlayState<P>,
  { plays, isSameGame }: PlaysUpdate<P>,
  key?: LastSelectedKey,
) {
  if (isSameGame && plays && keepBoard(state, plays)) return true
  Object.assign(state, noPlays, { plays })
  if (!plays) return false
  const last = key && loadLastSelectedBetType(plays.menu, key, plays.set.name)
  choosePlay(state, last, key)
  return true
}
