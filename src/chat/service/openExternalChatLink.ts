import type { Router } from 'vue-router'
import { postJSON } from '@/core/server/request'
import { openOutside } from '@/ui/openOutside'

async function open(router: Router, path: string, request: object) {
  const { Url } = await postJSON<{ Url?: string | null }>(path, request, { background: true })
  if (Url) await openOutside(Url, '在线客服')
  else router.push('/ErrorMsg')
}

/** Opens the customer service that the platform has outside the chat. */
export const openExternalChatLink = (router: Router) => open(router, '/api/Chat/GetExternalLink', {})

/** The same for a visitor, who has named his account. */
export const openExternalChatLinkByLoginId = (router: Router, loginId: string) =>
  open(router, '/api/Chat/GetExternalLinkUnlogin', { LoginId: loginId })
