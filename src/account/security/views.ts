/** The views of the security page. */
export const tags = {
  default: { title: '账户安全' },
  checkIP: { title: '异地登录验证' },
  googleAuth: { title: '谷歌身分验证' },
  disableGoogleAuth: { title: '解除谷歌验证', above: 'googleAuth' },
  email: { title: '邮箱身份验证' },
  unbindingEmail: { title: '解除邮箱绑定', above: 'email' },
  setBetPwd: { title: '设置投注密码' },
  changeBetPwd: { title: '修改投注密码' },
  greetings: { title: '设置问候语' },
} as const

/**
 * Follows the keys of `tags`; `as const` also keeps each title and `above` a literal type instead
 * of any string.
 */
export type SecurityView = keyof typeof tags
