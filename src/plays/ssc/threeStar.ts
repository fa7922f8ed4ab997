/*
 * Builds the specs of the three-star plays for five groups of positions. The group's key goes into
 * each play key and its name into each label, so one function serves all the groups. Groups that
 * cover several sets of positions pass through atSeveralPositions before they are merged.
 */
import { countByTable, countProduct, countSelected, countTimes } from '../model/count'
import { type PositionGroup, sscPositions } from '../model/positions'
import { prizeRange, prizeRangeAllAwards, prizeRangeOfCells } from '../model/prize'
import { randomPickCells, randomPickPerRow } from '../model/randomPick'
import { selectWithTotalLimit } from '../model/select'
import type { PlaySpecs } from '../model/spec'
import { digitRow, digits, positionRows, threeStarPlays, threeStarSpanCounts } from '../official/digitPlays'
import { atSeveralPositions } from './severalPositions'

/**
 * The keys have to match the ids in the menu letter for letter, odd spellings such as
 * NumberMatchionFor included: with the key F3Star the last play here is OtherForF3StarSpecial.
 * threeStarPlays is spread first, so an entry below replaces one of the same key. In the special
 * play each cell pairs a label with its own award key.
 */
function plays(group: PositionGroup): PlaySpecs {
  const { key, name } = group
  return {
    ...threeStarPlays(group),
    [`CombinationFor${key}`]: {
      name: `${name}直选组合`,
      ...positionRows(group, 3),
      count: countTimes('nStar', countProduct),
      prize: prizeRangeAllAwards,
      pick: randomPickPerRow,
    },
    [`NumberPositionMatchFor${key}Diff`]: {
      name: `${name}直选跨度`,
      ...digitRow,
      count: countByTable(threeStarSpanCounts),
      prize: prizeRange,
      pick: randomPickCells(),
    },
    [`NumberMatchionFor${key}D1`]: {
      name: `${name}组选包胆`,
      rows: [digits],
      titles: ['Match'],
      count: countTimes(54, countSelected),
      select: selectWithTotalLimit(1),
      prize: prizeRange,
      pick: randomPickCells(),
    },
    [`OtherFor${key}DigitInOneOfSum`]: {
      name: `${name}和值尾数`,
      ...digitRow,
      prize: prizeRange,
      pick: randomPickCells(),
    },
    [`OtherFor${key}Special`]: {
      name: `${name}特殊号码`,
      rows: [
        [
          ['豹子', `OtherFor${key}SpecialThreeOfN`],
          ['顺子', `OtherFor${key}SpecialStraight`],
          ['对子', `OtherFor${key}SpecialPairOfN`],
          ['半顺', `OtherFor${key}SpecialHelfStraight`],
          ['杂六', `OtherFor${key}SpecialVarious`],
        ],
      ],
      titles: ['SPC'],
      join: ',',
      prize: prizeRangeOfCells,
      pick: randomPickCells(),
    },
  }
}

/**
 * Keys stay distinct in this merge as long as each group has its own key; a shared key would let
 * the later group overwrite the earlier one.
 */
export const threeStar: PlaySpecs = {
  ...plays(sscPositions.frontThree),
  ...plays(sscPositions.middleThree),
  ...plays(sscPositions.backThree),
  ...atSeveralPositions(plays(sscPositions.frontMiddleBackThree)),
  ...atSeveralPositions(plays(sscPositions.frontBackThree)),
}
