import { wait } from '../timing/wait'
import { toMilli } from '../values/money'
import { store } from '.'

/** Callers wait this long at most. */
const PATIENCE = 3000

/** The current balance in whole thousandths, or the last known one if no reply comes in time. */
export async function loadBalance() {
  await Promise.race([store.dispatch('USER_INFO_WALLET_AMOUNT'), wait(PATIENCE)])
  return toMilli(store.state.userinfo.walletAmount)
}
