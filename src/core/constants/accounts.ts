/** The outcome of creating a player account or of changing one (the agent pages). */
export const PlayerResult = {
  SUCCESS: 0,
  ROLE_ERROR: 1,
  CLAIMS_ERROR: 2,
  PASSWORD_ERROR: 3,
  RETURN_POINT_ERROR: 4,
  REFUSE_TO_LOWER_RETURN_POINT: 5,
  CHAT_ERROR: 6,
  REGISTER_LINK_FAILURE: 7,
  LOGINID_EXISTS: 8,
  LOGINID_LENGTH_ERROR: 9,
  LOGINID_INVALID_CHAR: 10,
  LOCK_REGISTER_IP: 11,
  FAIL: 12,
  AUTH_QUESTIONS_ERROR: 13,
  PHONE_NUMBER_WRONG_FORMAT: 14,
  PHONE_NUMBER_REGISTERED: 15,
  PHONE_NUMBER_CHECKED_FAIL: 16,
  SMS_VERIFY_FAILED: 17,
  DESCENDANT_LAYER_LIMIT: 18,
  CREATE_LOGINID_FAIL: 19,
  BIRTHDAY_ENPTY: 20,
  WEIXINACCOUNT_ENPTY: 21,
  WEIXINACCOUNT_ERROR: 22,
  QQNUMBER_ENPTY: 23,
  QQNUMBER_LENGTH_ERROR: 24,
  EMAIL_ENPTY: 25,
  EMAIL_ALREADY_USE: 26,
  EMAIL_LENGTH_ERROR: 27,
  EMAIL_ERROR: 28,
  GOOGLE_AUTH: 29,
  WECHAT_RULE: 30,
  SIMPLE_PASSWORD: 31,
  DEFAULT_PASSWORD: 32,
  INVALID_PASSWORD: 33,
  RETURN_POINT_NEED_SAME_WITH_DIRECT_AGNET: 34,
  RETURN_POINT_PAY_ERROR: 35,
} as const
/**
 * The union of the codes 0 to 35. It shares its name with the constant, so one import serves both
 * for comparing a value and for typing it.
 */
export type PlayerResult = (typeof PlayerResult)[keyof typeof PlayerResult]

/**
 * Texts are keyed by member name, not by code: a caller that holds 8 must first find the name
 * LOGINID_EXISTS. The Record type stops compilation when a member of PlayerResult has no text here
 * or a text has no member.
 */
export const PlayerResultStr: Record<keyof typeof PlayerResult, string> = {
  SUCCESS: '成功',
  ROLE_ERROR: '权限配置错误，请重新尝试',
  CLAIMS_ERROR: '平台资讯配置错误，请重新尝试',
  PASSWORD_ERROR: '密码变更错误，请重新尝试',
  RETURN_POINT_ERROR: '返点配置错误请，请重新尝试',
  REFUSE_TO_LOWER_RETURN_POINT: '拒绝返点做降点配置，请重新尝试',
  CHAT_ERROR: '聊天室状态配置错误，请重新尝试',
  REGISTER_LINK_FAILURE: '推广链结失效',
  LOGINID_EXISTS: '该账号无法使用，请替换后重新尝试',
  LOGINID_LENGTH_ERROR: '账号长度错误，请替换后重新尝试',
  LOGINID_INVALID_CHAR: '账号开头需英文字母，且只能包含英文(不分大小写)、数字',
  LOCK_REGISTER_IP: '注册太频繁，暂时禁止注册',
  FAIL: '失败',
  AUTH_QUESTIONS_ERROR: '密保问题配置错误',
  PHONE_NUMBER_WRONG_FORMAT: '手机号格式错误',
  PHONE_NUMBER_REGISTERED: '手机号已被注册',
  PHONE_NUMBER_CHECKED_FAIL: '手机号检查失败',
  SMS_VERIFY_FAILED: '验证码错误',
  DESCENDANT_LAYER_LIMIT: '已达会员阶层限制',
  CREATE_LOGINID_FAIL: '账号产生失败',
  BIRTHDAY_ENPTY: '生日栏位必须输入',
  WEIXINACCOUNT_ENPTY: '微信号栏位必须输入',
  WEIXINACCOUNT_ERROR: '微信号请输入英文或数字',
  QQNUMBER_ENPTY: 'QQ号栏位必须输入',
  QQNUMBER_LENGTH_ERROR: 'QQ号效格式为 5 至 20 范围内纯数字',
  EMAIL_ENPTY: '邮箱栏位必须输入',
  EMAIL_ALREADY_USE: '邮箱已使用',
  EMAIL_LENGTH_ERROR: '邮箱不可超过50字元',
  EMAIL_ERROR: '请输入正确邮箱',
  GOOGLE_AUTH: '验证码错误或是尚未绑定系统谷歌认证',
  WECHAT_RULE: '帐号格式错误，请重新输入!!',
  SIMPLE_PASSWORD: '新密码过于简单，请重新输入!',
  DEFAULT_PASSWORD: '新密码不能设置为与预设密码相同!',
  INVALID_PASSWORD: '新密码规则不正确，请重新输入!',
  RETURN_POINT_NEED_SAME_WITH_DIRECT_AGNET: '返点值必须跟直属帐号一样大',
  RETURN_POINT_PAY_ERROR: '返点工资配置错误，请重新尝试',
}

