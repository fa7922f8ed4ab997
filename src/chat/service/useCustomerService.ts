import { computed } from 'vue'
import { useRouter } from 'vue-router'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { useLock } from '@/ui/forms/useLock'
import { openOutside } from '@/ui/openOutside'

/** Nothing until it is known. */
const isOutside = () => store.state.userinfo.hasChatExternalLink

/** Asks again when the app has not learnt it at its start; no answer means no. */
async function learnWhere() {
  if (isOutside() === undefined) await store.dispatch('CHAT_HAS_EXTERNAL_LINK')
  if (isOutside() === undefined) store.commit('CHAT_HAS_EXTERNAL_LINK', { hasChatExternalLink: false })
}

/**
 * The way to customer service, which some platforms have outside the chat; nothing leads there before `isReachable`.
 * A visitor names the account that he asks about. `talk` opens the one in the chat, if not by its address.
 */
export function useCustomerService(talk?: (loginId: string) => unknown) {
  const router = useRouter()
  const { run } = useLock()
  learnWhere()

  async function openLink(LoginId: string) {
    const [path, request] = LoginId
      ? ['/api/Chat/GetExternalLinkUnlogin', { LoginId }]
      : ['/api/Chat/GetExternalLink', {}]
    const { Url } = await postJSON<{ Url?: string | null }>(path, request)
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
