import { computed } from 'vue'
import { useRouter } from 'vue-router'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { useLock } from '@/ui/forms/useLock'
import { withLoading } from '@/ui/loading'
import { openOutside } from '@/ui/openOutside'

/** Undefined until the server has answered. */
const isOutside = () => store.state.userinfo.hasChatExternalLink

/** Asks again if the request at startup failed. No answer means that customer service is in the chat. */
async function learnWhere() {
  if (isOutside() === undefined) await store.dispatch('CHAT_HAS_EXTERNAL_LINK')
  if (isOutside() === undefined) store.commit('CHAT_HAS_EXTERNAL_LINK', { hasChatExternalLink: false })
}

/**
 * Opens customer service, which some platforms run outside the chat. `isReachable` stays false until that is known.
 * Visitors pass the account that they ask about. `talk` replaces the default way to open customer service in the chat.
 */
export function useCustomerService(talk?: (loginId: string) => unknown) {
  const router = useRouter()
  const { run } = useLock()
  learnWhere()

  async function openLink(LoginId: string) {
    const [path, request] = LoginId
      ? ['/api/Chat/GetExternalLinkUnlogin', { LoginId }]
      : ['/api/Chat/GetExternalLink', {}]
    const { Url } = await withLoading(postJSON<{ Url?: string | null }>(path, request))
    if (Url) await openOutside(Url, '在线客服')
    else router.push('/ErrorMsg')
  }

  async function open(loginId = '') {
    if (isOutside()) await run(() => openLink(loginId))
    else if (talk) talk(loginId)
    else router.push({ name: 'Chat', query: { isCustomerServiceRoom: '1' } })
  }

  return { isReachable: computed(() => isOutside() !== undefined), open }
}
