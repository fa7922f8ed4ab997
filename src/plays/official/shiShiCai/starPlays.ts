import {
  countByTable,
  countGroupCombinations,
  countProduct,
  countSelected,
  countTimes,
} from '../../model/count'
import type { PositionGroup } from '../../model/positions'
import { prizeRange, prizeRangeAllAwards } from '../../model/prize'
import { randomPickCells, randomPickDistinctColumns, randomPickPerRow } from '../../model/randomPick'
import type { PlaySpec } from '../../model/spec'
import { selectWithTotalLimit } from '../../model/tapRules'
import { digitRow, digitRows, digits, positionRows } from '../digitPlays'

/** 组合: a number is also bet on without its first digit, its first two, and so on down to the last alone. */
export function combinationPlay(group: PositionGroup, stars: number): PlaySpec {
  return {
    name: `${group.name}直选组合`,
    ...positionRows(group, stars),
    count: countTimes('nStar', countProduct),
    prize: prizeRangeAllAwards,
    pick: randomPickPerRow,
  }
}

/** 组选: digits in any order, of which some are drawn more than once; each row with how many of it a bet takes. */
export function repeatPlay(name: string, ...rows: readonly [title: string, digits: number][]): PlaySpec {
  const counts = rows.map(([, digits]) => digits)
  return {
    name,
    ...digitRows(...rows.map(([title]) => title)),
    count: countGroupCombinations(counts[0] ?? 0, counts[1]),
    prize: prizeRange,
    pick: randomPickDistinctColumns(...counts),
  }
}

/** 跨度: the distance between the highest and the lowest digit; `draws` says how many draws have each. */
export function spanPlay({ name }: PositionGroup, draws: readonly number[]): PlaySpec {
  return {
    name: `${name}直选跨度`,
    ...digitRow,
    count: countByTable(draws),
    prize: prizeRange,
    pick: randomPickCells(),
  }
}

/** 包胆: one digit that stands for the `bets` 组选 bets it occurs in. */
export function bankerPlay({ name }: PositionGroup, bets: number): PlaySpec {
  return {
    name: `${name}组选包胆`,
    rows: [digits],
    titles: ['Match'],
    count: countTimes(bets, countSelected),
    select: selectWithTotalLimit(1),
    prize: prizeRange,
    pick: randomPickCells(),
  }
}
