/*
 * Assembles the boards for groups of three positions by running one builder over five position
 * groups. Front, middle and back three keep their prizes and machine picks. The two combined
 * groups pass through the wrapper for several positions, which strips these. The group key is part
 * of the record keys added here, which keeps the groups apart when they are merged.
 */
import { type PositionGroup, sscPositions } from '../../model/positions'
import { prizeRange, prizeRangeOfCells } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import type { PlaySpecs } from '../../model/spec'
import { digitRow, threeStarPlays, threeStarSpanCounts } from '../digitPlays'
import { shapesOf } from './outcomes'
import { atSeveralPositions } from './severalPositions'
import { bankerPlay, combinationPlay, spanPlay } from './starPlays'

function plays(group: PositionGroup): PlaySpecs {
  const { key, name } = group
  // A single digit is in 54 组选 bets: 18 with a pair, such as 7 7 x or 7 x x, and 36 with three
  // different digits.
  return {
    ...threeStarPlays(group),
    [`CombinationFor${key}`]: combinationPlay(group, 3),
    [`NumberPositionMatchFor${key}Diff`]: spanPlay(group, threeStarSpanCounts),
    [`NumberMatchionFor${key}D1`]: bankerPlay(group, 54),
    [`OtherFor${key}DigitInOneOfSum`]: {
      name: `${name}和值尾数`,
      ...digitRow,
      prize: prizeRange,
      pick: randomPickCells(),
    },
    [`OtherFor${key}Special`]: {
      name: `${name}特殊号码`,
      rows: [shapesOf(`OtherFor${key}Special`)],
      titles: ['SPC'],
      join: ',',
      prize: prizeRangeOfCells,
      pick: randomPickCells(),
    },
  }
}

export const threeStar: PlaySpecs = {
  ...plays(sscPositions.frontThree),
  ...plays(sscPositions.middleThree),
  ...plays(sscPositions.backThree),
  ...atSeveralPositions(plays(sscPositions.frontMiddleBackThree)),
  ...atSeveralPositions(plays(sscPositions.frontBackThree)),
}
