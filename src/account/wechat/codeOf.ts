export interface BindingData {
  IsBindingWeChat: boolean
  /** The platform's sites, the preferred one first. */
  WeChatUrlList?: string[] | null
  WechatBindingURL?: string | null
}

/** The address in the QR code: it binds WeChat, or logs in if WeChat is bound already. */
export function codeOf({ IsBindingWeChat, WeChatUrlList, WechatBindingURL }: BindingData) {
  if (!IsBindingWeChat) return WechatBindingURL ?? ''
  const site = WeChatUrlList?.[0] ?? window.location.origin
  return `${site.replace(/\/$/, '')}/WeChatLogin`
}
