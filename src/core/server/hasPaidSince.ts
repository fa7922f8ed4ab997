import { store } from '../store'

/**
 * Whether the wallet holds less than before a request that was refused. A browser sends a request again by itself when
 * the line drops, and the server refuses the second one: the first may have done its work all the same.
 */
export async function hasPaidSince(balance: number) {
  await store.dispatch('USER_INFO_WALLET_AMOUNT')
  return store.state.userinfo.walletAmount < balance
}
