import { reactive, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import type { DownloadConfig } from './downloads'
import type { HomeGame } from './MyLotteries.vue'

const { local, keys } = AppStorage

/**
 * The content of the home page: starts with what it showed on the last visit, and is updated as each part loads.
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
