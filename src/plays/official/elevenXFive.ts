import { countCombinations, countDantuo, countDistinctPicks } from '../model/count'
import { parseSpacedEntries } from '../model/entries'
import { fillMergedPositionHotMiss, fillPositionHotMiss } from '../model/hotMiss'
import { definePlaySet } from '../model/playSet'
import { prizeRange } from '../model/prize'
import { randomPickCells, randomPickDistinctColumns, randomPickSplit } from '../model/randomPick'
import { selectDantuo } from '../model/select'
import { numberRow, type PlaySpecs, repeatRow } from '../model/spec'
import { betTypeDataElevenXFive } from '../tables/elevenXFive'
import { configElevenXFive } from '../tables/menus/elevenXFive'

const numbers = numberRow(1, 11, 2)

const numberBoard = { rows: [numbers], titles: ['SelectNum'], quick: 'common', join: ' ' } as const

const dantuoBoard = {
  rows: [numbers, numbers],
  titles: ['Dan', 'Tou'],
  quick: ['', 'common'],
  join: ' ',
  select: selectDantuo,
  count: countDantuo,
  pick: randomPickSplit,
} as const

/** The plays on the first three or the first two numbers of a draw. */
function frontPlays(stars: 2 | 3): PlaySpecs {
  const key = `F${stars}Star`
  const name = stars === 3 ? '前三' : '前二'
  const group = stars === 3 ? `${key}C6` : key
  return {
    [`NumberPositionMatchFor${key}Double`]: {
      name: `${name}直选复式`,
      rows: repeatRow(stars, numbers),
      titles: ['Pos1', 'Pos2', 'Pos3'].slice(0, stars),
      quick: 'common',
      join: ' ',
      count: countDistinctPicks,
      prize: prizeRange,
      pick: randomPickDistinctColumns(),
      hotMiss: fillPositionHotMiss(),
    },
    [`NumberPositionMatchFor${key}Single`]: {
      name: `${name}直选单式`,
      entry: parseSpacedEntries(11),
      prize: prizeRange,
    },
    [`NumberMatchFor${group}Double`]: {
      name: `${name}组选复式`,
      ...numberBoard,
      count: countCombinations,
      prize: prizeRange,
      pick: randomPickCells(stars),
      hotMiss: fillMergedPositionHotMiss(stars),
    },
    [`NumberMatchFor${group}Single`]: {
      name: `${name}组选单式`,
      entry: parseSpacedEntries(11, true),
      prize: prizeRange,
    },
    [`NumberMatchDantuoFor${key}`]: {
      name: `${name}组选胆拖`,
      ...dantuoBoard,
      prize: prizeRange,
      hotMiss: fillMergedPositionHotMiss(stars),
    },
  }
}

export const ElevenXFive = definePlaySet({
  name: 'ElevenXFive',
  config: configElevenXFive,
  betTypeDatas: betTypeDataElevenXFive,
  plays: { ...frontPlays(3), ...frontPlays(2) },
})
