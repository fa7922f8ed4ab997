/*
 * Assembles the boards for groups of two positions. The sum boards have a builder of their own,
 * and its result is merged with the common two-digit plays, the span and the 包胆 board. Front and
 * back two are used as built, while the group that covers both goes through the wrapper for
 * several positions and loses its prizes and picks.
 */
import { countByTable } from '../../model/count'
import { type PositionGroup, sscPositions } from '../../model/positions'
import { prizeRange } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import type { PlaySpecs } from '../../model/spec'
import {
  sumRow,
  twoStarDirectSumCounts,
  twoStarGroupSumCounts,
  twoStarPlays,
  twoStarSpanCounts,
} from '../digitPlays'
import { atSeveralPositions } from './severalPositions'
import { bankerPlay, spanPlay } from './starPlays'

/**
 * Direct sums run from 0 to 18, but 组选 sums only from 1 to 17, because 0 and 18 need the pairs 00
 * and 99. The count tables must fit these ranges.
 */
export function twoStarSums({ key, name }: PositionGroup): PlaySpecs {
  return {
    [`NumberPositionMatchFor${key}Sum`]: {
      name: `${name}直选和值`,
      ...sumRow('twoStarSum', 0, 18),
      count: countByTable(twoStarDirectSumCounts),
      prize: prizeRange,
      pick: randomPickCells(),
    },
    [`NumberMatchFor${key}Sum`]: {
      name: `${name}组选和值`,
      ...sumRow('twoStarSum', 1, 17),
      count: countByTable(twoStarGroupSumCounts),
      prize: prizeRange,
      pick: randomPickCells(),
    },
  }
}

function plays(group: PositionGroup): PlaySpecs {
  const { key } = group
  return {
    ...twoStarPlays(group),
    ...twoStarSums(group),
    [`NumberPositionMatchFor${key}Diff`]: spanPlay(group, twoStarSpanCounts),
    [`NumberMatchionFor${key}D1`]: bankerPlay(group, 9),
  }
}

export const twoStar: PlaySpecs = {
  ...plays(sscPositions.frontTwo),
  ...plays(sscPositions.backTwo),
  ...atSeveralPositions(plays(sscPositions.frontBackTwo)),
}
