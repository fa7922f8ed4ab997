import { computed, reactive } from 'vue'
import { ChangePasswordResult, ChangePasswordResultStr } from '@/core/constants'
import { postJSON } from '@/core/server/request'
import { resultText } from '@/core/server/resultText'
import { $dialog } from '@/ui/dialogs'
import { type PasswordRule, ruleError } from './accountRules'

/** A new login password, typed twice, for an account that has proven itself. */
export function useNewPassword(PasswordRegular: () => PasswordRule) {
  const ChangePassword = reactive({ Password: '', ConfirmPassword: '' })

  const passwordError = computed(() => ruleError(ChangePassword.Password, PasswordRegular()))
  /** Waits until the password itself is right, so that only one error shows at a time. */
  const confirmError = computed(() => {
    const { Password, ConfirmPassword } = ChangePassword
    return passwordError.value || ConfirmPassword === Password ? '' : '确认密码需与密码相同'
  })
  const enableChangePassword = computed(
    () => !passwordError.value && !confirmError.value && ChangePassword.Password !== '',
  )

  /** Tells the outcome; `read` is done when the player has closed the message. */
  async function changePassword(AuthToken: string) {
    const { result, resultStr } = await postJSON<{ result: ChangePasswordResult; resultStr: string }>(
      '/api/ForgetPassword/ChangePassword',
      { AuthToken, NewPassword: ChangePassword.Password },
    )
    const isChanged = result === ChangePasswordResult.SUCCESS
    const text = isChanged
      ? '您已成功重置密码！'
      : resultText(ChangePasswordResultStr, resultStr, ChangePasswordResultStr.FAIL)
    return { isChanged, read: $dialog.warning(text) }
  }

  return { ChangePassword, enableChangePassword, passwordError, confirmError, changePassword }
}
