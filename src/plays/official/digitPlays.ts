import {
  combinations,
  countArbitraryPositions,
  countByTable,
  countCombinations,
  countGroupCombinations,
  countProduct,
  countRowChoices,
  countTimes,
} from '../model/count'
import { parseDigitEntries, parseGroupEntries } from '../model/entries'
import { fillPositionHotMiss, type HotMissRule } from '../model/hotMiss'
import type { PositionGroup } from '../model/positions'
import { prizeRange, prizeRangeMultiWin, prizeRangePerRow, prizeRangeUpTo } from '../model/prize'
import { randomPickCells, randomPickPerRow, randomPickRows } from '../model/randomPick'
import { numberRow, type PlaySpec, type PlaySpecs, repeatRow } from '../model/spec'

export const digits = numberRow(0, 9)

export const positionTitles = ({ positions }: PositionGroup) => positions.map((position) => `Pos${position}`)

/** A row for every position of a group. Rows have no titles if the group combines several others. */
export function positionRows(group: PositionGroup, stars: number) {
  return { rows: repeatRow(stars, digits), titles: positionTitles(group), quick: 'common' }
}

export function digitRows(...titles: string[]) {
  return { rows: repeatRow(titles.length, digits), titles, quick: 'common' }
}

export const digitRow = digitRows('SelectNum')

/** Counts the draws with each value. The index is the value. */
function tally(draws: readonly number[][], place: (draw: number[]) => number) {
  const counts: number[] = []
  for (const draw of draws) counts[place(draw)] = (counts[place(draw)] ?? 0) + 1
  return counts
}

const allDraws = (stars: number) =>
  Array.from({ length: 10 ** stars }, (_, i) => [...String(i).padStart(stars, '0')].map(Number))

/** Draws regardless of their order, without those of a single repeated digit, which no group play covers. */
const groupDraws = (stars: number) =>
  allDraws(stars).filter(
    (draw) => draw.every((digit, i) => digit >= (draw[i - 1] ?? 0)) && draw[0] !== draw[stars - 1],
  )

const sum = (draw: number[]) => draw.reduce((total, digit) => total + digit)
const span = (draw: number[]) => Math.max(...draw) - Math.min(...draw)

const threeStarDirectSumCounts = tally(allDraws(3), sum)
export const threeStarSpanCounts = tally(allDraws(3), span)
/** Starts with the sum 1, like the board. */
const threeStarGroupSumCounts = tally(groupDraws(3), sum).slice(1)
export const twoStarDirectSumCounts = tally(allDraws(2), sum)
export const twoStarSpanCounts = tally(allDraws(2), span)
export const twoStarGroupSumCounts = tally(groupDraws(2), sum).slice(1)

export function sumRow(group: 'twoStarSum' | 'threeStarSum', first: number, last: number) {
  return { rows: [numberRow(first, last)], titles: ['Sum'], quick: group, join: ',' } as const
}

/** Every pair of digits makes two bets, because either digit can be the double one. */
const countGroup3 = countTimes(2, countGroupCombinations(2))

export function directPlays(group: PositionGroup, stars: 2 | 3 | 4 | 5): PlaySpecs {
  const { key, name, positions } = group
  const isLong = stars === 4 || stars === 5
  return {
    [`NumberPositionMatchFor${key}Double`]: {
      name: `${name}直选复式`,
      ...positionRows(group, stars),
      count: countProduct,
      prize: prizeRange,
      pick: randomPickPerRow,
      hotMiss: fillPositionHotMiss(((positions[0] ?? 1) - 1) * 10),
    },
    [`NumberPositionMatchFor${key}Single`]: {
      name: `${name}直选单式`,
      entry: parseDigitEntries,
      compress: isLong ? stars : undefined,
      prize: prizeRange,
    },
  }
}

/** The three-star plays that all families of digits have. Some families have hot and miss figures for the sums. */
export function threeStarPlays(group: PositionGroup, sumHotMiss?: HotMissRule): PlaySpecs {
  const { key, name } = group
  return {
    ...directPlays(group, 3),
    [`NumberPositionMatchFor${key}Sum`]: {
      name: `${name}直选和值`,
      ...sumRow('threeStarSum', 0, 27),
      count: countByTable(threeStarDirectSumCounts),
      prize: prizeRange,
      pick: randomPickCells(),
      hotMiss: sumHotMiss,
    },
    [`NumberMatchFor${key}C3Double`]: {
      name: `${name}组选组三复式`,
      ...digitRow,
      count: countGroup3,
      prize: prizeRange,
      pick: randomPickCells(2),
    },
    [`NumberMatchFor${key}C3Single`]: {
      name: `${name}组选组三单式`,
      entry: parseGroupEntries(2),
      prize: prizeRange,
    },
    [`NumberMatchFor${key}C6Double`]: {
      name: `${name}组选组六复式`,
      ...digitRow,
      count: countCombinations,
      prize: prizeRange,
      pick: randomPickCells(3),
    },
    [`NumberMatchFor${key}C6Single`]: {
      name: `${name}组选组六单式`,
      entry: parseGroupEntries(1),
      prize: prizeRange,
    },
    [`NumberMatchFor${key}Mix`]: {
      name: `${name}混合组选`,
      entry: parseGroupEntries(1, 2),
      prize: prizeRange,
    },
    [`NumberMatchFor${key}Sum`]: {
      name: `${name}组选和值`,
      ...sumRow('threeStarSum', 1, 26),
      count: countByTable(threeStarGroupSumCounts),
      prize: prizeRange,
      pick: randomPickCells(),
    },
  }
}

/** The two-star plays that all families of digits have. */
export function twoStarPlays(group: PositionGroup): PlaySpecs {
  const { key, name } = group
  return {
    ...directPlays(group, 2),
    [`NumberMatchFor${key}Double`]: {
      name: `${name}组选复式`,
      ...digitRow,
      count: countCombinations,
      prize: prizeRange,
      pick: randomPickCells(2),
    },
    [`NumberMatchFor${key}Single`]: {
      name: `${name}组选单式`,
      entry: parseGroupEntries(1),
      prize: prizeRange,
    },
  }
}

/** 定位胆, in which every selected digit is a bet on its position. */
export function fixedPositionPlay(group: PositionGroup): PlaySpec {
  return {
    name: '定位胆',
    ...positionRows(group, group.positions.length),
    prize: prizeRangePerRow,
    pick: randomPickCells(),
    hotMiss: fillPositionHotMiss(),
  }
}

/** Plays on digits at any `nStar` positions of the group. */
export function anyPositionsPlay(name: string, group: PositionGroup): PlaySpec {
  return {
    name,
    ...positionRows(group, group.positions.length),
    count: countArbitraryPositions,
    prize: prizeRangeMultiWin(countRowChoices),
    costWeight: countRowChoices,
    pick: randomPickRows(),
  }
}

/** 不定位, in which the digits of a bet must be drawn at any positions of the group. */
export function anywherePlay(name: string, { positions }: PositionGroup, stars: number): PlaySpec {
  return {
    name,
    ...digitRow,
    count: countCombinations,
    prize: prizeRangeUpTo(combinations(positions.length, stars)),
    pick: randomPickCells(stars),
  }
}

/** Plays in which every digit is a bet. The prize range assumes that at most `wins` of them win together. */
export function guessPlay(name: string, wins: number): PlaySpec {
  return {
    name,
    rows: [digits],
    quick: 'common',
    join: ',',
    prize: prizeRangeUpTo(wins),
    pick: randomPickCells(),
  }
}
