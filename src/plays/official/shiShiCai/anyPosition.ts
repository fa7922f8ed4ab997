/*
 * Collects the plays on digits at any position of a group, along with the fixed-position play and
 * two guessing plays. A helper makes the one-digit and two-digit plays for each group from the
 * group's key and name.
 */
import { type PositionGroup, sscPositions } from '../../model/positions'
import type { PlaySpecs } from '../../model/spec'
import { anywherePlay, fixedPositionPlay, guessPlay } from '../digitPlays'

const { five, frontFour, backFour, frontThree, middleThree, backThree } = sscPositions

function anywhere(group: PositionGroup): PlaySpecs {
  const { key, name } = group
  return {
    [`ArbitraryPositionFor${key}D1`]: anywherePlay(`${name}一码不定位`, group, 1),
    [`ArbitraryPositionFor${key}D2`]: anywherePlay(`${name}二码不定位`, group, 2),
  }
}

/**
 * The three-digit play is added for the group of five alone.
 */
export const anyPosition: PlaySpecs = {
  NumberPositionMatchForR1Star: fixedPositionPlay(five),

  ...anywhere(five),
  ArbitraryPositionFor5StarD3: anywherePlay('五星三码不定位', five, 3),
  ...anywhere(frontFour),
  ...anywhere(backFour),
  ...anywhere(frontThree),
  ...anywhere(middleThree),
  ...anywhere(backThree),

  GuessMatchNumber: guessPlay('猜必出号码', 5),
  GuessNotMatchNumber: guessPlay('猜不出号码', 5),
}
