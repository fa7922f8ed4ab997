import { computed, ref, watch } from 'vue'
import { AppStorage } from '@/core/device/storage'
import { store } from '@/core/store'
import { offeredSections } from './functions'
import type { useSecurityCenter } from './useSecurityCenter'

const { local, keys } = AppStorage

/**
 * The functions that the player sees in one place. Undefined until all conditions are known, from the last visit or
 * from the server: a tile that appears late would push away the one that is about to be tapped.
 */
export function useOfferedSections(
  place: 'tile' | 'shortcut',
  { center, state }: ReturnType<typeof useSecurityCenter>,
) {
  const { userName } = store.state.userinfo
  const bindingKey = keys.LAST_WECHAT_BINDING + userName

  const hasWeChatBinding = ref(local.get<boolean>(bindingKey))
  watch(state, (state) => {
    if (state === 'loading') return
    hasWeChatBinding.value = center.SecurityCenterConfig.SecurityWechatBinding
    if (state === 'loaded') local.set(bindingKey, hasWeChatBinding.value)
  })

  const hasPrivileges = ref(!!local.get(keys.LAST_PRIVILEGES + userName))
  store.dispatch('USER_INFO_PRIVILEGES_BONUS').then(() => {
    hasPrivileges.value = true
  })

  const sections = computed(() =>
    hasPrivileges.value && hasWeChatBinding.value !== null
      ? offeredSections(place, hasWeChatBinding.value)
      : undefined,
  )
  return { sections, hasWeChatBinding }
}
