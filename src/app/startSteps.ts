import { effectScope } from 'vue'
import { ChatInitializer } from '@/chat/ChatInitializer'
import { store, useStoreModule } from '@/core/store'
import { userInfoModule } from '@/core/store/userinfo'
import { wait } from '@/core/timing/wait'
import { lottoinfoModule } from '@/lottery/games/lottoinfoModule'

/** Registers the permanent store modules, and loads what the player looks at first. */
export function openStore() {
  effectScope(true).run(() => {
    useStoreModule('userinfo', userInfoModule())
    useStoreModule('lottoinfo', lottoinfoModule())
  })
  store.dispatch('USER_INFO_INIT')
  store.dispatch('USER_INFO_WALLET_AMOUNT')
}

/** The data that the app loads at its start, one after the other to spare slow connections. */
const startSteps = [
  'USER_INFO_MERCHANT_CODE',
  'CHAT_HAS_EXTERNAL_LINK',
  'USER_INFO_PRIVILEGES',
  'USER_INFO_PRIVILEGES_BONUS',
  'USER_INFO_REGISTER_LINK_CODE',
  'USER_INFO_DEMO_LINK',
  'USER_INFO_IS_WECHAT_ENABLED',
  'LOTTOGAME_DATA',
  'USER_INFO_GET_BASE_DATA',
  'USER_INFO_ALERTS',
  'VIP_INFO',
] as const satisfies Parameters<typeof store.dispatch>[0][]

/** Milliseconds after which the next step starts anyway. */
const STEP_LIMIT = 5000

export async function loadPlayer() {
  for (const step of startSteps) {
    await Promise.race([store.dispatch(step).catch(console.error), wait(STEP_LIMIT)])
  }
  if (!store.state.userinfo.isWalletKnown) store.dispatch('USER_INFO_WALLET_AMOUNT')
  if (store.state.userinfo.isLogin) ChatInitializer.initialize().catch(console.error)
}
