/*
 * Describes the card-style plays 牛牛, 三公 and 百家 on top of shared outcome cells. One builder makes
 * plays with a joined number string and a random pick, the other makes boards that issue a ticket
 * per cell. Boards wrap the same outcomes in cellsOf with a play key, so their bets are tied to
 * the matching single play.
 */
import { prizeRangeOfCells } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import { awardRow, type BoardRow, cellsOf, type PlaySpec, type PlaySpecs } from '../../model/spec'
import {
  baccarat,
  leftHand,
  leftXian,
  niu,
  niuNiu,
  niuNiuStud,
  niuNiuTwoSide,
  noNiu,
  rightHand,
  rightXian,
  sanGonHe,
} from './outcomes'

/**
 * Callers spread the result and then override parts of it, so the overrides must follow the
 * spread. The three 牛牛 plays add a ticket per cell in this way, and SanGonBigSmallOddEvenZhiHe
 * clears the prize range.
 */
function kindsOfDraws(name: string, ...rows: BoardRow[]): PlaySpec {
  return { name, rows, join: ',', prize: prizeRangeOfCells, pick: randomPickCells() }
}

function boardOfPlays(name: string, ...rows: BoardRow[]): PlaySpec {
  return { name, rows, ticketPerCell: true, prize: prizeRangeOfCells }
}

/**
 * In awardRow the star stands for the ending listed beside each label, so 两对 gets the award
 * BaiJiaTwoPair. Labels such as 4条 are not plain integers, so the object keeps them in the order
 * written here. The titles of ChuweiNiuNiu have to follow the order of its three rows.
 */
export const cards: PlaySpecs = {
  NiuNiu: { ...kindsOfDraws('牛牛', [niuNiu, noNiu, ...niu(1, 4)], niu(5, 9)), ticketPerCell: true },
  NiuNiuTwoSide: { ...kindsOfDraws('牛牛双面', niuNiuTwoSide), ticketPerCell: true },
  NiuNiuStud: { ...kindsOfDraws('牛牛梭哈', niuNiuStud), ticketPerCell: true },
  ChuweiNiuNiu: {
    ...boardOfPlays(
      '牛牛',
      cellsOf('NiuNiuTwoSide', niuNiuTwoSide),
      cellsOf('NiuNiuStud', niuNiuStud),
      cellsOf('NiuNiu', [niuNiu, ...niu(1, 9), noNiu]),
    ),
    titles: ['NiuNiuTwoSide', 'NiuNiuStud', 'NiuNiu'],
  },

  SanGonLeftRightHe: kindsOfDraws('三公-左右和', [leftXian, rightXian, sanGonHe]),
  SanGonBigSmallOddEvenZhiHe: {
    ...kindsOfDraws('三公-大小单双质合', leftHand, rightHand),
    prize: undefined,
  },
  SanGon: boardOfPlays('三公', [
    ...cellsOf('SanGonLeftRightHe', [leftXian, sanGonHe, rightXian]),
    ...cellsOf('SanGonBigSmallOddEvenZhiHe', [...leftHand, ...rightHand]),
  ]),

  BaiJiaZhongFu: kindsOfDraws(
    '百家-重复号',
    awardRow('BaiJia*', {
      '4条': 'Quadruple',
      '3条': 'Triple',
      '3带2': 'TripleWithDouble',
      两对: 'TwoPair',
      一对: 'Double',
      全不同号: 'AllDifference',
    }),
  ),
  BaiJiaStraight: kindsOfDraws('百家-顺子号', [['顺子', 'BaiJiaStraight']]),
  BaiJiaOddEven: kindsOfDraws(
    '百家-单双号',
    awardRow('BaiJia*', {
      全单: 'AllOdd',
      全双: 'AllEven',
      '4单1双': '4Odd1Even',
      '1单4双': '1Odd4Even',
      '3单2双': '3Odd2Even',
      '2单3双': '2Odd3Even',
    }),
  ),
  BaiJiaBigSmall: kindsOfDraws(
    '百家-大小号',
    awardRow('BaiJia*', {
      全大: 'AllBig',
      全小: 'AllSmall',
      '4大1小': '4Big1Small',
      '1大4小': '1Big4Small',
      '3大2小': '3Big2Small',
      '2大3小': '2Big3Small',
    }),
  ),
  Baccarat: boardOfPlays('百家乐', baccarat),
}
