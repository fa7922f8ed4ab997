import { store } from '@/core/store'
import { playFamily } from '@/plays/loadPlaySet'

/** The open game is one of those that are always bet at 1 yuan. */
export function isPC28() {
  return playFamily('official', store.state.bet?.categoryId ?? 0) === 'Lucky28'
}
