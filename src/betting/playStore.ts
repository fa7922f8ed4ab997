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

/** The plays of one kind that a game has open. */
export interface OpenPlays<P> {
  readonly set: PlaySet<P>
  readonly menu: Menu
}

/** Nothing when the game has no plays of the kind, or none that is open. */
export async function loadOpenPlays<Kind extends PlayKind>(
  kind: Kind,
  category: number,
  betTypeInfos: BetTypeInfos,
): Promise<OpenPlays<Plays[Kind]> | null> {
  const set = await loadPlaySet(kind, category, betTypeInfos)
  const menu = set ? pruneBetTypeMenu(set) : []
  return set && menu.length ? markRaw({ set, menu }) : null
}

/** The terms on which the player bets. */
interface Terms {
  /** What one bet costs at multiple 1. */
  unit: number
  /** The part of the player's return point taken as a rebate instead of in the prize. */
  returnRate: number
}

/** What the store module of every kind of play begins with. */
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

/** How the open game pays on these terms. */
export function prizeSetting({ unit, returnRate }: Terms): PrizeSetting {
  const { floorOdds = 0, userReturnPoint = 0 } = store.state.bet ?? {}
  return { floorOdds, userReturnPoint: userReturnPoint - returnRate, unit }
}

/** To be called whenever the terms have changed. */
export function priceChosenPlay(state: PlayState<Board>) {
  state.currentBetType?.calculatePrize(prizeSetting(state))
}

/** Players can give up no more than the return point that they have. */
export function setReturnRate(state: PlayState<Board>, returnRate: number) {
  state.returnRate = Math.min(Math.max(returnRate, 0), store.state.bet?.userReturnPoint ?? 0)
  priceChosenPlay(state)
}

export const noPlays = { plays: null, menuPath: [], currentBetType: null }

/** A play key, an entry of the menu, whose first play is meant, or nothing for the first of all. */
export type PlayChoice = string | BetTypeMenuNode | Menu | undefined

/** Makes a play the current one and remembers it under a key. A choice that the menu lacks changes nothing. */
export function choosePlay<P extends Board>(state: PlayState<P>, choice: PlayChoice, key?: LastSelectedKey) {
  if (!state.plays) return
  const { set, menu } = state.plays
  const betTypeId = firstBetTypeId(menu, choice)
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
  /** The operator has changed something about the open game; no other game has been opened. */
  isSameGame?: boolean
}

/** Whether its codes are open and what they win, as text. */
const termsOf = (...play: Parameters<typeof codesOf>) => JSON.stringify(codesOf(...play))

/** Takes over changed plays under the board of the chosen one. False when that one has changed too. */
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
 * Shows the plays of a game: the one that the player chose last in this family, or the first. False when it has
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
