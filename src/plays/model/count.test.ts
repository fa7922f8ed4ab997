/*
 * Runs each counting rule on small selections whose counts can be checked by hand. A string stands
 * for a row and each of its digits for a cell, and the play is reduced to `nStar`, the one field
 * these rules read from it.
 */
import { expect, it } from 'vitest'
import {
  type CountRule,
  countArbitraryPositions,
  countByTable,
  countCombinations,
  countDantuo,
  countDistinctPicks,
  countGroupCombinations,
  countProduct,
  countSelected,
} from './count'
import type { Play } from './play'
import type { NumberCell } from './types'

const cells = (digits: string) => [...digits].map((value) => ({ value, index: Number(value) }) as NumberCell)

// Two rows of 2 and 3 cells and one of 1 give 2*3 + 2*1 + 3*1 = 11 pairs. Two pairs from 123 with
// another digit from 34 give 2 + 1 + 1 = 4, as a shared 3 can't serve twice.
it.each<[string, CountRule, number, string[], number]>([
  ['every cell', countSelected, 1, ['12', '', '345'], 5],
  ['a cell of each row', countProduct, 3, ['12', '345', '6'], 6],
  ['a cell of each row', countProduct, 3, ['12', '', '345'], 0],
  ['cells of any two rows', countArbitraryPositions, 2, ['12', '', '345', '6', ''], 11],
  ['cells of any four rows', countArbitraryPositions, 4, ['12', '', '345', '6', ''], 0],
  ['five digits', countGroupCombinations(5), 5, ['123456'], 6],
  ['five digits', countGroupCombinations(5), 5, ['1234'], 0],
  ['a pair and three others', countGroupCombinations(1, 3), 5, ['12', '1234'], 2],
  ['two pairs and another', countGroupCombinations(2, 1), 5, ['123', '34'], 4],
  ['five of any', countCombinations, 5, ['1234', '567'], 21],
  ['five of any', countCombinations, 5, ['1234'], 0],
  ['胆 and one 拖', countDantuo, 3, ['12', '34567'], 5],
  ['胆 alone', countDantuo, 3, ['12', ''], 0],
  ['as many 胆 as stars', countDantuo, 3, ['123', '45'], 0],
  ['different numbers', countDistinctPicks, 3, ['12', '12', '12'], 0],
  ['different numbers', countDistinctPicks, 3, ['123', '123', '123'], 6],
  ['different numbers', countDistinctPicks, 2, ['12', '13'], 3],
  ['by their place', countByTable([1, 3, 6, 10]), 3, ['03'], 11],
])('counts %s', (_name, rule, nStar, rows, count) => {
  expect(rule(rows.map(cells), { nStar } as Play)).toBe(count)
  // Whatever the rule, empty rows must count as no bet.
  expect(rule([[], []], { nStar } as Play)).toBe(0)
})
