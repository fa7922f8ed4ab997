/*
 * Collects the plays on all five digits: direct and combination bets, groups with repeated digits,
 * the 特殊 plays and bets on the sum or on 龙虎和. Shared helpers supply most number boards, and the
 * outcome plays list their cells here.
 */
import { sscPositions } from '../../model/positions'
import { prizeRange, prizeRangeOfCells, prizeRangeUpTo } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import { awardRow, bigSmallWithOddEven, type PlaySpecs, sameAward } from '../../model/spec'
import { digitRow, directPlays } from '../digitPlays'
import { combinationPlay, repeatPlay } from './starPlays'

/**
 * Holds the usual case of one prize. A play that can win more than once puts its own prize range
 * after the spread.
 */
const special = { ...digitRow, prize: prizeRange, pick: randomPickCells() }

/**
 * The digits of each 组选 play add up to five: for 60, one digit drawn twice and three drawn once,
 * which can be ordered in 5!/2! = 60 ways. Five draws can show five different digits but at most
 * two pairs, hence the limits of 5 for X1 and 2 for X2.
 */
export const fiveStar: PlaySpecs = {
  ...directPlays(sscPositions.five, 5),
  CombinationFor5Star: combinationPlay(sscPositions.five, 5),

  NumberMatchFor5Star120: repeatPlay('五星组选120', ['SelectNum', 5]),
  NumberMatchFor5Star60: repeatPlay('五星组选60', ['Dup2', 1], ['Dup1', 3]),
  NumberMatchFor5Star30: repeatPlay('五星组选30', ['Dup2', 2], ['Dup1', 1]),
  NumberMatchFor5Star20: repeatPlay('五星组选20', ['Dup3', 1], ['Dup1', 2]),
  NumberMatchFor5Star10: repeatPlay('五星组选10', ['Dup3', 1], ['Dup2', 1]),
  NumberMatchFor5Star5: repeatPlay('五星组选5', ['Dup4', 1], ['Dup1', 1]),

  SpecialFor5StarX1: { name: '五星特殊一帆风顺', ...special, prize: prizeRangeUpTo(5) },
  SpecialFor5StarX2: { name: '五星特殊好事成双', ...special, prize: prizeRangeUpTo(2) },
  SpecialFor5StarX3: { name: '五星特殊三星报喜', ...special },
  SpecialFor5StarX4: { name: '五星特殊四季发财', ...special },

  SumCombinationOddEvenFor5Star: {
    name: '五星其它总和组合大小单双',
    rows: [awardRow('Sum*For5Star', bigSmallWithOddEven, '总和')],
    titles: ['CBDSDS'],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
  SumOddEvenFor5Star: {
    name: '五星其它总和大小单双',
    rows: [sameAward('SumOddEvenFor5Star', '总和大 总和小 总和单 总和双')],
    join: ',',
    pick: randomPickCells(),
  },
  LongHuHeFor5Star: {
    name: '五星其它龙虎和',
    rows: [awardRow('*For5Star', { 龙: 'Long', 虎: 'Hu', 和: 'He' })],
    join: ',',
    prize: prizeRangeOfCells,
    pick: randomPickCells(),
  },
}
