import type { LocationQuery, Router } from 'vue-router'
import { WechatAuth } from '@/core/constants'
import { DeviceInfo } from '@/core/device/deviceInfo'
import { refreshTo } from '@/core/device/fullLoad'
import { path } from '@/core/server/address'
import { postForm } from '@/core/server/request'
import { clearLoginSession, getAccessToken } from '@/core/server/session'
import { isLinkCode } from '@/credentials/accountRules'
import { $dialog } from '@/ui/dialogs'

interface Visit {
  code: string
  query: LocationQuery
  router: Router
}

interface AuthReply {
  code: WechatAuth
  /** A route of the client, or WeChat's own page. */
  RedirectUrl: string
}

/** The route may bring a new login, so the old one ends first. */
function follow({ RedirectUrl }: AuthReply) {
  clearLoginSession()
  if (RedirectUrl.startsWith('/')) refreshTo(RedirectUrl)
  else if (RedirectUrl.startsWith('https://')) window.location.replace(RedirectUrl)
  else throw new Error('no page to follow')
}

/**
 * What the pages do that WeChat or a link opens and that show nothing themselves, by the name of their route. Each
 * gives its way on, which is taken only while the player is still there. The way back leads past these pages, else
 * they would act again.
 */
export const wechatStarts: Record<string, (visit: Visit) => Promise<() => unknown>> = {
  async WeChatLogin({ query, router }) {
    if (query.newLogin === '1') clearLoginSession()
    const reply = await postForm<AuthReply>('/api/Wechat/Auth', {}, { errorPage: true })
    // without a login here the home page would only lead back
    const isKnown = reply.code === WechatAuth.ALREADY_LOGIN && getAccessToken()
    return () => (isKnown ? router.replace({ name: 'Home' }) : follow(reply))
  },

  async WeChatRegister({ code, router }) {
    if (!DeviceInfo.isWeChat) {
      await $dialog.warning('请使用微信装置开启注册!')
      return () => router.replace('/')
    }
    if (!isLinkCode(code)) return () => router.replace('/LinkFailure')
    const reply = await postForm<AuthReply>(path`/api/Wechat/Register/${code}`, {}, { errorPage: true })
    if (reply.code === WechatAuth.ALREADY_LOGIN) return () => router.replace({ name: 'Home' })
    if (reply.code === WechatAuth.REGISTER_LINK_FAILURE) return () => router.replace('/LinkFailure')
    return () => follow(reply)
  },

  async PCQrCodeLogin({ code, router }) {
    if (!isLinkCode(code)) return () => router.replace('/LinkFailure')
    const reply = await postForm<AuthReply>(path`/api/Wechat/PCQrCodeLogin/${code}`, {}, { errorPage: true })
    return () => follow(reply)
  },
}
