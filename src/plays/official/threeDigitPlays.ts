/*
 * Builds the plays common to two games with three-digit boards, from position groups that the
 * caller supplies. The common digit plays come first, and the boards for fixed positions, digits
 * anywhere, sides and guesses are merged in after them. The ending is added to the keys of the
 * guess and free-side plays, and the other keys take theirs from the group.
 */
import { countProduct } from '../model/count'
import { fillListHotMiss } from '../model/hotMiss'
import type { PositionGroup, ThreeDigitPositions } from '../model/positions'
import { randomPickCells, randomPickPerRow } from '../model/randomPick'
import { type PlaySpecs, repeatRow, sameAward } from '../model/spec'
import {
  anywherePlay,
  fixedPositionPlay,
  guessPlay,
  positionTitles,
  threeStarPlays,
  twoStarPlays,
} from './digitPlays'

/** Rows with 大, 小, 单 and 双 for every position of a group. */
function twoSideRows(group: PositionGroup, award: string) {
  return {
    rows: repeatRow(group.positions.length, sameAward(award, '大 小 单 双')),
    titles: positionTitles(group),
  }
}

/**
 * The play key doubles as the award of all four sides. Rows multiply, so 大 单 in the first and 小 in
 * the second make 2 × 1 = 2 bets.
 */
function oddEvenPlay(group: PositionGroup): PlaySpecs {
  const key = `OddEvenFor${group.key}`
  return {
    [key]: {
      name: `${group.name}大小单双`,
      ...twoSideRows(group, key),
      count: countProduct,
      pick: randomPickPerRow,
    },
  }
}

/** The plays that FuCai3D and P3P5 share, each with its own positions. */
export function threeDigitPlays(groups: ThreeDigitPositions, ending: '' | 'ForP5'): PlaySpecs {
  const { all, three, frontTwo, backTwo } = groups
  // The ending also decides a number: 猜不出号码 is built with 3 for ForP5 and with 7 for the empty
  // ending.
  return {
    ...threeStarPlays(three, fillListHotMiss('Sum')),
    ...twoStarPlays(frontTwo),
    ...twoStarPlays(backTwo),
    [`NumberPositionMatchFor${all.key}`]: fixedPositionPlay(all),
    [`ArbitraryPositionFor${three.key}D1`]: anywherePlay('三星一码不定位', three, 1),
    [`ArbitraryPositionFor${three.key}D2`]: anywherePlay('三星二码不定位', three, 2),
    ...oddEvenPlay(frontTwo),
    ...oddEvenPlay(backTwo),
    [`GuessMatchNumber${ending}`]: guessPlay('猜必出号码', 3),
    [`GuessNotMatchNumber${ending}`]: guessPlay('猜不出号码', ending ? 3 : 7),
    [`ZiYouShuangMian${ending}`]: {
      name: '自由双面',
      ...twoSideRows(three, `ZiYouShuangMian${ending}`),
      pick: randomPickCells(),
    },
  }
}
