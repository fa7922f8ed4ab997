import { ChangePasswordResultStr } from '@/core/constants'

/** A pattern that a text must match, and the message if it doesn't. */
interface TextRule {
  /** A regular expression as text. */
  Rule: string
  ErrorMsg: string
}

export interface PasswordRule extends TextRule {
  Placeholder: string
}

/** The password rule as it appears in several replies. */
export interface PasswordRuleReply {
  PlayerPasswordRegularExpression?: string | null
  PlayerPasswordPlaceholder?: string | null
  PlayerPasswordErrorMsg?: string | null
}

/** An account with a forgotten password, and the ways to verify its owner. */
export interface ForgottenAccount {
  LoginID: string
  IsBindingGoogleAuth: boolean
  /** Empty if none is bound. */
  Email: string
  PasswordRegular: PasswordRule
}

/** The limits for new accounts as they appear in replies. */
export interface AccountLimits {
  LoginIdMinLength: number
  LoginIdMaxLength: number
  DefaultPassword: string
}

/** The rules for new accounts. */
interface AccountRules {
  LoginRule: TextRule
  PasswordRegular: PasswordRule
  /** The platform's default password, which nobody may choose. */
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

/** Reads the rules from replies. The server alone checks what they leave out. */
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
 * Returns the message of a rule if the text breaks it, otherwise an empty text. Empty fields pass, and so does
 * everything if the browser can't parse the pattern; the server checks again.
 */
export function ruleError(text: string, { Rule, ErrorMsg }: TextRule) {
  try {
    return text && !new RegExp(Rule).test(text) ? ErrorMsg : ''
  } catch {
    return ''
  }
}

/** Does the same for a new password; `isDefault` is the message if it is the platform's default one. */
export function newPasswordError(
  password: string,
  { PasswordRegular, DefaultPassword }: AccountRules,
  isDefault: string,
) {
  return ruleError(password, PasswordRegular) || (password && password === DefaultPassword ? isDefault : '')
}

/** Whether a code from a link is safe to use in a request's path. */
export const isLinkCode = (code: string) => /^[\w-]+$/.test(code)
