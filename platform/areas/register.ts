/*
 * Lets a visitor with an invitation code open an account. The form is first told what the
 * invitation asks for, may check a name and may request a text message; creation then passes the
 * captcha, the checks of `fault` and finally `open`. The numbers that were texted are the state
 * shared by two routes: where an invitation demands it, the message has to be requested before the
 * account is created.
 */
import { PlayerResult } from '@/core/constants'
import type { CaptchaAnswer } from '../captchas'
import { Passes } from '../passes'
import {
  DEFAULT_PASSWORD,
  isLoginId,
  isStrongPassword,
  LOGIN_ID_LIMITS,
  passwordRule,
  VERIFICATION_CODE,
} from '../passwords'
import type { Area, World } from '../world'

interface Registration {
  LoginID: string
  NewPassword: string
  RegisterPlayerModel: { Code: string; PhoneNumber: string; SMSVerificationCode: string }
  GraphicsCaptcha: CaptchaAnswer
}

/** New accounts by an agent's invitation link. */
export function register({ clock, players, captchas, invitations, returnPoints }: World): Area {
  // Keyed by the phone number exactly as it was sent, so the registration must repeat it in the
  // same form.
  const texted = new Passes<true>(clock, 10)

  // A disabled invitation looks the same to callers as an unknown one.
  function openInvitation(code = '') {
    const invitation = invitations.get(code)
    return invitation?.isDisabled ? undefined : invitation
  }

  // Expects that `fault` has answered SUCCESS, as it checks neither the name nor the password
  // again.
  function open({ LoginID: userName, NewPassword: password, RegisterPlayerModel: { Code } }: Registration) {
    const invitation = invitations.get(Code)
    if (!invitation) return
    const { agent, terms, registered = 0 } = invitation
    const player = players.create({ userName, password, agent, isAgent: !!terms?.isAgent })
    if (terms) returnPoints.give(player, terms.points)
    // The entry is replaced by a copy with the count raised; a link that was never used goes from
    // undefined to 1.
    invitations.set(Code, { ...invitation, registered: registered + 1 })
  }

  // The first failed check decides the answer, so the order fixes which message a form with
  // several mistakes gets.
  function fault({
    LoginID,
    NewPassword,
    RegisterPlayerModel: model,
  }: Registration): keyof typeof PlayerResult {
    const proof = openInvitation(model.Code)?.proof
    if (!proof) return 'REGISTER_LINK_FAILURE'
    if (!isLoginId(LoginID)) return 'LOGINID_INVALID_CHAR'
    if (players.find(LoginID)) return 'LOGINID_EXISTS'
    // Comes before the strength test, so that the default password gets its own message even if it
    // is weak as well.
    if (NewPassword === DEFAULT_PASSWORD) return 'DEFAULT_PASSWORD'
    if (!isStrongPassword(NewPassword)) return 'PASSWORD_ERROR'
    // A 1 and ten more digits, eleven in all. A missing number turns into the text "undefined" and
    // fails too.
    if (proof !== 'Normal' && !/^1\d{10}$/.test(model.PhoneNumber)) return 'PHONE_NUMBER_WRONG_FORMAT'
    const proven = texted.get(model.PhoneNumber) && model.SMSVerificationCode === VERIFICATION_CODE
    // `proven` counts only for invitations that ask for a message; the others pass without one.
    return proof === 'SMSVerification' && !proven ? 'SMS_VERIFY_FAILED' : 'SUCCESS'
  }

  return {
    open: {
      // the address that agents pass on
      'GET /Register/:code': ({ path }) =>
        new Response(null, {
          status: 302,
          headers: { location: `/main.html#/Register/${encodeURIComponent(path.code ?? '')}` },
        }),

      'POST /api/Register/Init/:code': ({ path }) => {
        const invitation = openInvitation(path.code)
        return {
          state: invitation ? 1 : 0,
          registerType: invitation?.proof ?? '',
          playerLimit: { ...LOGIN_ID_LIMITS, DefaultPassword: DEFAULT_PASSWORD, ...passwordRule },
        }
      },

      'POST /api/Register/CheckAccount/:name': ({ path }) => ({ IsExisted: !!players.find(path.name ?? '') }),

      'POST /api/Register/Create': ({ json }) => {
        const registration = json<Registration>()
        const GraphicsResult = captchas.check(registration.GraphicsCaptcha)
        // Any truthy result is a captcha error, and the form is not looked at.
        if (GraphicsResult) return { GraphicsResult }
        // Spent before the form is judged, so a rejected form costs its captcha as well.
        captchas.spend(registration.GraphicsCaptcha)
        const resultStr = fault(registration)
        if (resultStr === 'SUCCESS') open(registration)
        return { GraphicsResult, result: PlayerResult[resultStr], resultStr }
      },

      'POST /api/SMS/SendVerificationCodeWithLock': ({ json }) => {
        const { PhoneNumber } = json<{ PhoneNumber: string }>()
        if (!/^1\d{10}$/.test(PhoneNumber)) return { result: false, resultMessage: '手机号格式错误' }
        texted.set(PhoneNumber, true)
        return { result: true, resultMessage: '' }
      },
    },
  }
}