/** The operations that a Google authenticator code can guard. */
export const GoogleAuthenticatorItem = {
  None: 0,
  ChangePassword: 1,
  ChangeDrawPassword: 2,
  TransferPoint: 4,
  Withdraw: 8,
  Login: 16,
  ResetDrawPassword: 32,
} as const
/**
 * Each member but None has a bit of its own, yet the type covers single members only:
 * ChangePassword | Withdraw gives 1 + 8 = 9, which needs the type number.
 */
export type GoogleAuthenticatorItem = (typeof GoogleAuthenticatorItem)[keyof typeof GoogleAuthenticatorItem]

/** The items of an identity check. */
export const AccountCenterCheckItem = {
  None: 0,
  PASSWORD: 1,
  DRAWPASSWORD: 2,
  GOOGLEPASSWORD: 4,
  BANKCARDNAME: 8,
} as const
/**
 * These are bits too, so PASSWORD | GOOGLEPASSWORD is 5 and is no member of this type. The same
 * number means something else in GoogleAuthenticatorItem, where 4 is TransferPoint and not
 * GOOGLEPASSWORD.
 */
export type AccountCenterCheckItem = (typeof AccountCenterCheckItem)[keyof typeof AccountCenterCheckItem]

/** The outcome of an identity check. */
export const AccountCenterCheckResult = {
  SUCCESS: { key: 0, val: '成功' },
  FAIL: { key: 1, val: '失败' },
  NO_SUCH_PLAYER: { key: 2, val: '查无玩家资料' },
  WRONG_PASSWORD: { key: 3, val: '密码错误' },
  WRONG_DRAWPASSWORD: { key: 4, val: '资金密码错误' },
  GOOGLE_AUTH_PASSWORD_ERROR: { key: 5, val: '谷歌验证码错误' },
  GOOGLE_AUTH_NOT_BIND: { key: 6, val: '未绑定谷歌验证' },
  WRONG_BANKCARD_NAME: { key: 7, val: '错误银行卡姓名' },
} as const
/**
 * The trailing ['key'] makes this the union of the codes 0 to 7 instead of the entry objects. A
 * value is therefore compared with AccountCenterCheckResult.FAIL.key, and its text is found by
 * looking for the entry with that key.
 */
export type AccountCenterCheckResult =
  (typeof AccountCenterCheckResult)[keyof typeof AccountCenterCheckResult]['key']

/** The outcome of unbinding WeChat from the account. */
export const UnBindWeChatResult = {
  SUCCESS: 0,
  FAIL: 1,
  NO_SUCH_PLAYER: 2,
  WRONG_DRAWPASSWORD: 3,
} as const
/**
 * Code 3 is the wrong funds password here, but 4 in UnbindEmailResult and in
 * AccountCenterCheckResult, so a reply has to be compared with the constant of its own request.
 */
export type UnBindWeChatResult = (typeof UnBindWeChatResult)[keyof typeof UnBindWeChatResult]

/**
 * Going from a reply to its text takes two steps: 3 leads to the name WRONG_DRAWPASSWORD, and that
 * name to the text. Indexing with the number itself finds nothing.
 */
export const UnBindWeChatResultStr: Record<keyof typeof UnBindWeChatResult, string> = {
  SUCCESS: '微信绑定解除成功',
  FAIL: '微信绑定解除失败',
  NO_SUCH_PLAYER: '查无玩家资料',
  WRONG_DRAWPASSWORD: '资金密码错误',
}

/** The outcome of removing the Google authenticator from the account. */
export const DisableGoogleAuthenticatorResult = {
  SUCCESS: 0,
  FAIL: 1,
  NO_SUCH_PLAYER: 2,
  GOOGLE_AUTH_PASSWORD_ERROR: 3,
} as const
/**
 * This is the same union 0 to 3 as UnBindWeChatResult, so the compiler accepts one for the other,
 * although 3 means a wrong authenticator code here and a wrong funds password there.
 */
