import { useRouter } from 'vue-router'
import { ThirdPartySendMethod } from '@/core/constants'
import { getApiProxy } from '@/core/server/line'
import { $dialog } from '@/ui/dialogs'
import type { PostInfo } from './depositData'

/** The only address that the QR page shows. A forged link could make it show somebody else's account. */
export let handedOver: string | undefined

/** Accepts most schemes, as payment services also open apps. A relative address belongs to the line's server. */
export function paymentUrl(address?: string | null) {
  try {
    const url = address ? new URL(address, getApiProxy() || window.location.href) : undefined
    return url && !/^(javascript|data):$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}

/** `noopener` keeps a page in a new window from navigating this one. */
function submitForm(url: URL, fields: Record<string, string>, target: string) {
  const form = document.createElement('form')
  Object.assign(form, { method: 'post', action: url.href, target, rel: 'noopener' })
  for (const [name, value] of Object.entries(fields)) {
    form.append(Object.assign(document.createElement('input'), { type: 'hidden', name, value }))
  }
  document.body.append(form)
  form.submit()
  form.remove()
}

function openLink(url: URL, fields: Record<string, string>, target: string) {
  const query = new URLSearchParams(fields)
  // a form would drop the query that the address may already have
  if (`${query}`) url.search += `${url.search ? '&' : '?'}${query}`
  Object.assign(document.createElement('a'), { href: url.href, target, rel: 'noopener' }).click()
}

/** Opens the payment service's page, or the QR code for its app. */
export function useHandOff() {
  const router = useRouter()

  return function GotoThirdPartyPage(info: PostInfo | null | undefined, inNewWindow: boolean) {
    const url = paymentUrl(info?.Url)
    if (!info || !url) return void $dialog.warning('发生错误，找不到充值单资讯。')
    if (info.Method === ThirdPartySendMethod.QRCODE) {
      handedOver = url.href
      return void router.push({ name: 'DepositQrcode', query: { url: handedOver } })
    }
    const open = info.Method === ThirdPartySendMethod.GET ? openLink : submitForm
    open(url, info.Parameters ?? {}, inNewWindow ? '_blank' : '_self')
  }
}

/** Reads "BankName=…&Remark=a=b", whose values may contain "=" but no "&". */
export function readBankCardInfo(text: string) {
  const pairs = text.split('&').map((pair) => {
    const [key = ''] = pair.split('=', 1)
    return [key, pair.slice(key.length + 1)]
  })
  return Object.fromEntries(pairs) as Record<string, string>
}
