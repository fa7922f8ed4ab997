export interface BindingData {
  IsBindingWeChat: boolean
  /** The sites of the platform, the first one being the best. */
  WeChatUrlList?: string[] | null
  WechatBindingURL?: string | null
}

/** What WeChat is to scan: the address that binds it, or the login by it for who has done that. */
export function codeOf({ IsBindingWeChat, WeChatUrlList, WechatBindingURL }: BindingData) {
  if (!IsBindingWeChat) return WechatBindingURL ?? ''
  const site = WeChatUrlList?.[0] ?? window.location.origin
  return `${site.replace(/\/$/, '')}/WeChatLogin`
}
