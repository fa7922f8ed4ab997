/** The outcome of a login step; the login pages hold the handling and the texts of the codes. */
export const LoginResult = {
  SUCCESS: 0,
  DISABLED: 1,
  TOKEN_ERROR: 2,
  DEFAULT_PASSWORD: 3,
  LOCK_LOGIN_IP: 4,
  CHECK_LOGIN_IP: 5,
  FAIL: 6,
  SMS_CODE_WRONG: 7,
  GOOGLE_AUTH_LOGIN: 8,
  GOOGLE_AUTH_LOGIN_ERROR: 9,
  LOCK_GESTURE_LOGIN: 10,
  GESTURE_PASSWORD_UNSET: 11,
  GESTURE_LOGIN: 12,
  GESTURE_LOGIN_ERROE: 13,
  UNABLE_GESTURE_LOGIN: 14,
  LOCK_LOGINID: 15,
  SIMPLE_PASSWORD: 16,
  CLIENT_AUTH_ERROR: 20,
  CLIENT_AUTH_CONTINUE: 21,
} as const
export type LoginResult = (typeof LoginResult)[keyof typeof LoginResult]

/** The outcome of checking the token of a request. */
export const TokenVerifyResult = {
  SUCCESS: 0,
  BLACKLIST: 1,
  DIFFERENT_USER: 2,
  CHANGE_PASSWORD: 3,
  FORCED_LOGOUT: 4,
} as const
export type TokenVerifyResult = (typeof TokenVerifyResult)[keyof typeof TokenVerifyResult]

/** How the player logged in. */
export const LoginType = {
  NO_LOGIN: 0,
  ACCOUNT_PASSWORD: 1,
  WECHAT: 2,
  SMS_CODE: 3,
  QQ: 4,
  GESTUREPASSWORD: 5,
} as const
export type LoginType = (typeof LoginType)[keyof typeof LoginType]

/** The kind of device or channel. */
export const DeviceType = {
  PC: 0,
  MOBILE: 1,
  OTHER: 2,
  WECHAT: 3,
  SMS: 4,
  QQ: 5,
  NONE: 7,
} as const
export type DeviceType = (typeof DeviceType)[keyof typeof DeviceType]

/** The outcome of checking a graphics captcha. */
export const GraphicsCaptchaResult = {
  SUCCESS: 0,
  REUSE: 1,
  EXPIRED: 2,
  DECRYPT_ERROR: 3,
  DATA_EMPTY: 4,
  SIGNATURE_ERROR: 5,
  FAIL: 6,
} as const
export type GraphicsCaptchaResult = (typeof GraphicsCaptchaResult)[keyof typeof GraphicsCaptchaResult]

/** The purpose of a WeChat authorisation. */
export const WechatType = {
  MobileLogin: 1,
  ChangePassword: 2,
  PCQRCodeLogin: 3,
  APPLogin: 4,
  Register: 5,
  APPRegister: 6,
  PCQRCodeLoginByCheck: 7,
} as const
export type WechatType = (typeof WechatType)[keyof typeof WechatType]

/** The outcome of a WeChat authorisation. */
export const WechatAuth = {
  SUCCESS: 0,
  ALREADY_LOGIN: 1,
  WECHAT_AUTH_FAIL: 2,
  WECHAT_NOT_FOUND: 3,
  REGISTER_LINK_FAILURE: 4,
  OTHER_ERROR: 5,
  DISABLED: 6,
  BIND_EXIST_ACCOUNT_FAIL: 7,
  EXIST_LOGINID: 8,
  SIMPLE_PASSWORD: 9,
} as const
export type WechatAuth = (typeof WechatAuth)[keyof typeof WechatAuth]

/** The outcome of changing the login password; the forgotten-password steps of the login page read it. */
export const ChangePasswordResult = {
  SUCCESS: 0,
  OLD_PASSWORD_ERROR: 1,
  PASSWORD_RULE_ERROR: 2,
  FAIL: 3,
  SAME_DEFAULT_PASSWORD: 4,
  SAME_OLD_PASSWORD: 5,
  GOOGLE_PASSWORD_ERROR: 6,
  CHANGE_PASSWORD_TOKEN_ERROR: 7,
  WECHAT_CHANGE_PASSWORD_FAILED: 8,
  SIMPLE_PASSWORD: 9,
} as const
export type ChangePasswordResult = (typeof ChangePasswordResult)[keyof typeof ChangePasswordResult]

export const ChangePasswordResultStr: Record<keyof typeof ChangePasswordResult, string> = {
  SUCCESS: '成功',
  OLD_PASSWORD_ERROR: '原密码错误',
  PASSWORD_RULE_ERROR: '新密码规则不符',
  FAIL: '变更密码失敗',
  SAME_DEFAULT_PASSWORD: '新密码与预设密码相同',
  SAME_OLD_PASSWORD: '新密码与旧密码相同',
  GOOGLE_PASSWORD_ERROR: '谷歌动态码错误',
  CHANGE_PASSWORD_TOKEN_ERROR: '变更密码资讯找不到，请重新申请!',
  WECHAT_CHANGE_PASSWORD_FAILED: '微信变更密码失败',
  SIMPLE_PASSWORD: '新密码过于简单，请重新设置!',
}
