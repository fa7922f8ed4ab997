import { StorageRefused } from '@/core/device/storage'
import { FailedRequest } from '@/core/server/request'
import { $dialog } from '../dialogs'

export const SERVER_ERROR = '伺服器错误，请重新尝试!!'

/** Resolves when the player has closed the message. */
export function tellFailure(failure: unknown, text = SERVER_ERROR, status?: number): Promise<unknown> {
  console.error(failure)
  // an error page is about to open, so the caller must not go on
  if (failure instanceof FailedRequest && failure.isTold) return new Promise(() => {})
  if (failure instanceof StorageRefused) return $dialog.warning(failure.message)
  return status ? $dialog.warning(text, {}, status) : $dialog.warning(text)
}

/** Does the same and shows the status of the reply, if there was one. */
export function tellStatus(failure: unknown, text = '发生错误') {
  return tellFailure(failure, text, (failure as FailedRequest).status)
}
