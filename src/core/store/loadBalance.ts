import { wait } from '../timing/wait'
import { toMilli } from '../values/money'
import { store } from '.'

/** Nothing waits longer for it. */
const PATIENCE = 3000

/** What the wallet holds now, in whole thousandths; what was known before when no answer comes. */
export async function loadBalance() {
  await Promise.race([store.dispatch('USER_INFO_WALLET_AMOUNT'), wait(PATIENCE)])
  return toMilli(store.state.userinfo.walletAmount)
}
