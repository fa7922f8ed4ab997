/** The views of the password page. */
export const tags = {
  default: { title: '密码管理' },
  password: { title: '修改登录密码' },
  drawpassword: { title: '修改资金密码' },
  gesture: { title: '手势密码' },
  setGesture: { title: '设置手势密码', above: 'gesture' },
  resetGesture: { title: '修改手势密码', above: 'gesture' },
} as const

/**
 * Derived from the keys of `tags`, so a view added there is accepted here too.
 */
export type PasswordView = keyof typeof tags
