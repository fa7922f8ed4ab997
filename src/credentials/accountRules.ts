import { ChangePasswordResultStr } from '@/core/constants'

/** What a text must look like, with the message for one that does not. */
interface TextRule {
  /** A regular expression as text. */
  Rule: string
  ErrorMsg: string
}

export interface PasswordRule extends TextRule {
  Placeholder: string
}

/** The rule for passwords as many replies carry it. */
export interface PasswordRuleReply {
  PlayerPasswordRegularExpression?: string | null
  PlayerPasswordPlaceholder?: string | null
  PlayerPasswordErrorMsg?: string | null
}

/** An account whose owner has forgotten the password, and how the owner can prove to be it. */
export interface ForgottenAccount {
  LoginID: string
  IsBindingGoogleAuth: boolean
  /** Empty when none is bound. */
  Email: string
  PasswordRegular: PasswordRule
}

/** The limits for new accounts as replies carry them. */
export interface AccountLimits {
  LoginIdMinLength: number
  LoginIdMaxLength: number
  DefaultPassword: string
}

/** What a new account must keep to. */
interface AccountRules {
  LoginRule: TextRule
  PasswordRegular: PasswordRule
  /** The platform gives it to everybody, so nobody may choose it. */
  DefaultPassword: string
}

export const noRule: PasswordRule = { Rule: '', Placeholder: '', ErrorMsg: '' }
export const noRules: AccountRules = { LoginRule: noRule, PasswordRegular: noRule, DefaultPassword: '' }

export function passwordRule(reply: PasswordRuleReply): PasswordRule {
  return {
    Rule: reply.PlayerPasswordRegularExpression ?? '',
    Placeholder: reply.PlayerPasswordPlaceholder ?? '',
    ErrorMsg: reply.PlayerPasswordErrorMsg || ChangePasswordResultStr.PASSWORD_RULE_ERROR,
  }
}

/** What the server says of new accounts; it judges what it leaves out. */
export function accountRules(limits: AccountLimits, reply: PasswordRuleReply): AccountRules {
  const { LoginIdMinLength: min, LoginIdMaxLength: max, DefaultPassword } = limits
  const LoginRule = !(min && max)
    ? noRule
    : {
        Rule: `^[a-zA-Z][A-Za-z0-9]{${min - 1},${max - 1}}$`,
        ErrorMsg: `开头需英文字母，长度${min}~${max}之间只能包含英文(不分大小写)、数字`,
      }
  return { LoginRule, PasswordRegular: passwordRule(reply), DefaultPassword }
}

/**
 * The message for a text that breaks a rule, else the empty text. Nothing is refused while the field is empty, nor
 * by a rule that this browser can't read: the server judges.
 */
export function ruleError(text: string, { Rule, ErrorMsg }: TextRule) {
  try {
    return text && !new RegExp(Rule).test(text) ? ErrorMsg : ''
  } catch {
    return ''
  }
}

/** The same for a new account's password, which must not be the platform's own; `isDefault` says that. */
export function newPasswordError(
  password: string,
  { PasswordRegular, DefaultPassword }: AccountRules,
  isDefault: string,
) {
  return ruleError(password, PasswordRegular) || (password && password === DefaultPassword ? isDefault : '')
}

/** Whether a code from a link may become part of a request's path. */
export const isLinkCode = (code: string) => /^[\w-]+$/.test(code)
