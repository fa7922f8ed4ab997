import type { Router } from 'vue-router'
import { postJSON } from '@/core/request'

/** Opens the customer service that the platform has outside the chat. */
export async function openExternalChatLink(router: Router) {
  const { Url } = await postJSON<{ Url?: string | null }>('/api/Chat/GetExternalLink', {})
  if (Url) window.PresentAlertConfirm(Url)
  else router.push('/ErrorMsg')
}
