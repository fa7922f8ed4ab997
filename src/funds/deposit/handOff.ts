import { useRouter } from 'vue-router'
import { ThirdPartySendMethod } from '@/core/constants'
import { getApiProxy } from '@/core/server/line'
import { $dialog } from '@/ui/dialogs'
import type { PostInfo } from './depositData'

/** The address that the code page may draw: any other would be somebody else's account under our name. */
export let handedOver: string | undefined

/** Payment services also lead into apps, so that many schemes are good; one without comes from the line's server. */
export function paymentUrl(address?: string | null) {
  try {
    const url = address ? new URL(address, getApiProxy() || window.location.href) : undefined
    return url && !/^(javascript|data):$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}

/** A page that opens in a window of its own must not be able to lead this one elsewhere. */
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
  // the address may have a query of its own, which a form would drop
  if (`${query}`) url.search += `${url.search ? '&' : '?'}${query}`
  Object.assign(document.createElement('a'), { href: url.href, target, rel: 'noopener' }).click()
}

/** Leads to the payment service's own page, or to the code that its app scans. */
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

/** "BankName=…&Remark=a=b": a value goes on to the next "&". */
export function readBankCardInfo(text: string) {
  const pairs = text.split('&').map((pair) => {
    const [key = ''] = pair.split('=', 1)
    return [key, pair.slice(key.length + 1)]
  })
  return Object.fromEntries(pairs) as Record<string, string>
}
