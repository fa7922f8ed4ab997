import { store } from '@/core/store'
import { checkMilliMode } from '@/placing/checks'
import { sendBet } from '../sending/sendBet'

/** Bets the whole cart. Asks only about small units, as the other questions were asked when tickets were added. */
export function betCart() {
  return sendBet({
    tickets: () => store.state.cart?.tickets ?? [],
    checks: [() => checkMilliMode(store.state.betType?.unit)],
    clear: () => store.commit('BET_CART_CLEAR'),
  })
}
