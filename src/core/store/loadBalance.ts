import { wait } from '../timing/wait'
import { toMilli } from '../values/money'
import { store } from '.'

/** Callers wait this long at most. */
const PATIENCE = 3000

/**
 * The current balance in whole thousandths, or NaN if it doesn't come in time. An older one would say nothing about a
 * payment, as other money may have moved since.
 */
export async function loadBalance() {
  const yuan = await Promise.race([store.dispatch('USER_INFO_WALLET_AMOUNT'), wait(PATIENCE)])
  return typeof yuan === 'number' ? toMilli(yuan) : Number.NaN
}
