import type { PlaySpec, PlaySpecs } from '../../model/spec'

/**
 * The same plays bet on several position groups at once, a ticket for each. The page shows no prizes, no
 * machine pick and no hot figures for them, and their cells have no award of their own.
 */
export function atSeveralPositions(plays: PlaySpecs): PlaySpecs {
  const result: Record<string, PlaySpec> = {}
  for (const [key, { prize, pick, hotMiss, ...play }] of Object.entries(plays)) {
    const rows = play.rows?.map((row) => row.map((cell) => (typeof cell === 'string' ? cell : cell[0])))
    result[key] = { ...play, rows }
  }
  return result
}
