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

/** Logs out before the redirect, which may bring a new login. */
function follow({ RedirectUrl }: AuthReply) {
  clearLoginSession()
  if (RedirectUrl.startsWith('/')) refreshTo(RedirectUrl)
  else if (RedirectUrl.startsWith('https://')) window.location.replace(RedirectUrl)
  else throw new Error('no page to follow')
}

/**
 * The work of pages without content that WeChat or a link opens, by route name. Each returns the navigation that
 * follows, which is skipped if the player has left. They navigate with `replace`: going back would run them again.
 */
export const wechatStarts: Record<string, (visit: Visit) => Promise<() => unknown>> = {
  async WeChatLogin({ query, router }) {
    if (query.newLogin === '1') clearLoginSession()
    const reply = await postForm<AuthReply>('/api/Wechat/Auth', {}, { errorPage: true })
    // without a stored login the home page would only redirect here again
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
