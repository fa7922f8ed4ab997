/*
 * Describes plays on 大, 小, 单 and 双, by group of positions, by single position and on a board with
 * the sum. Group plays need a choice at every position, while the others let each cell stand as
 * its own bet.
 */
import { countProduct } from '../../model/count'
import { fillOddEvenHotMiss } from '../../model/hotMiss'
import { type PositionGroup, sscPositions } from '../../model/positions'
import { prizeRangeOfCells } from '../../model/prize'
import { randomPickCells, randomPickPerRow } from '../../model/randomPick'
import { cellsAt, cellsOf, type PlaySpec, type PlaySpecs, repeatRow, sameAward } from '../../model/spec'
import { positionTitles } from '../digitPlays'

const choices = ['大', '小', '单', '双']

/** Plays on 大, 小, 单 or 双 at every position of a group. */
function groupPlay(group: PositionGroup): PlaySpec {
  // The hot and miss figures hold four values per position, so a group that starts at position 3
  // skips (3 - 1) x 4 = 8 of them. The default of 1 means no offset.
  const [first = 1] = group.positions
  return {
    name: `${group.name}大小单双`,
    rows: repeatRow(group.positions.length, choices),
    titles: positionTitles(group),
    count: countProduct,
    pick: randomPickPerRow,
    hotMiss: fillOddEvenHotMiss((first - 1) * choices.length),
  }
}

/**
 * The rows of ChuweiOddEven and its titles must keep the same order: the sum first, then the five
 * positions. A sum cell has the value 总和大 but shows 大, and the position cells are tied to the
 * ZiYouShuangMian play.
 */
export const bigSmallOddEven: PlaySpecs = {
  OddEvenForF3Star: groupPlay(sscPositions.frontThree),
  OddEvenForL3Star: groupPlay(sscPositions.backThree),
  OddEvenForF2Star: groupPlay(sscPositions.frontTwo),
  OddEvenForL2Star: groupPlay(sscPositions.backTwo),

  ZiYouShuangMian: {
    name: '自由双面',
    rows: repeatRow(5, sameAward('ZiYouShuangMian', choices.join(' '))),
    titles: positionTitles(sscPositions.five),
    pick: randomPickCells(),
  },
  ChuweiOddEven: {
    name: '大小单双',
    rows: [
      cellsOf(
        'SumOddEvenFor5Star',
        choices.map((choice) => [`总和${choice}`, 'SumOddEvenFor5Star', choice]),
      ),
      ...sscPositions.five.positions.map((position) =>
        cellsAt(position, 5, cellsOf('ZiYouShuangMian', choices.join(' '))),
      ),
    ],
    titles: ['SOEF5', ...positionTitles(sscPositions.five)],
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  },
}
