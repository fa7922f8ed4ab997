import type { FailedRequest } from '@/core/request'
import { $dialog } from '@/shell/dialogs'

/** Tells the player of a failed request with the status of its reply. */
export function tellStatus(failure: unknown, text = '发生错误') {
  console.error(failure)
  $dialog.warning(text, {}, (failure as FailedRequest).status)
}
