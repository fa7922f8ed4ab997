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

/** What protects the account, as far as a page knows it. */
const nothingKnown = () => ({
  LoginID: '',
  NickName: '',
  /** The number of the player's head picture. */
  HeadImgUrl: '',
  Email: '',
  Greetings: '',
  LastLoginTime: '',
  /** Where that login came from; "N/A" stands for what the server doesn't know. */
  LoginRecord: { Country: '', County: '' },
  BankCardCount: 0,
  IsDrawPasswordSet: false,
  IsBindingWeChat: false,

  /** The questions to choose from, how many of them a player answers, and those that he has. */
  AuthQuestionList: [] as AuthQuestion[],
  AuthQuestionCount: 0,
  AuthAnswers: [] as { AuthQuestionStr: string }[],
  /** A login from another place is asked one of them. */
  IsEnableCheckIP: false,

  IsEnableGoogleAuthenticator: false,
  /** The address that an authenticator app takes for the account, with the secret in it. */
  googleAuthModel: { SecretKey: '', BarcodeUrl: '' },
  /** The sum of the `GoogleAuthenticatorItem`s that ask for a code. */
  GoogleAuthenticatorItem: 0,
  UserDefinedGoogleAuthItems: { IsGoogleAuthLogin: false, IsGoogleAuthTransfer: false },

  IsBetPasswordSet: false,
  IsBetPwdDisable: false,

  IsGesturePasswordExists: false,
  IsLoginWithGesture: false,

  /** What the platform lets players set. */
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

/** What each protection adds to the score, and what every account has without any. */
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

/** The data of the page around a form, which writes into them what the player has changed. */
export const usePageCenter = () => inject(pageKey)?.center as SecurityCenter

/** For a form without an answer: the page is loaded again, and shows what the account has now. */
export const useCenterUnknown = (advice: string): Unknown => ({
  advice,
  load: inject(pageKey)?.load ?? (() => {}),
})

/** For wide screens: the place of the last login, or `otherwise` when nobody knows it. */
export function lastLoginRecord({ LoginRecord: { Country, County } }: SecurityCenter, otherwise = '') {
  return [Country, County].filter((place) => place && place !== 'N/A').join('，') || otherwise
}

/** What a page knows of the account's security. */
export function useSecurityCenter() {
  const center = reactive(nothingKnown())
  const { state, load } = useLoad(
    () => postJSON<object>('/api/AccountCenter/GetSecurityCenterData'),
    (reply) => AutoMapping(reply, Object.assign(center, nothingKnown())),
    (failure) => tellFailure(failure, '页面载入失败，请稍后重试!'),
  )
  provide(pageKey, { center, load })

  // the other pages know it from the store
  watchEffect(() => {
    if (state.value !== 'loaded') return
    const { Email, IsEnableGoogleAuthenticator } = center
    store.dispatch('SECURITY_SCORE', { SecurityScore: securityScore(center) })
    store.dispatch('EMAIL', { Email })
    store.dispatch('IS_ENABLE_GOOGLEAUTHENTICATOR', { IsEnableGoogleAuthenticator })
  })

  return { center, state, load }
}
