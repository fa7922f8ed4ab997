import { AppStorage } from '@/core/device/storage'
import { getJSON } from '@/core/server/request'

const { local, keys } = AppStorage

/** For wide screens: the names of all platforms, by their number; they are asked for once a login. */
export async function getGameNames() {
  const known = local.get<Record<string, string>>(keys.EXTERNAL_GAME_NAMES)
  if (known) return known
  const names = await getJSON<Record<string, string>>('/api/ExternalGame/GetExternalGameNames')
  local.set(keys.EXTERNAL_GAME_NAMES, names)
  return names
}

/** For wide screens: the games of all platforms in one list. */
export const getAllGameItems = () =>
  getJSON<{ allGames?: object[] | null; gameTypeNameDict?: unknown }>('/api/ExternalGame/GetAllGameItems')
