import { ref } from 'vue'
import type { FailedRequest } from '@/core/server/request'
import { $dialog, plainText } from '@/ui/dialogs'
import { tellFailure } from '@/ui/forms/tellFailure'
import { type Unknown, useChange } from '@/ui/forms/useChange'
import { useFormValidation } from '@/ui/forms/useFormValidation'
import { assumedRoutes, save } from './accountRequests'

/**
 * Sets the greeting that the login page shows, by which the player recognises the genuine site. `failed` is called
 * after errors that the player can't correct.
 */
export function useGreetings(
  ChangeGreetingsSuccess: (greeting: string) => void,
  failed = () => {},
  unknown: Unknown | 'changes nothing' = 'changes nothing',
) {
  const ShownSettingBlock = ref(false)
  const Greetings = ref('')
  const { formError, AddValidateErrMsg, ResolveErrorFromServer } = useFormValidation({ Greetings })
  const { isLocked: isSaving, run } = useChange(unknown, refused)

  async function refused(failure: FailedRequest) {
    ResolveErrorFromServer(failure)
    if (formError.Greetings) return
    await (formError._summary
      ? $dialog.warning(plainText(formError._summary))
      : tellFailure(failure, '提交失败请重新尝试'))
    failed()
  }

  function SettingClickEvent() {
    ShownSettingBlock.value = true
  }

  async function ChangeGreetings() {
    if (!Greetings.value.trim()) return AddValidateErrMsg({ Greetings: '请输入新问候语' })
    // the player may go on typing
    const greeting = Greetings.value
    await run(async () => {
      await save(assumedRoutes.ChangeGreetings, { Greetings: greeting })
      ChangeGreetingsSuccess(greeting)
    })
  }

  return { ShownSettingBlock, Greetings, formError, isSaving, SettingClickEvent, ChangeGreetings }
}
