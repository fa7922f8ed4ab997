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

/** 组合, which also bets on the number without its first digit, without its first two, and so on. */
export function combinationPlay(group: PositionGroup, stars: number): PlaySpec {
  return {
    name: `${group.name}直选组合`,
    ...positionRows(group, stars),
    count: countTimes('nStar', countProduct),
    prize: prizeRangeAllAwards,
    pick: randomPickPerRow,
  }
}

/** 组选, with digits in any order. `rows` lists the title of each row and how many of its digits are in a bet. */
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

/** 跨度, the difference between the highest and the lowest digit. `draws` is the number of draws with each value. */
export function spanPlay({ name }: PositionGroup, draws: readonly number[]): PlaySpec {
  return {
    name: `${name}直选跨度`,
    ...digitRow,
    count: countByTable(draws),
    prize: prizeRange,
    pick: randomPickCells(),
  }
}

/** 包胆, a single digit for all `bets` 组选 bets that contain it. */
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
