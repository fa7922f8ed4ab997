/*
 * Turns a comma-separated list of twenty numbers into ten rows, kept in pair order, each with its
 * place in the ranking; any other count gives undefined.
 */
import { readDraw } from './cells'

export interface RankingRow {
  index: number
  text: string
  firstNum: number
  secondNum: number
  sum: number
  ranking: number
  ranktext: string
}

const PAIRS = 10
const numerals = '一二三四五六七八九十'
const places = ['冠军', '亚军', '季军', ...numerals.slice(3)]

/** How a PK10 draw follows from twenty others: ten pairs, first with last, ranked by their sums. */
export function rankPairs(original: string): RankingRow[] | undefined {
  const { numbers } = readDraw(original.split(','))
  if (numbers.length !== 2 * PAIRS) return undefined
  const pairs = numbers.slice(0, PAIRS).map((firstNum, i) => {
    const secondNum = numbers[2 * PAIRS - 1 - i] as number
    return { index: i + 1, text: numerals.charAt(i), firstNum, secondNum, sum: firstNum + secondNum }
  })
  // On equal sums the larger first number goes ahead: 50+31 and 41+40 both make 81, and 50 wins.
  const ranked = [...pairs].sort((a, b) => b.sum - a.sum || b.firstNum - a.firstNum)
  return pairs.map((pair) => {
    // The sorted copy holds the same objects, so indexOf finds the pair itself; 0 is the top
    // place.
    const ranking = ranked.indexOf(pair)
    return { ...pair, ranking, ranktext: places[ranking] as string }
  })
}
