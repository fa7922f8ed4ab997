import { LoginResult, type LoginType } from '@/core/constants'
import type { LoginToken } from '@/core/server/session'
import type { PasswordRuleReply } from '@/credentials/accountRules'

export interface AuthQuestion {
  AuthQuestionStr: string
  AuthQuestion: number
  AuthAnswer: string
}

/** The reply to a step of the login. Which other fields are set depends on the result. */
export interface LoginReply extends PasswordRuleReply {
  /** Not 0 if the captcha failed; the other fields are missing then. */
  GraphicsResult?: number
  Result: LoginResult
  Token: LoginToken
  UserName: string
  NickName: string
  LoginType: LoginType
  /** Identifies the login if another proof is required. */
  AuthToken: string
  AuthQuestions?: AuthQuestion[]
  DisableAccountNote?: string
  DisableAccountDefaultMessage?: string
}

const LoginResultMsg: { [Result in number]?: string } = {
  [LoginResult.TOKEN_ERROR]: '登录取得权限错误，请重新尝试!',
  [LoginResult.DEFAULT_PASSWORD]: '密码与预设相同，请先变更密码后登录!',
  [LoginResult.LOCK_LOGIN_IP]: '尝试登入太频繁，暂时禁止登入!',
  [LoginResult.GOOGLE_AUTH_LOGIN_ERROR]: '谷歌验证失败',
  [LoginResult.LOCK_GESTURE_LOGIN]: '密码尝试错误超过限制，请5分钟后再试!',
  [LoginResult.GESTURE_PASSWORD_UNSET]: '您尚未设定过手势密码',
  [LoginResult.GESTURE_LOGIN_ERROE]: '手势登入密码错误',
  [LoginResult.UNABLE_GESTURE_LOGIN]: '未启用手势登入',
  [LoginResult.LOCK_LOGINID]: '尝试帐号太频繁，暂时禁止登入!',
  [LoginResult.SIMPLE_PASSWORD]: '登录密码过于简单，请修改后重新登录!',
}

export const WRONG_LOGIN = '账号或密码错误,请重新输入!'

/** The reason why a step of the login was refused. */
export function loginResultText(reply: Partial<LoginReply>, otherwise = WRONG_LOGIN) {
  if (reply.Result === LoginResult.DISABLED) {
    return reply.DisableAccountNote || reply.DisableAccountDefaultMessage || '账号已被停用，请联系在线客服'
  }
  return LoginResultMsg[reply.Result ?? LoginResult.FAIL] ?? otherwise
}
