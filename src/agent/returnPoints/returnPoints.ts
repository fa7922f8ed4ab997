import { round } from '@/core/money'

/** What a player wins at a return point, in percent, when he would win `floorOdds` without one. */
export function prizeAt(floorOdds: number | string, point: number | string) {
  return round(Number(floorOdds) + 20 * Number(point), 3)
}
