/*
 * Generates the 龙虎 plays for every pair of five positions, then two boards that show all pairs at
 * once. Plays and boards build their keys from the same prefix and pair, which is how a board cell
 * finds its play.
 */
import { positionPairs } from '../../model/positions'
import { longHuHeCap, prizeRangeOfCells } from '../../model/prize'
import { randomPickCells } from '../../model/randomPick'
import { awardRow, cellsOf, type PlaySpec, type PlaySpecs } from '../../model/spec'
import { longHu, longHuHe, placesOf } from './outcomes'

const pairs = positionPairs(5)

const longHuBaccarat = awardRow('LongHuBaccarat*', { 龙: 'Long', 虎: 'Hu', 和: 'He' })

type Cells = ReturnType<typeof awardRow>

/** A play for every pair of positions. */
function pairPlays(key: string, cells: Cells, nameOf = (_pair: string) => '龙虎'): PlaySpecs {
  // The pair is appended to the key, so LongHuFor2StarPos and "12" give LongHuFor2StarPos12. The
  // default nameOf ignores the pair but declares the parameter, so callers may pass a function
  // that uses it.
  return Object.fromEntries(
    pairs.map((pair) => [
      key + pair,
      {
        name: nameOf(pair) + placesOf(pair),
        rows: [cells],
        join: ',',
        prize: prizeRangeOfCells,
        pick: randomPickCells(),
      },
    ]),
  )
}

/** A board with the same cells for every pair of positions. */
function pairBoard(name: string, key: string, cells: Cells): PlaySpec {
  return {
    name,
    rows: pairs.map((pair) => cellsOf(key + pair, cells)),
    titles: pairs.map((pair) => `Pos${pair}`),
    ticketPerCell: true,
    prize: prizeRangeOfCells,
  }
}

/**
 * Pairs are compared as text, which works because they have two digits each: "12" and "13" come
 * before "14" and are named 百家乐龙虎, the rest 龙虎.
 */
export const dragonTiger: PlaySpecs = {
  ...pairPlays('LongHuHeFor2StarPos', longHuHe),
  ...pairPlays('LongHuBaccaratPos', longHuBaccarat, (pair) => (pair < '14' ? '百家乐龙虎' : '龙虎')),
  ...pairPlays('LongHuFor2StarPos', longHu),
  ChuweiLongHuHe: {
    ...pairBoard('龙虎和', 'LongHuHeFor2StarPos', longHuHe),
    dantiaoCap: longHuHeCap,
  },
  ChuweiLongHu: pairBoard('新龙虎', 'LongHuFor2StarPos', longHu),
}
