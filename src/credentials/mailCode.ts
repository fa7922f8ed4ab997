import { postJSON } from '@/core/server/request'
import { $dialog, plainText } from '@/ui/dialogs'

/** Requests a code by e-mail and tells the player the result. Visitors must name the account. */
export async function mailCode(to: { Email: string; LoginID?: string }) {
  const { Result, Message } = await postJSON<{ Result: boolean; Message?: string | null }>(
    '/api/Email/SendVerificationCode/',
    to,
  )
  $dialog.warning(
    Result ? '请至邮箱收取验证码，验证码有效期10分钟' : plainText(Message, '验证码发送失败，请稍后重试'),
  )
  return Result
}
