import type { Play } from './play'
import { menuLeaves } from './playMenu'
import { createPlay, type PlaySet } from './playSet'
import type { BetTypeData, BetTypeInfo } from './types'

function everyAward({ awards }: BetTypeData): BetTypeInfo {
  const codes = Object.values(awards).map(({ code }) => code)
  return { Name: '', Awards: Object.fromEntries(codes.map((code) => [code, { Name: '' }])) }
}

function playOfCode({ betTypeDatas, menu, plays }: PlaySet, betTypeCode: number, info?: BetTypeInfo) {
  const [betTypeId, data] = Object.entries(betTypeDatas).find(([, { code }]) => code === betTypeCode) ?? []
  if (!betTypeId || !data) return undefined
  const leaf = plays[betTypeId]
    ? { name: '', betTypeId }
    : menuLeaves(menu).find((one) => one.betTypes?.includes(betTypeId))
  // the play may have closed since the bet
  const betTypeInfos = { [betTypeCode]: { ...(info ?? everyAward(data)), State: true } }
  return leaf && createPlay({ name: '', menu, betTypeDatas, plays, betTypeInfos }, leaf)
}

/** Ticks the positions of a ticket. Returns false if the play doesn't offer them. */
function choosePositions(play: Play, position: string) {
  const given = position.split(',')
  const chosen = play.customizedPositions.filter(({ value }) => given.includes(String(value)))
  play.selectPosition(chosen.map(({ value }) => value))
  return play.customizedPosition?.join(',') === position
}

/** Reads typed entries. Repeated ones count each time. */
function readEntries({ spec, nStar }: Play, number: string) {
  const entries = number.split(',')
  const read = spec.entry?.(number, nStar)
  const length = read?.correct[0]?.length
  return read?.incorrect.length || entries.some((entry) => entry.length !== length) ? [] : entries
}

/** Selects the cells that a number text lists. They must be in the order of the board. */
function selectCells(play: Play, number: string) {
  const join = play.spec.join ?? ''
  const texts = join === ',' ? [number] : number.split(',')
  let rest = ''
  for (const row of play.numbers) {
    rest = texts.shift() ?? rest
    for (const cell of row) {
      if (rest !== cell.value && !rest.startsWith(cell.value + join)) continue
      play.selectNumberRule(cell, row)
      rest = rest.slice(cell.value.length + join.length)
    }
  }
}

/** Selects the cell of a ticket, for plays that make one for each cell. */
function selectCell(play: Play, number: string) {
  const cell = play.numbers.flat().find((one) => !one.disabled && one.value === number)
  if (cell) cell.selected = true
}

/**
 * Opens the play of a bet-type code and selects a number text on it. Undefined if the play can't produce such a text.
 * Bets that others have shared are recounted with it, so that nobody else's count decides what a player pays. Without
 * `info` of the server the play has all its awards.
 */
export function readNumber(
  set: PlaySet,
  betTypeCode: number,
  number: string,
  position = '',
  info?: BetTypeInfo,
) {
  const play = playOfCode(set, betTypeCode, info)
  if (!play) return undefined
  play.createNumber()
  if (play.customizedPosition && !choosePositions(play, position)) return undefined
  if (play.textNumber) play.textNumber.correct = readEntries(play, number)
  else if (play.isSplitTicket) selectCell(play, number)
  else selectCells(play, number)
  play.recount()
  const isWhole = play.isSplitTicket || play.number === number
  return play.count && isWhole ? play : undefined
}
