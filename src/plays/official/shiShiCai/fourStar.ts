/*
 * Collects the four-digit plays for three groups of positions. The 组选 builder is exported because
 * the plays with ticked positions use it too.
 */
import { type PositionGroup, sscPositions } from '../../model/positions'
import type { PlaySpecs } from '../../model/spec'
import { directPlays } from '../digitPlays'
import { atSeveralPositions } from './severalPositions'
import { combinationPlay, repeatPlay } from './starPlays'

/** The 组选 plays on four digits. */
export function fourDigitGroups(key: string, name: string): PlaySpecs {
  // The digits add up to four in each play: four different ones, a pair with two singles, two
  // pairs, or three alike with a single.
  return {
    [`${key}24`]: repeatPlay(`${name}24`, ['S4G24', 4]),
    [`${key}12`]: repeatPlay(`${name}12`, ['Dup2', 1], ['Dup1', 2]),
    [`${key}6`]: repeatPlay(`${name}6`, ['S4G6', 2]),
    [`${key}4`]: repeatPlay(`${name}4`, ['Dup3', 1], ['Dup1', 1]),
  }
}

function plays(group: PositionGroup): PlaySpecs {
  const { key, name } = group
  return {
    [`CombinationFor${key}`]: combinationPlay(group, 4),
    ...fourDigitGroups(`NumberMatchFor${key}`, `${name}组选`),
  }
}

/**
 * The frontBackFour plays alone go through atSeveralPositions.
 */
export const fourStar: PlaySpecs = {
  ...directPlays(sscPositions.four, 4),
  ...plays(sscPositions.four),
  ...plays(sscPositions.frontFour),
  ...atSeveralPositions({
    ...directPlays(sscPositions.frontBackFour, 4),
    ...plays(sscPositions.frontBackFour),
  }),
}
