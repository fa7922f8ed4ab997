import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'

const { local, keys } = AppStorage

/** "light" is the default, which needs no class on the body. */
export const skins = ['blue', 'light', 'green'] as const
export type Skin = (typeof skins)[number]

/** The pages that use the player's skin; all others use the default one. */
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
