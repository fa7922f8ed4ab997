import { type InjectionKey, inject, provide, reactive, watchEffect } from 'vue'
import { AutoMapping } from '@/core/server/autoMapping'
import { postJSON } from '@/core/server/request'
import { store } from '@/core/store'
import { tellFailure } from '@/ui/forms/tellFailure'
import type { Unknown } from '@/ui/forms/useChange'
import { useLoad } from '@/ui/forms/useLoad'

interface AuthQuestion {
  Value: number
  Text: string
}

/** The security data before it has loaded. */
const nothingKnown = () => ({
  LoginID: '',
  NickName: '',
  /** The number of the player's avatar. */
  HeadImgUrl: '',
  Email: '',
  Greetings: '',
  LastLoginTime: '',
  /** The place of that login; "N/A" means unknown. */
  LoginRecord: { Country: '', County: '' },
  BankCardCount: 0,
  IsDrawPasswordSet: false,
  IsBindingWeChat: false,

  /** The available questions, how many of them must be answered, and the player's own ones. */
  AuthQuestionList: [] as AuthQuestion[],
  AuthQuestionCount: 0,
  AuthAnswers: [] as { AuthQuestionStr: string }[],
  /** Whether logins from other places must answer one of them. */
  IsEnableCheckIP: false,

  IsEnableGoogleAuthenticator: false,
  /** The address for authenticator apps, which contains the secret. */
  googleAuthModel: { SecretKey: '', BarcodeUrl: '' },
  /** The sum of the `GoogleAuthenticatorItem`s that require a code. */
  GoogleAuthenticatorItem: 0,
  UserDefinedGoogleAuthItems: { IsGoogleAuthLogin: false, IsGoogleAuthTransfer: false },

  IsBetPasswordSet: false,
  IsBetPwdDisable: false,

  IsGesturePasswordExists: false,
  IsLoginWithGesture: false,

  /** Which settings the platform offers. */
  SecurityCenterConfig: {
    SecurityNickName: false,
    SecurityPassword: false,
    SecurityDrawPassword: false,
    SecurityAuthQuestion: false,
    SecurityWechatBinding: false,
    SecurityEmail: false,
    SecurityGoogleAuth: false,
    SecurityBetPassword: false,
  },
})

export type SecurityCenter = ReturnType<typeof nothingKnown>

/** The score of an account without any protection, and of each protection. */
export const PROTECTION_SCORE = 20

export function securityScore(center: SecurityCenter) {
  const protections = [
    center.IsEnableCheckIP,
    center.IsEnableGoogleAuthenticator,
    center.Email,
    center.IsBetPasswordSet,
  ]
  return PROTECTION_SCORE * (1 + protections.filter(Boolean).length)
}

const pageKey: InjectionKey<{ center: SecurityCenter; load(): Promise<boolean> }> = Symbol('security center')

/** Gives a form access to the page's security data, which it updates after a change. */
export const usePageCenter = () => inject(pageKey)?.center as SecurityCenter

/** Reloads the page's security data after a change without an answer. */
export const useCenterUnknown = (advice: string): Unknown => ({
  advice,
  load: inject(pageKey)?.load ?? (() => {}),
})

/** Formats the place of the last login for wide screens, or returns `otherwise` if it is unknown. */
export function lastLoginRecord({ LoginRecord: { Country, County } }: SecurityCenter, otherwise = '') {
  return [Country, County].filter((place) => place && place !== 'N/A').join('，') || otherwise
}

/** Loads the security data of the account for a page and its forms. */
export function useSecurityCenter() {
  const center = reactive(nothingKnown())
  const { state, load } = useLoad(
    () => postJSON<object>('/api/AccountCenter/GetSecurityCenterData'),
    (reply) => AutoMapping(reply, Object.assign(center, nothingKnown())),
    (failure) => tellFailure(failure, '页面载入失败，请稍后重试!'),
  )
  provide(pageKey, { center, load })

  // other pages read these from the store
  watchEffect(() => {
    if (state.value !== 'loaded') return
    const { Email, IsEnableGoogleAuthenticator } = center
    store.dispatch('SECURITY_SCORE', { SecurityScore: securityScore(center) })
    store.dispatch('EMAIL', { Email })
    store.dispatch('IS_ENABLE_GOOGLEAUTHENTICATOR', { IsEnableGoogleAuthenticator })
  })

  return { center, state, load }
}
