import type { Outcome } from './outcomes'

export interface RoadLayout {
  /** Rows of the map. */
  row: number
  /** A streak longer than a column goes on at the top of the next one; otherwise its tail turns right. */
  wraps?: boolean
  /** A tie stands in the streak that it falls into; otherwise it is a result like any other. */
  tiesInStreaks?: boolean
}

/** A dot and its place on the map. */
export interface RoadDot {
  code: string
  x: number
  y: number
}

/** The big road: a column for each streak. The derived roads are laid out the same way, by their colours. */
export function placeStreaks(codes: readonly string[], { row, wraps, tiesInStreaks }: RoadLayout): RoadDot[] {
  /** The result at each place, by column; a tie counts as the one before it, if there is any. */
  const map: string[][] = []
  let x = 0
  let y = 0
  let nextStreak = 1
  let last = ''

  return codes.map((code, i) => {
    const result = tiesInStreaks && code === 'HE' ? last : code
    const isSame = (column: number, place: number) => result !== '' && map[column]?.[place] === result
    const hasNoRoom = () =>
      y + 1 === row || map[x]?.[y + 1] !== undefined || isSame(x, y + 2) || isSame(x - 1, y + 1)

    if (last && result !== last) {
      x = nextStreak
      y = 0
      nextStreak++
    } else if (wraps && y + 1 === row) {
      x++
      y = 0
      nextStreak++
    } else if (!wraps && hasNoRoom()) {
      // a tail along the top row pushes the next streak to the right
      if (y === 0) nextStreak++
      x++
    } else if (i > 0) {
      y++
    }

    last = result
    const column = map[x] ?? []
    column[y] = result
    map[x] = column
    return { code, x, y }
  })
}

/** The bead road of wide screens: dot after dot, whatever they show. */
export function placeBeads(codes: readonly string[], { row }: RoadLayout): RoadDot[] {
  return codes.map((code, i) => ({ code, x: Math.floor(i / row), y: i % row }))
}

/** How many streaks a derived road looks back: 1 the eye, 2 the small and 3 the roach road. */
export type LookBack = 1 | 2 | 3

export type DerivedCode = 'RED' | 'BLUE'

/** The colour for the newest dot of the big road, given the lengths of its streaks. */
function derive(streaks: number[], back: LookBack): DerivedCode | undefined {
  const x = streaks.length - 1
  const y = (streaks[x] as number) - 1
  if (x < back || (x === back && y === 0)) return undefined
  if (y === 0) return streaks[x - 1] === streaks[x - 1 - back] ? 'RED' : 'BLUE'
  return streaks[x - back] === y ? 'BLUE' : 'RED'
}

/** The dots of a derived road, which tells how regular the streaks of the big road are. */
export function deriveCodes(outcomes: readonly Outcome[], back: LookBack, { tiesInStreaks }: RoadLayout) {
  const streaks: number[] = []
  let last: Outcome | undefined
  return outcomes.flatMap((outcome) => {
    const isTie = outcome === 'HE'
    if (isTie && tiesInStreaks) return []
    streaks.push(outcome === last ? (streaks.pop() ?? 0) + 1 : 1)
    last = outcome
    return (!isTie && derive(streaks, back)) || []
  })
}

/** The dot that a derived road would get if the next draw came out so. */
export function predicate(
  outcomes: readonly Outcome[],
  next: Outcome,
  back: LookBack,
  layout: RoadLayout,
): DerivedCode | undefined {
  const dots = deriveCodes(outcomes, back, layout).length
  return deriveCodes([...outcomes, next], back, layout)[dots]
}
