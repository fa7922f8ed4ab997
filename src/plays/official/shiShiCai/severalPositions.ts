import type { PlaySpec, PlaySpecs } from '../../model/spec'

/**
 * Turns plays into ones that bet on several position groups at once, with a ticket for each. They have no prizes, no
 * machine pick and no hot figures, and their cells have no awards.
 */
export function atSeveralPositions(plays: PlaySpecs): PlaySpecs {
  const result: Record<string, PlaySpec> = {}
  for (const [key, { prize, pick, hotMiss, ...play }] of Object.entries(plays)) {
    const rows = play.rows?.map((row) => row.map((cell) => (typeof cell === 'string' ? cell : cell[0])))
    result[key] = { ...play, rows }
  }
  return result
}
