import { FailedRequest } from '@/core/server/request'
import { $dialog } from '../dialogs'

export const SERVER_ERROR = '伺服器错误，请重新尝试!!'

/** Done when the player has read it. */
export function tellFailure(failure: unknown, text = SERVER_ERROR, status?: number): Promise<unknown> {
  console.error(failure)
  // the page that tells it stands alone, and nothing goes on here
  if (failure instanceof FailedRequest && failure.isTold) return new Promise(() => {})
  return status ? $dialog.warning(text, {}, status) : $dialog.warning(text)
}

/** The same with the status of the reply, if one came. */
export function tellStatus(failure: unknown, text = '发生错误') {
  return tellFailure(failure, text, (failure as FailedRequest).status)
}
