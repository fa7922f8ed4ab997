import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'

const { local } = AppStorage

/** Older entries are dropped. */
const MOST = 200

/** Copies a map to the device, one copy for each player: `keep` writes it, `recall` brings it back after a restart. */
export function keepEntries<Value>(entries: Map<string, Value>, name: string) {
  const key = () => name + store.state.userinfo.userName

  return {
    keep: () => local.set(key(), [...entries].slice(-MOST)),
    recall() {
      for (const [id, value] of local.get<[string, Value][]>(key()) ?? []) entries.set(id, value)
    },
  }
}
