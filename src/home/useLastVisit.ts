import { reactive, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import type { DownloadConfig } from './downloads'
import type { HomeGame } from './MyLotteries.vue'

const { local, keys } = AppStorage

/**
 * What the home page shows of the player and of the platform: at once what it showed him last time, then each part as
 * it comes.
 */
export function useLastVisit() {
  const key = keys.LAST_HOME_PAGE + store.state.userinfo.userName
  const first = {
    HeadImage: 0 as number | string,
    games: [] as HomeGame[],
    downloads: undefined as DownloadConfig | undefined,
    showRedPacketSolitaire: false,
  }
  const shown = reactive({ ...first, ...local.get<typeof first>(key) })
  watch(shown, () => local.set(key, shown))
  return shown
}
