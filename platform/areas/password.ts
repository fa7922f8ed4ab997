/*
 * Lets a player replace a password without being logged in. The steps build on each other: Init
 * checks the captcha and tells which proofs the account has, SendVerificationCode marks an address
 * as mailed, Verify trades a proof for a ticket, and ChangePassword uses up that ticket. The
 * mailed addresses and the tickets belong to the shared world, so they outlast a single request.
 */
import { ChangePasswordResult, TokenVerifyResult } from '@/core/constants'
import type { CaptchaAnswer } from '../captchas'
import { DEFAULT_PASSWORD, isEmail, isStrongPassword, passwordRule, VERIFICATION_CODE } from '../passwords'
import type { Player } from '../players'
import type { Area, World } from '../world'

interface Verification {
  LoginID: string
  EmailInfo?: { Email: string; VericationCode: string }
  GoogleAuthPassword?: string
}

/** The forgotten password, and the change that a refused login asks for. */
export function password({ players, captchas, passwordTickets, mailed }: World): Area {
  // Returns the name of the result, with 'SUCCESS' meaning no fault. The order decides which fault
  // is told: the default password is named as such even when it is also the old one.
  function fault(player: Player | undefined, text: string): keyof typeof ChangePasswordResult {
    if (!player) return 'CHANGE_PASSWORD_TOKEN_ERROR'
    if (text === DEFAULT_PASSWORD) return 'SAME_DEFAULT_PASSWORD'
    if (text === player.password) return 'SAME_OLD_PASSWORD'
    return isStrongPassword(text) ? 'SUCCESS' : 'PASSWORD_RULE_ERROR'
  }

  return {
    open: {
      'POST /api/ForgetPassword/Init': ({ json }) => {
        const { LoginID, GraphicsCaptcha } = json<{ LoginID: string; GraphicsCaptcha: CaptchaAnswer }>()
        const GraphicsResult = captchas.check(GraphicsCaptcha)
        if (GraphicsResult) return { GraphicsResult }
        const player = players.find(LoginID)
        if (!player) return { GraphicsResult, State: false, Msg: '' }
        // Spent only once the account is found, so a mistyped LoginID leaves the captcha unspent.
        captchas.spend(GraphicsCaptcha)
        return {
          GraphicsResult,
          State: true,
          Rule: { IsBindingGoogleAuth: !!player.googleCode, UserEmail: player.email ?? '' },
          ...passwordRule,
        }
      },

      // a player who is logged in may bind any address
      'POST /api/Email/SendVerificationCode/': ({ json, token }) => {
        const { Email, LoginID = '' } = json<{ Email: string; LoginID?: string }>()
        const mayMail = players.tryToken(token) ? isEmail(Email) : players.find(LoginID)?.email === Email
        // An account without an address has undefined as its email, which would equal a missing
        // Email; the test for an empty Email stops that match.
        if (!Email || !mayMail) return { Result: false, Message: '邮箱错误' }
        mailed.set(Email, true)
        return { Result: true, Message: '' }
      },

      'POST /api/ForgetPassword/Verify': ({ json }) => {
        const { LoginID, EmailInfo, GoogleAuthPassword } = json<Verification>()
        const player = players.find(LoginID)
        // The presence of EmailInfo picks the proof, and a failed e-mail proof does not fall back
        // to the authenticator. The code on the account must exist first, or a missing password
        // would equal a missing code.
        const proven = EmailInfo
          ? EmailInfo.Email === player?.email &&
            mailed.get(EmailInfo.Email) &&
            EmailInfo.VericationCode === VERIFICATION_CODE
          : player?.googleCode && GoogleAuthPassword === player.googleCode
        return player && proven ? { State: true, AuthToken: passwordTickets.issue(player) } : { State: false }
      },

      'POST /api/ForgetPassword/ChangePassword': ({ json }) => {
        const { AuthToken, NewPassword } = json<{ AuthToken: string; NewPassword: string }>()
        const player = passwordTickets.get(AuthToken)
        const resultStr = fault(player, NewPassword)
        // The ticket is deleted only on success, so a password that breaks a rule can be corrected
        // with the same ticket.
        if (player && resultStr === 'SUCCESS') {
          passwordTickets.delete(AuthToken)
          player.password = NewPassword
          players.end(player, TokenVerifyResult.CHANGE_PASSWORD)
        }
        return { result: ChangePasswordResult[resultStr], resultStr }
      },
    },
  }
}
