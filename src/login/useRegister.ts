/*
 * Checks an invitation code with the server and then runs the registration form for it. The init
 * reply sets the kind of registration and the account rules, from which the required fields and
 * the error texts are computed. A submission first passes the local checks in fault and then goes
 * out under the submit lock. Its reply ends in a captcha error, a warning with a fresh captcha, or
 * a full page change after success.
 */
import { computed, reactive, ref } from 'vue'
import { useRouter } from 'vue-router'
import { PlayerResult, PlayerResultStr } from '@/core/constants'
import { refreshTo } from '@/core/device/fullLoad'
import { path } from '@/core/server/address'
import { postForm, postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import {
  type AccountLimits,
  accountRules,
  isLinkCode,
  newPasswordError,
  noRules,
  type PasswordRuleReply,
  ruleError,
} from '@/credentials/accountRules'
import { useGraphicsCaptcha } from '@/credentials/useGraphicsCaptcha'
import { $dialog } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { useChange } from '@/ui/forms/useChange'
import { useLoad } from '@/ui/forms/useLoad'

// changes the shared text, so that every page states the rule instead of a general failure
PlayerResultStr.PASSWORD_ERROR = '请输入10~30位长度密码，必须包含三种元素：英文大小写字母以及数字'

/**
 * The init reply decides three things: whether the link works, which proofs the form asks for, and
 * which rules it checks locally.
 */
interface RegisterInitReply {
  /** 0 for a link that is not valid. */
  state: number
  /** What has to be verified, such as "SMSVerification". */
  registerType: string
  playerLimit?: (AccountLimits & PasswordRuleReply) | null
}

/** The registration form behind an agent's invitation link. */
export function useRegister(Code: string) {
  const router = useRouter()
  const captcha = useGraphicsCaptcha()
  const { graphicsCaptcha, updateGraphicsCaptcha } = captcha

  // ConfirmPassword is compared on the page only and is not part of the request.
  const account = reactive({
    LoginId: '',
    Password: '',
    ConfirmPassword: '',
    PhoneNumber: '',
    SMSVerificationCode: '',
  })
  const IsValidLink = ref(false)
  const RegisterType = ref('')
  const rules = ref(noRules)
  const { isLocked: SubmitLock, run } = useChange(
    { advice: '请先以此账号登录确认，勿重复注册', load: () => updateGraphicsCaptcha() },
    (failure) => tellFailure(failure, '提交失败请重新尝试'),
  )

  // An SMS code needs a number to go to, so "SMSVerification" turns on both flags, "PhoneNumber"
  // only the second and "Normal" neither.
  const needsSMS = computed(() => RegisterType.value === 'SMSVerification')
  const needsPhone = computed(() => needsSMS.value || RegisterType.value === 'PhoneNumber')

  // The confirmation is compared even while it is blank: "short" against a blank field is already
  // an error. Two blank fields match, however, so fault has to test the password for presence
  // itself.
  const errors = computed(() => {
    const { LoginId, Password, ConfirmPassword } = account
    return {
      LoginId: ruleError(LoginId, rules.value.LoginRule),
      Password: newPasswordError(Password, rules.value, '密码不能与预设密码相同'),
      ConfirmPassword: ConfirmPassword === Password ? '' : '确认密码需与密码相同',
    }
  })

  const { state, load } = useLoad(
    async () => {
      // The code becomes part of the request path, so one such as "../../Wallet" is stopped before
      // a request is made. The undefined result then takes the same way as a link the server
      // refuses.
      return isLinkCode(Code) ? postForm<RegisterInitReply>(path`/api/Register/Init/${Code}`) : undefined
    },
    (reply) => {
      // Replacing the history entry keeps the back button from returning to the dead link.
      if (!reply || reply.state === 0) return void router.replace('/LinkFailure')
      RegisterType.value = reply.registerType
      // without limits only the server checks
      if (reply.playerLimit) rules.value = accountRules(reply.playerLimit, reply.playerLimit)
      // Stays false after a refused or failed check; calling load again can still set it.
      IsValidLink.value = true
    },
    (failure) => tellFailure(failure, '资料取得错误，请稍后重试!'),
  )

  /** The reason why the form can't be sent, or an empty text. */
  function fault() {
    // The order decides which message the player sees, as only the first reason is returned: a
    // running submission, then the account, the phone number and the SMS code.
    const { LoginId, Password, PhoneNumber, SMSVerificationCode } = account
    if (SubmitLock.value) return '重复提交,请稍后重试!'
    if (!LoginId || !Password || Object.values(errors.value).some(Boolean)) {
      return '账号或密码格式错误，请再重新输入！'
    }
    if (needsPhone.value && !PhoneNumber) return '手机号码栏位必须输入'
    if (needsSMS.value && !SMSVerificationCode) return '验证码必须输入！'
    return ''
  }

  // Sends the registration once fault finds nothing. The kind of registration is not sent; phone
  // number and SMS code go along even when they are blank.
  function submit() {
    const reason = fault()
    if (reason) return $dialog.warning(reason)
    return run(async () => {
      captcha.graphicsCaptchaClearError()
      const { LoginId, Password, PhoneNumber, SMSVerificationCode } = account
      const reply = await postJSON<{ GraphicsResult?: number; result: PlayerResult; resultStr: string }>(
        '/api/Register/Create',
        {
          LoginID: LoginId,
          NewPassword: Password,
          RegisterPlayerModel: {
            Code,
            WeiXinAccount: '',
            PhoneNumber,
            QQNumber: '',
            Email: '',
            Birthday: '',
            SMSVerificationCode,
          },
          GraphicsCaptcha: graphicsCaptcha,
        },
        { errorPage: true },
      )
      // Comes before the result, because a captcha refusal can arrive without one, as in {
      // GraphicsResult: 9 }, and would otherwise be told as a general failure.
      if (reply.GraphicsResult) return captcha.graphicsCaptchaResultError(reply.GraphicsResult)
      if (reply.result === PlayerResult.SUCCESS) {
        // Awaited so that the player can read the message before the page is replaced.
        await $dialog.warning('注册成功!!')
        return refreshTo('/speedtest')
      }
      // The captcha sent with this attempt is used up, so the next attempt needs a new picture.
      await updateGraphicsCaptcha()
      $dialog.warning(resultText(PlayerResultStr, reply.resultStr, PlayerResultStr.FAIL))
    })
  }

  async function sendSMS() {
    if (!account.PhoneNumber) return void $dialog.warning('手机号码栏位必须输入')
    // A null or blank resultMessage falls through to the general text.
    const { result, resultMessage } = await postJSON<{ result: boolean; resultMessage?: string | null }>(
      '/api/SMS/SendVerificationCodeWithLock',
      { PhoneNumber: account.PhoneNumber },
      { errorPage: true },
    )
    $dialog.warning(
      result ? '简讯已发送成功，60秒内请勿重复点击' : resultMessage || '简讯发送失败，请稍后重试',
    )
  }

  return {
    account,
    errors,
    IsValidLink,
    state,
    load,
    needsPhone,
    needsSMS,
    SubmitLock,
    graphicsCaptcha,
    updateGraphicsCaptcha,
    submit,
    sendSMS,
  }
}
