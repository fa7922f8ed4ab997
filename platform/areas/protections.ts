/*
 * Changes the protections stored on the player: security questions, authenticator, e-mail address
 * and bet password. The handlers check the whole form through refuse before they write, and rely
 * on it to end the call when a field carries a message. Binding an address takes two calls here:
 * VerifyCode records that the player has proved it, and ChangeEmail accepts only an address with
 * such a record. The code typed there counts only for an address already marked in the shared
 * mailed collection.
 */
import {
  DisableGoogleAuthenticatorResult,
  GoogleAuthenticatorItem,
  UnbindEmailResult,
} from '@/core/constants'
import { refuse } from '../http'
import { Passes } from '../passes'
import { VERIFICATION_CODE } from '../passwords'
import type { Player } from '../players'
import type { Area, World } from '../world'

/** The security questions. Each player answers one of them. */
export const questions = ['您的小学叫什么名字？', '您最喜欢的颜色是？', '您的出生城市是？']

/**
 * The anchors make the limit apply to the whole text: 6 to 20 letters or digits and nothing else.
 */
const BET_PASSWORD = /^[A-Za-z\d]{6,20}$/

/** What players set beyond their passwords: a question, the authenticator, an e-mail address, the bet password. */
export function protections({ clock, mailed }: World): Area {
  /** Players who have proved that an address is theirs. */
  const proven = new Passes<Player>(clock, 10)

  return {
    player: {
      'POST /api/AccountCenter/ChangeAuthQuestion': ({ json, player }) => {
        const { AuthAnswers } = json<{ AuthAnswers: { AuthQuestion: number; AuthAnswer: string }[] }>()
        // Questions are numbered from 1, so 1 picks the first text, while 0 and 4 find none and
        // bring the message. All answers are checked before the assignment below, so a bad one
        // leaves the earlier questions in place.
        AuthAnswers.forEach(({ AuthQuestion, AuthAnswer }, i) => {
          refuse({
            [`AuthAnswers[${i}].AuthQuestion`]: !questions[AuthQuestion - 1] && '请选择保密问题',
            [`AuthAnswers[${i}].AuthAnswer`]: !AuthAnswer.trim() && '请输入保密答案',
          })
        })
        player.questions = AuthAnswers.map(({ AuthQuestion, AuthAnswer }) => ({
          code: AuthQuestion,
          text: questions[AuthQuestion - 1] ?? '',
          answer: AuthAnswer.trim(),
        }))
        player.asksQuestions = true
        return {
          state: true,
          AuthAnswers: player.questions.map(({ text }) => ({ AuthQuestionStr: text })),
          IsEnable: true,
        }
      },

      'POST /api/AccountCenter/ChangeCheckIP': ({ json, player }) => {
        // Switches only the asking; the stored questions and answers stay for when it is turned on
        // again.
        player.asksQuestions = json<{ IsEnable: boolean }>().IsEnable
        return { state: true }
      },

      'POST /api/AccountCenter/EnableGoogleAuthenticator': ({ json, player }) => {
        const form = json<{ DrawPassword: string; GooglePassword: string; GoogleAuthItem: number }>()
        refuse({
          DrawPassword: form.DrawPassword !== player.fundPassword && '资金密码错误',
          GooglePassword: form.GooglePassword !== VERIFICATION_CODE && '谷歌验证码错误',
        })
        player.googleCode = VERIFICATION_CODE
        // A set of bits, one for each action the authenticator guards. The answer tests the Login
        // bit alone.
        player.googleItems = form.GoogleAuthItem
        return { state: true, googleLogin: (form.GoogleAuthItem & GoogleAuthenticatorItem.Login) > 0 }
      },

      'POST /api/AccountCenter/SetGoogleAuthenticatorWithItem/': ({ json, player }) => {
        const { GoogleAuth, type } = json<{ GoogleAuth: boolean; type: number }>()
        // Sets or clears the bits of type and leaves the others: with items 3 and type 1,
        // switching off gives 2, and switching on again gives 3.
        player.googleItems = GoogleAuth ? player.googleItems | type : player.googleItems & ~type
        return { state: true }
      },

      'POST /api/AccountCenter/DisableGoogleAuthenticator/': ({ json, player }) => {
        const isRight = json<{ GooglePassword: string }>().GooglePassword === player.googleCode
        if (isRight) player.googleCode = undefined
        const resultStr = isRight ? 'SUCCESS' : 'GOOGLE_AUTH_PASSWORD_ERROR'
        return { result: DisableGoogleAuthenticatorResult[resultStr], resultStr }
      },

      'POST /api/Email/VerifyCode/': ({ json, player }) => {
        const { Email, VericationCode } = json<{ Email: string; VericationCode: string }>()
        const Result = !!mailed.get(Email) && VericationCode === VERIFICATION_CODE
        // Filed under the address with the player as its value, so that ChangeEmail can tell who
        // proved it.
        if (Result) proven.set(Email, player)
        return { Result, Message: Result ? '' : '验证码错误' }
      },

      'POST /api/AccountCenter/ChangeEmail': ({ json, player }) => {
        const { Email } = json<{ Email: string }>()
        // Compares the player too, since an address proved by someone else must not be bound here.
        const state = proven.get(Email) === player
        if (state) player.email = Email
        return { state, Email }
      },

      'POST /api/AccountCenter/UnbindEmail/': ({ json, player }) => {
        const { GooglePassword, DrawPassword } = json<{ GooglePassword: string; DrawPassword: string }>()
        let resultStr: keyof typeof UnbindEmailResult = 'SUCCESS'
        // The authenticator has to be bound before an address can be removed, and its code is
        // checked ahead of the fund password. The address is cleared only in the last branch, when
        // resultStr still holds 'SUCCESS'.
        if (!player.googleCode) resultStr = 'GOOGLE_AUTH_NOT_BIND'
        else if (GooglePassword !== player.googleCode) resultStr = 'GOOGLE_AUTH_PASSWORD_ERROR'
        else if (DrawPassword !== player.fundPassword) resultStr = 'WRONG_DRAWPASSWORD'
        else player.email = undefined
        return { result: UnbindEmailResult[resultStr], resultStr }
      },

      'POST /api/AccountCenter/ChangeBetPassword': ({ json, player }) => {
        const form = json<Record<string, string | undefined>>()
        // Which password is asked for depends on the player: the old bet password if there is one,
        // otherwise the fund password. The check that does not apply yields a falsy value and so
        // no message. A missing BetPassword is tested as an empty text and fails the pattern.
        refuse({
          OldBetPassword:
            player.betPassword && form.OldBetPassword !== player.betPassword && '原投注密码错误',
          DrawPassword: !player.betPassword && form.DrawPassword !== player.fundPassword && '资金密码错误',
          BetPassword: !BET_PASSWORD.test(form.BetPassword ?? '') && '请输入6~20位英文或数字',
          ConfirmBetPassword: form.ConfirmBetPassword !== form.BetPassword && '确认密码需与密码相同',
        })
        player.betPassword = form.BetPassword
        return { state: true }
      },

      'POST /api/AccountCenter/ChangeBetPwdEnable': ({ json, player }) => {
        const { IsDisable, BetPassword } = json<{ IsDisable: boolean; BetPassword: string }>()
        // The bet password is needed only to switch the protection off; switching it on passes
        // without one.
        refuse({ BetPassword: IsDisable && BetPassword !== player.betPassword && '投注密码错误' })
        player.betPasswordOff = IsDisable
        return { state: true }
      },
    },
  }
}
