/*
 * Keeps the tickets waiting to be bet together and derives their cost and number of bets.
 * Mutations work on the ticket objects themselves, not on copies.
 */
import type { StoreModule } from '@/core/store'
import { costOf, type LotteryTicket } from '@/plays/model/ticket'

interface CartState {
  /** In the order they were added. */
  tickets: LotteryTicket[]
}

declare module '@/core/store' {
  interface StoreModules {
    cart?: {
      state: CartState
      getters: { BET_CART_TOTAL_SUM: number; BET_CART_TOTAL_COUNT: number }
      mutations: {
        BET_CART_ADD(payload: { tickets: readonly LotteryTicket[] }): void
        BET_CART_REMOVE(payload: { index: number }): void
        BET_CART_CLEAR(): void
        BET_CART_SET_MULTIPLE(payload: { ticket: LotteryTicket; multiple: number }): void
      }
    }
  }
}

/** The tickets that the player collects to bet them together. */
export function cartModule(): StoreModule<'cart'> {
  return {
    state: { tickets: [] },
    getters: {
      BET_CART_TOTAL_SUM: ({ tickets }) => costOf(...tickets),
      // Counts bets, not tickets: two tickets with counts 3 and 5 give 8.
      BET_CART_TOTAL_COUNT: ({ tickets }) => tickets.reduce((sum, { count }) => sum + count, 0),
    },
    mutations: {
      BET_CART_ADD: ({ tickets }, added) => void tickets.push(...added.tickets),
      BET_CART_REMOVE({ tickets }, { index }) {
        // `splice(-1, 1)` would remove the last ticket, so an index of -1 must do nothing.
        if (index >= 0) tickets.splice(index, 1)
      },
      BET_CART_CLEAR(state) {
        // A new array leaves the old one intact for code that still holds it.
        state.tickets = []
      },
      BET_CART_SET_MULTIPLE(_state, { ticket, multiple }) {
        ticket.multiple = multiple
      },
    },
  }
}
