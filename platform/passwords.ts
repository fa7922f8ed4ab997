/** The password that the platform gives to new accounts; nobody may keep it. */
export const DEFAULT_PASSWORD = 'a123456'

/** The code of every authenticator app, e-mail and text message. */
export const VERIFICATION_CODE = '246810'

export const LOGIN_ID_LIMITS = { LoginIdMinLength: 6, LoginIdMaxLength: 16 }

const LOGIN_ID = /^[a-z][a-z0-9]{5,15}$/i
const PASSWORD = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[A-Za-z\d]{10,30}$/

export const isLoginId = (text: string) => LOGIN_ID.test(text)
export const isEmail = (text: string) => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text)
export const isStrongPassword = (text: string) => PASSWORD.test(text)

export const fundPasswordFault = (text = '') => !/^.{6,30}$/.test(text) && '必须长度在6至30范围内'

/** The password rule as the client's forms get it. */
export const passwordRule = {
  PlayerPasswordRegularExpression: PASSWORD.source,
  PlayerPasswordPlaceholder: '10~30位，含英文大小写字母及数字',
  PlayerPasswordErrorMsg: '请输入10~30位长度密码，必须包含三种元素：英文大小写字母以及数字',
}
