import type { Lottery } from './lotteries'
import type { Offer } from './offers'
import type { Line } from './orders'

/** What a line wins, in thousandths of a yuan. */
export function prizeOf(_line: Line, _game: Lottery, _winningNumber: string, _offer: Offer) {
  return 0
}
