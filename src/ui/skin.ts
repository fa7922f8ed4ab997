import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'

const { local, keys } = AppStorage

/** The default skin is the page body without a class. */
export const skins = ['blue', 'light', 'green'] as const
export type Skin = (typeof skins)[number]

/** The pages that wear the player's skin; all others keep the default one. */
const skinned = ['/Collection', '/MyAccountCenter', '/Bet/', '/ComboBet', '/MultiBet']

export function storedSkin() {
  return local.get<Skin>(keys.SKIN_COLOR) ?? 'light'
}

export function chooseSkin(skinClass: Skin) {
  local.set(keys.SKIN_COLOR, skinClass)
  store.dispatch('USER_INFO_SKIN_COLOR', { skinClass })
}

export function applySkin(skin: string, path: string) {
  const isSkinned = path === '/' || skinned.some((part) => path.includes(part))
  for (const name of skins)
    document.body.classList.toggle(name, name !== 'light' && isSkinned && name === skin)
}
