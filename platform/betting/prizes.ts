import { toMilli } from '@/core/values/money'
import { playFamily } from '@/plays/loadPlaySet'
import { priceAwards } from '@/plays/model/prize'
import type { Lottery } from '../lotteries'
import type { Player } from '../players'
import type { Offers } from './offers'
import { costOf, type Line } from './orders'
import { readSelection, type Selection } from './playSets'
import { type Drum, winOf } from './wins'

const balls = (high: number): Drum => ({ low: 1, high, repeats: false })

const drums: Partial<Record<string, Drum>> = {
  ElevenXFive: balls(11),
  KuaiKai: balls(10),
  Kuai3: { low: 1, high: 6, repeats: true },
  KuaiLe10: balls(20),
  Happy8: balls(80),
}

const digits: Drum = { low: 0, high: 9, repeats: true }

/** All combinations of `count` items, in their order. */
function choices<T>(items: readonly T[], count: number): T[][] {
  if (!count) return [[]]
  return items.flatMap((item, i) => choices(items.slice(i + 1), count - 1).map((rest) => [item, ...rest]))
}

/**
 * The drawn numbers that decide each bet. Chosen positions make several bets; without positions the whole draw
 * decides.
 */
function numbersOf({ customizedPosition, nStar, codes }: Selection, drawn: string[]) {
  const own = (codes[0]?.position ?? '').split(',').filter(Boolean).map(Number)
  // a draw of twenty has no positions, and a draw of three has the last three of five
  if (!customizedPosition && (!own.length || drawn.length === 20)) return [drawn]
  const skipped = drawn.length === 3 ? 2 : 0
  const sets = customizedPosition ? choices(customizedPosition, nStar) : [own]
  return sets.map((positions) => positions.flatMap((position) => drawn[position - 1 - skipped] ?? []))
}

/** What a line wins, in thousandths of a yuan, at the player's return point if a player is given. */
export function prizeOf(line: Line, game: Lottery, result: string, offers: Offers, player?: Player) {
  const info = offers.betTypeInfo(game, line.code)
  const play = info && readSelection(game.category, line, info)
  if (!play) return 0
  const offer = offers.of(game)
  const { FloorOdds, UserReturnPoint } = offers.odds(game, player)
  priceAwards(play.awards, {
    floorOdds: FloorOdds,
    userReturnPoint: UserReturnPoint - line.returnRate,
    unit: line.unit,
  })
  const drum = drums[playFamily('official', game.category) ?? ''] ?? digits
  const wins = numbersOf(play, result.split(',')).map((numbers) =>
    toMilli(winOf(play, { result, numbers, values: numbers.map(Number), drum })),
  )
  const prize = wins.reduce((sum, win) => sum + win, 0) * line.multiple
  const cap = play.dantiaoCap?.({
    ...line,
    danTiaoProbability: offer.DanTiaoProbability,
    maxPrizePerDanTiao: offer.MaxPrizePerDanTiao,
    maxPrizePerLongHuDanTiao: offer.MaxPrizePerLongHuDanTiao,
  })
  return cap === undefined ? prize : Math.min(prize, costOf(line) + toMilli(cap))
}
