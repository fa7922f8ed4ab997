import type { Play } from './play'
import { menuLeaves } from './playMenu'
import { createPlay, type PlaySet } from './playSet'
import type { BetTypeAwardInfo } from './types'

/** The play that bets on a code, with all its awards: what the server has open doesn't matter for a count. */
function playOfCode({ betTypeDatas, menu, plays }: PlaySet, betTypeCode: number) {
  const [betTypeId, data] = Object.entries(betTypeDatas).find(([, { code }]) => code === betTypeCode) ?? []
  if (!betTypeId || !data) return undefined
  const leaf = plays[betTypeId]
    ? { name: '', betTypeId }
    : menuLeaves(menu).find((one) => one.betTypes?.includes(betTypeId))
  const Awards: Record<string, BetTypeAwardInfo> = {}
  for (const award of Object.values(data.awards)) Awards[award.code] = { Name: '' }
  const betTypeInfos = { [betTypeCode]: { Name: '', State: true, Awards } }
  return leaf && createPlay({ name: '', menu, betTypeDatas, plays, betTypeInfos }, leaf)
}

/** Ticks the positions of a ticket; false when they aren't those of any choice. */
function choosePositions(play: Play, position: string) {
  const given = position.split(',')
  const chosen = play.customizedPositions.filter(({ value }) => given.includes(String(value)))
  play.selectPosition(chosen.map(({ value }) => value))
  return play.customizedPosition?.join(',') === position
}

/** Every entry counts, also one that stands there twice. */
function countEntries({ spec, nStar }: Play, number: string) {
  const entries = number.split(',')
  const read = spec.entry?.(number, nStar)
  const length = read?.correct[0]?.length
  return read?.incorrect.length || entries.some((entry) => entry.length !== length) ? 0 : entries.length
}

/** Selects the cells that a number text names, in the order in which it was made from them. */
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

function countSelection(play: Play, number: string) {
  selectCells(play, number)
  play.selectNumber()
  play.calculateCount()
  play.normalizeNumber()
  return play.number === number ? play.count : 0
}

/**
 * The bets of a finished number text at one bet-type code, 0 when the play makes no such text. What other
 * players forward is counted anew with it, so that nobody else's figure decides what a player pays.
 */
export function countNumber(set: PlaySet, betTypeCode: number, number: string, position = '') {
  const play = playOfCode(set, betTypeCode)
  if (!play) return 0
  play.createNumber()
  if (play.customizedPosition && !choosePositions(play, position)) return 0
  if (play.textNumber) return countEntries(play, number) * play.positionCombinations
  if (!play.isSplitTicket) return countSelection(play, number)
  return play.numbers.flat().some((cell) => !cell.disabled && cell.value === number) ? 1 : 0
}
