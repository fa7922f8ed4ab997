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

/**
 * How much has left the wallet since it held `before` yuan, in whole thousandths. Browsers repeat a request on their own
 * when the line drops, and the second one may be refused because the first has worked: only the balance then shows it.
 */
export const lostSince = async (before: number) => toMilli(before) - (await loadBalance())
