/*
 * Describes two large boards with the same cells and two plays that offer one kind of bet each.
 * The board builder derives every bet code and award key from a short name plus an ending, so the
 * two boards differ in their names and in that ending. The single plays use the same award names
 * as the board with the empty ending.
 */
import { definePlaySet } from '../model/playSet'
import { prizeRangeOfCells } from '../model/prize'
import { randomPickCells } from '../model/randomPick'
import { cellsOf, numberRow, type PlaySpec, type PlaySpecs, sameAward } from '../model/spec'
import { betTypeDataLucky28 } from '../tables/lucky28'
import { configLucky28 } from '../tables/menus/lucky28'
import { betTypeTextLucky28 } from '../tables/texts/lucky28'

/**
 * The 28 values are not padded, because they also end the award keys, as in LUCKY28NumberMatch7.
 */
const sums = numberRow(0, 27)

/** Both boards have the same cells. The codes and awards of the second one end in _B. */
function board(name: string, ending: '' | '_B'): PlaySpec {
  // Puts the prefix and the ending on both the code and the awards. With "_B", the key NumberMatch
  // and the value 7 give the code LUCKY28NumberMatch_B and the award LUCKY28NumberMatch7_B. The
  // third item of a cell is optional and stays undefined when left out.
  const member = (key: string, cells: readonly [value: string, award: string, text?: string][]) =>
    cellsOf(
      `LUCKY28${key}${ending}`,
      cells.map(([value, award, text]) => [value, `LUCKY28${award}${ending}`, text]),
    )
  // The rows belong to different bet codes, so each chosen cell becomes its own ticket. Choices
  // with equal odds share an award, while cells such as 豹子 and 对子 each have their own.
  return {
    name,
    rows: [
      member(
        'NumberMatch',
        sums.map((value) => [value, `NumberMatch${value}`]),
      ),
      member('SumOddEven', [
        ['大', 'SumOddEven', 'BIG大'],
        ['小', 'SumOddEven', 'SMALL小'],
        ['单', 'SumOddEven', 'ODD单'],
        ['双', 'SumOddEven', 'EVEN双'],
      ]),
      member('SumOddEvenDouble', [
        ['大单', 'SumOddEvenDouble_BigOdd', '大/单'],
        ['大双', 'SumOddEvenDouble_BigEven', '大/双'],
        ['小单', 'SumOddEvenDouble_SmallOdd', '小/单'],
        ['小双', 'SumOddEvenDouble_SmallEven', '小/双'],
      ]),
      member('ExtremeBigSmallRange6', [
        ['极大', 'ExtremeBigSmallRange6'],
        ['极小', 'ExtremeBigSmallRange6'],
      ]),
      member('BaoShunDui', [
        ['豹子', 'Bao'],
        ['顺子', 'Shun'],
        ['对子', 'Dui'],
        ['半顺', 'HalfStraight'],
        ['杂六', 'Various'],
      ]),
    ],
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  }
}

const plays: PlaySpecs = {
  PayBack: board('回本玩法', ''),
  NoPayBack: board('不回本玩法', '_B'),
  LUCKY28NumberMatch: {
    name: '猜特码',
    rows: [sums.map((value) => [value, `LUCKY28NumberMatch${value}`])],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  LUCKY28ExtremeBigSmallRange6: {
    name: '猜极值',
    rows: [sameAward('LUCKY28ExtremeBigSmallRange6', '极大 极小')],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
}

export const Lucky28 = definePlaySet({
  name: 'Lucky28',
  config: configLucky28,
  betTypeDatas: betTypeDataLucky28,
  texts: betTypeTextLucky28,
  plays,
})