export type DisableGoogleAuthenticatorResult =
  (typeof DisableGoogleAuthenticatorResult)[keyof typeof DisableGoogleAuthenticatorResult]

/**
 * A new outcome needs its text here as well, or the Record type no longer compiles.
 */
export const DisableGoogleAuthenticatorResultStr: Record<
  keyof typeof DisableGoogleAuthenticatorResult,
  string
> = {
  SUCCESS: '移除谷歌验证成功',
  FAIL: '移除谷歌验证失败',
  NO_SUCH_PLAYER: '查无玩家资料',
  GOOGLE_AUTH_PASSWORD_ERROR: '谷歌验证码错误',
}

/** The outcome of unbinding the e-mail address from the account. */
export const UnbindEmailResult = {
  SUCCESS: 0,
  FAIL: 1,
  NO_SUCH_PLAYER: 2,
  GOOGLE_AUTH_PASSWORD_ERROR: 3,
  WRONG_DRAWPASSWORD: 4,
  GOOGLE_AUTH_NOT_BIND: 5,
  WRONG_PASSWORD: 6,
} as const
/**
 * Codes 0 to 3 agree with DisableGoogleAuthenticatorResult; 4 to 6 exist only for the e-mail
 * address, whose removal can also fail on the funds password, an unbound authenticator or the
 * login password.
 */
export type UnbindEmailResult = (typeof UnbindEmailResult)[keyof typeof UnbindEmailResult]

/**
 * The text for WRONG_PASSWORD names the login password expressly, which keeps it apart from the
 * funds password of WRONG_DRAWPASSWORD, as both can be the outcome of the same request.
 */
export const UnbindEmailResultStr: Record<keyof typeof UnbindEmailResult, string> = {
  SUCCESS: '您已成功解绑邮箱',
  FAIL: '邮箱解绑失败',
  NO_SUCH_PLAYER: '查无玩家资料',
  GOOGLE_AUTH_PASSWORD_ERROR: '谷歌验证码错误',
  WRONG_DRAWPASSWORD: '资金密码错误',
  GOOGLE_AUTH_NOT_BIND: '未绑定谷歌验证',
  WRONG_PASSWORD: '登录密码错误',
}

/** The outcome of changing the phone number. */
export const ChangePhoneNumberResult = {
  SUCCESS: 0,
  PHONE_NUMBER_EXIST: 1,
  WRONG_VERIFICATION_CODE: 2,
  PHONE_NUMBER_WRONG_FORMAT: 3,
  PHONE_NUMBER_REGISTERED: 4,
  FAIL: 5,
  PHONE_NUMBER_NOT_REGISTERED: 6,
} as const
/**
 * The general FAIL is 5 here, while 1 says that the number exists. Code that takes 1 for a plain
 * failure, as in UnbindEmailResult, would misread the reply.
 */
export type ChangePhoneNumberResult = (typeof ChangePhoneNumberResult)[keyof typeof ChangePhoneNumberResult]

/** The outcome of sending a verification code to a phone. */
export const SendPhoneVerificationCodeResult = {
  SUCCESS: 0,
  REACHLIMITATION: 1,
  LOCKED: 2,
  SENDFAILED: 3,
  WRONGPHONEFORMAT: 4,
} as const
/**
 * Success is 0 and thus falsy, so a reply has to be compared with SUCCESS; a truthiness test would
 * take the four failures for success.
 */
export type SendPhoneVerificationCodeResult =
  (typeof SendPhoneVerificationCodeResult)[keyof typeof SendPhoneVerificationCodeResult]

/** How a phone number is verified at registration. */
export const RegisterPhoneVerifyType = {
  SMS: 0,
  GRAPHIC: 1,
} as const
/**
 * SMS is 0, so a truthiness test can't tell it from a setting that is undefined.
 */
export type RegisterPhoneVerifyType = (typeof RegisterPhoneVerifyType)[keyof typeof RegisterPhoneVerifyType]

/** The kind of the player's avatar. */
export const HeadImage_type = {
  NONE: 0,
  UPLOAD: 1,
  SYSTEM_PROFILE: 2,
} as const
/**
 * The values are alternatives and not bits, although they begin 0, 1, 2: there is no 3 for an
 * avatar that is both uploaded and from the system.
 */
export type HeadImage_type = (typeof HeadImage_type)[keyof typeof HeadImage_type]
