import { shallowRef } from 'vue'

/**
 * The balance shown while the real one would reveal the result of a bet too early; NaN if none was known before. The
 * store always has the real one, which all checks use.
 */
export const heldBalance = shallowRef<number>()
