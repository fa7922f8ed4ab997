import { checkDantiao } from '@/betting/official/useBetType'
import { store } from '@/core/store'
import type { LotteryTicket } from '@/plays/model/ticket'

const MOST = 10

/** Reads how many machine picks the player has asked for. */
export function readPickTimes(typed: string) {
  return Math.min(parseInt(typed, 10) || 1, MOST)
}

/**
 * For wide screens: puts machine picks of the current play into the cart. The player is asked about the first one
 * only.
 */
export async function cartRandomPick(times: number) {
  const tickets: LotteryTicket[] = []
  for (let i = 0; i < times; i++) {
    store.dispatch('BET_BETTYPE_RANDOM_PICK')
    tickets.push(...(await store.dispatch('BET_BETTYPE_CREATE_TICKET')))
    if (i === 0 && !(await checkDantiao('是否确认加入购注区 ?'))) {
      return store.dispatch('BET_BETTYPE_CLEAR_SELECT')
    }
  }
  store.dispatch('BET_BETTYPE_CLEAR_SELECT')
  store.commit('BET_CART_ADD', { tickets })
}
