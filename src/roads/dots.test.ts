/*
 * Checks the layout of the big and bead roads and the colours of the derived ones. Results are
 * written as short strings; `draw` turns placed dots back into rows of text, and `colours`
 * shortens derived codes to their first letters.
 */
import { describe, expect, test } from 'vitest'
import { deriveCodes, type LookBack, placeBeads, placeStreaks, predicate, type RoadLayout } from './dots'

const plain: RoadLayout = { row: 6 }
const withTies: RoadLayout = { row: 6, tiesInStreaks: true }

/** Results are written as letters, ties as =. */
const read = (results: string) => [...results].map((letter) => (letter === '=' ? 'HE' : letter))

function draw(results: string, layout: RoadLayout) {
  const map: string[][] = []
  for (const { code, x, y } of placeStreaks(read(results), layout)) {
    map[y] ??= []
    map[y][x] = code === 'HE' ? '=' : code
  }
  // `Array.from` visits the holes of a sparse row too, which `map` would skip, so empty places
  // become spaces.
  return map.map((row) => Array.from(row, (code) => code ?? ' ').join(''))
}

// In the second case eight A fill column 0 and turn right along the bottom. The seven B find that
// tail below their fifth dot and turn one row higher, yet the last A still starts in column 2.
test.each<[string, string, RoadLayout, string[]]>([
  ['has a column for each streak', 'AABAAAB', plain, ['ABAB', 'A A', '  A']],
  [
    'turns a streak right at the bottom, and above the tail of an earlier one',
    'AAAAAAAABBBBBBBA',
    plain,
    ['ABA', 'AB', 'AB', 'AB', 'ABBB', 'AAA'],
  ],
  [
    'turns before a streak touches equal dots, and starts the next one behind a tail on the top row',
    'AAAAAAAAABAAAAAABAAABBA',
    plain,
    ['ABABABBA', 'A A AA', 'A A', 'A AAA', 'A', 'AAAA'],
  ],
  ['goes on in the next column where it wraps', 'AAAAAB', { row: 4, wraps: true }, ['AAB', 'A', 'A', 'A']],
  ['leaves ties in the streak that they fall into', '=A=ABB=A', withTies, ['=BA', 'AB', '==', 'A']],
  ['takes ties for results of their own otherwise', 'A=A', plain, ['A=A']],
])('the big road %s', (_, results, layout, map) => {
  expect(draw(results, layout)).toEqual(map)
})

test('the bead road fills its columns whatever comes', () => {
  expect(placeBeads(read('AAABB=A'), plain).map(({ x, y }) => [x, y])).toEqual([
    [0, 0],
    [0, 1],
    [0, 2],
    [0, 3],
    [0, 4],
    [0, 5],
    [1, 0],
  ])
})

describe('a derived road', () => {
  const colours = (results: string, back: LookBack, layout = plain) =>
    deriveCodes(read(results), back, layout)
      .map((code) => code.charAt(0))
      .join('')

  // For AAABBBBB the second streak grows beside one of 3: its first dot has nothing to compare
  // with, its fourth is blue, and the others are red.
  test.each<[string, LookBack, string]>([
    ['AAB', 1, ''],
    ['ABA', 1, 'R'],
    ['AABA', 1, 'B'],
    ['AABB', 1, 'R'],
    ['ABB', 1, 'B'],
    // red, when the streak before ended more than one dot earlier
    ['AAABBBBB', 1, 'RRBR'],
    ['ABA', 2, ''],
    ['ABAA', 2, 'B'],
    ['ABAB', 2, 'R'],
    ['AABAB', 2, 'B'],
    ['ABAB', 3, ''],
    ['ABABA', 3, 'R'],
  ])('of %s, looking %i back, is %s', (results, back, expected) => {
    expect(colours(results, back)).toBe(expected)
  })

  test('gets no dot for a tie', () => {
    expect(colours('AAA=B=BBBB', 1, withTies)).toBe(colours('AAABBBBB', 1))
    // Here the tie is a streak of its own: it gets no dot, but the A after it compares two streaks
    // of 1.
    expect(colours('A=A', 1)).toBe('R')
  })

  test('tells the dot of the next draw', () => {
    const outcomes = read('AAABBB')
    // Another B would be the fourth beside three, hence blue; an A would follow two streaks of 3,
    // hence red.
    expect(predicate(outcomes, 'B', 1, withTies)).toBe('BLUE')
    expect(predicate(outcomes, 'A', 1, withTies)).toBe('RED')
    expect(predicate(read('AA'), 'B', 1, withTies)).toBeUndefined()
  })
})
