import { computed, reactive } from 'vue'
import { ChangePasswordResult, ChangePasswordResultStr } from '@/core/constants'
import { isOutcomeUnknown, postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { forgetLogin } from '@/core/server/session'
import { $dialog } from '@/ui/dialogs'
import { type PasswordRule, ruleError } from './accountRules'

/** The form for a new login password after the owner was verified. */
export function useNewPassword(PasswordRegular: () => PasswordRule) {
  const ChangePassword = reactive({ Password: '', ConfirmPassword: '' })

  const passwordError = computed(() => ruleError(ChangePassword.Password, PasswordRegular()))
  /** Empty while the password itself has an error, so that only one error shows at a time. */
  const confirmError = computed(() => {
    const { Password, ConfirmPassword } = ChangePassword
    return passwordError.value || ConfirmPassword === Password ? '' : '确认密码需与密码相同'
  })
  const enableChangePassword = computed(
    () => !passwordError.value && !confirmError.value && ChangePassword.Password !== '',
  )

  /** Reports the result. `isOver` means that the player can log in now; `read` resolves when he closes the message. */
  async function changePassword(AuthToken: string) {
    try {
      const { result, resultStr } = await postJSON<{ result: ChangePasswordResult; resultStr: string }>(
        '/api/ForgetPassword/ChangePassword',
        { AuthToken, NewPassword: ChangePassword.Password },
      )
      const isOver = result === ChangePasswordResult.SUCCESS
      const text = isOver
        ? '您已成功重置密码！'
        : resultText(ChangePasswordResultStr, resultStr, ChangePasswordResultStr.FAIL)
      if (isOver) forgetLogin()
      return { isOver, read: $dialog.warning(text) }
    } catch (error) {
      if (!isOutcomeUnknown(error)) throw error
      forgetLogin()
      return { isOver: true, read: $dialog.warning('结果未知，请先以新密码登录', { autoHideLength: -1 }) }
    }
  }

  return { ChangePassword, enableChangePassword, passwordError, confirmError, changePassword }
}
