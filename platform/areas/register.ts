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

/** The invitation codes with the proof that each asks for. */
const links: Record<string, 'Normal' | 'PhoneNumber' | 'SMSVerification'> = {
  XINGLAN: 'Normal',
  PHONE: 'PhoneNumber',
  SMS: 'SMSVerification',
}

export const isInvitation = (code: string) => code in links

interface Registration {
  LoginID: string
  NewPassword: string
  RegisterPlayerModel: { Code: string; PhoneNumber: string; SMSVerificationCode: string }
  GraphicsCaptcha: CaptchaAnswer
}

/** New accounts by an agent's invitation link. */
export function register({ clock, players, captchas }: World): Area {
  const texted = new Passes<true>(clock, 10)

  function fault({
    LoginID,
    NewPassword,
    RegisterPlayerModel: model,
  }: Registration): keyof typeof PlayerResult {
    const kind = links[model.Code]
    if (!kind) return 'REGISTER_LINK_FAILURE'
    if (!isLoginId(LoginID)) return 'LOGINID_INVALID_CHAR'
    if (players.find(LoginID)) return 'LOGINID_EXISTS'
    if (NewPassword === DEFAULT_PASSWORD) return 'DEFAULT_PASSWORD'
    if (!isStrongPassword(NewPassword)) return 'PASSWORD_ERROR'
    if (kind !== 'Normal' && !/^1\d{10}$/.test(model.PhoneNumber)) return 'PHONE_NUMBER_WRONG_FORMAT'
    const proven = texted.get(model.PhoneNumber) && model.SMSVerificationCode === VERIFICATION_CODE
    return kind === 'SMSVerification' && !proven ? 'SMS_VERIFY_FAILED' : 'SUCCESS'
  }

  return {
    open: {
      'POST /api/Register/Init/:code': ({ path }) => {
        const kind = links[path.code ?? '']
        return {
          state: kind ? 1 : 0,
          registerType: kind ?? '',
          playerLimit: { ...LOGIN_ID_LIMITS, DefaultPassword: DEFAULT_PASSWORD, ...passwordRule },
        }
      },

      'POST /api/Register/Create': ({ json }) => {
        const registration = json<Registration>()
        const GraphicsResult = captchas.check(registration.GraphicsCaptcha)
        if (GraphicsResult) return { GraphicsResult }
        captchas.spend(registration.GraphicsCaptcha)
        const resultStr = fault(registration)
        if (resultStr === 'SUCCESS') players.create(registration.LoginID, registration.NewPassword)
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
