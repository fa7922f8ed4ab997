import { shallowRef } from 'vue'

/**
 * What players read in place of their balance while that would tell them too early how a bet has ended. The store always
 * has the true one, for whatever checks money.
 */
export const heldBalance = shallowRef<number>()
